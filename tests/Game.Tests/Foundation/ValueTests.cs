/*
 * Checks values that tell listeners about changes and values that outlive a restart. The first
 * tests cover when and in which order events are raised, for plain, float and calculated values.
 * The others write through preferences, cached values, storage values or large documents, then
 * build a second object with the same key to prove that the state was stored and not just held in
 * memory. OneOfEachKind lets the last tests put the same demands on four implementations of
 * ISavedValue.
 */
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class ValueTests : GameTest
{
    sealed class Profile
    {
        /// <summary>
        /// Starts at 1, so reading 1 after another level was saved shows that the default was used.
        /// </summary>
        public int Level = 1;
    }

    [Fact]
    public void A_change_is_told_in_order_and_no_change_is_not_told()
    {
        List<string> events = [];
        var value = new IntObserved(1);
        value.OnChange += v => events.Add($"{v}");
        value.OnChangeWithPrev += (v, before) => events.Add($"{before}->{v}");
        value.OnChangeObserved += () => events.Add("observed");
        // Assigns the value it already has, so none of the three events may be raised. The list
        // below therefore starts with the change to 2.
        value.Value = 1;
        value.Value = 2;
        Assert.Equal(["2", "1->2", "observed"], events);
    }

    /// <summary>
    /// The first step is about 0.0000005 and is swallowed, the second about 0.00001 and is told.
    /// The tolerance has to lie between them.
    /// </summary>
    [Theory]
    [InlineData(1.0000005f, false)]
    [InlineData(1.00001f, true)]
    public void Floats_change_only_when_it_shows(float next, bool told)
    {
        var heard = false;
        var value = new FloatObserved(1);
        value.OnChange += _ => heard = true;
        value.Value = next;
        Assert.Equal(told, heard);
    }

    [Fact]
    public void A_calculated_value_follows_what_it_depends_on()
    {
        var (a, b) = (new IntObserved(1), new IntObserved(2));
        var sum = new ValueCalculated<int>(0, () => a.Value + b.Value).Depend(a, b);
        var heard = 0;
        sum.OnChange += _ => heard++;
        a.Value = 3;
        // Changing a from 1 to 3 gives 3 + 2 = 5 with a single notification. The cast makes sure
        // that reading through the base type gives the calculated result too.
        Assert.Equal((5, 1), (((ValueObserved<int>)sum).Value, heard));
        sum.ClearDepends();
        b.Value = 10;
        Assert.Equal(1, heard);
        // With its dependencies cleared the sum no longer hears of b, but reading it still
        // calculates 3 + 10.
        Assert.Equal(13, sum.Value);
    }

    [Fact]
    public void Preferences_store_their_default_when_first_read()
    {
        var flag = new PrefsValue<bool>("flag", true);
        Assert.False(flag.HasValue);
        Assert.True(flag);
        // The read in the line above stored the default, which is why the key exists now although
        // nothing was assigned.
        Assert.True(flag.HasValue);
        new PrefsValue<DateTime>("time", default).Value = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        Restart();
        // DateTime equality compares ticks and ignores the kind, so this proves the clock time but
        // not that it is still marked as UTC.
        Assert.Equal(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc), new PrefsValue<DateTime>("time", default).Value);
        Prefs.SetInt("flag", 2);
        // The flag shares its key with the integer. A stored 2 reads as false, and the default of
        // true is not used because the key exists.
        Assert.False(new PrefsValue<bool>("flag", true).Value);
        // The type is refused when the value is read, within the lambda, and not when the code is
        // compiled.
        Assert.Throws<InvalidCastException>(() => new PrefsValue<long>("long", 1).Value);
    }

    [Fact]
    public void Saving_a_record_tells_its_listeners_when_it_was_edited_in_place()
    {
        var saved = new CachedValueObserved<Profile>(new(), "user");
        var heard = 0;
        saved.OnChange += _ => heard++;
        // Profile is a class, so an edit in place leaves the same reference and comparing
        // references would miss it. The first save is told, a repeated one without an edit is
        // silent, and ChangeValue edits and tells in one step.
        saved.Save();
        Assert.Equal(1, heard);
        saved.Save();
        Assert.Equal(1, heard);
        saved.ChangeValue(p => p.Level = 7);
        Assert.Equal(2, heard);
        // The stored key is made of the given name and the type. Changing this format would leave
        // values saved earlier unfound.
        Assert.Equal("user_Profile", saved.Key);
        Restart();
        Assert.Equal(7, new CachedValueObserved<Profile>(new(), "user").Value.Level);
        Assert.Equal("flag_system_boolean", new CachedValue<bool>(false, "flag").Key);
    }

    [Fact]
    public void A_daily_value_starts_again_with_its_container()
    {
        var count = new StorageValue<int>(new DailyStorageContainer(), "count", 1);
        Assert.Equal(1, count.Value);
        count.SetValue(5);
        Assert.Equal(5, count.Value);
        Time.WallOffset = TimeSpan.FromDays(1);
        // No frame runs after the clock is moved, so the container has to notice the new day
        // during this read.
        Assert.Equal(1, count.Value);
    }

    [Fact]
    public void A_large_document_is_there_after_a_restart_and_survives_damage()
    {
        // Each call builds a new object with a new default profile, so a level other than 1 must
        // come from the document.
        OptimisedSavedValue<Profile> Open() => new(JsonSerializer.CreateDefault(), "game", new());
        var saved = Open();
        saved.Value!.Level = 4;
        saved.Save();
        Restart();
        Assert.Equal(4, Open().Value!.Level);

        var path = SimpleStorage.Instance.FilePathForKey("game");
        File.WriteAllText(path, "{\"value\":");
        // The successor has to go as well, or the load would recover from it instead of falling
        // back to the default.
        File.Delete(path + ".temp");
        Assert.Equal(1, Open().Value!.Level);
        Assert.Equal("{\"value\":", File.ReadAllText(path + ".damaged"));
    }

    /// <summary>
    /// Builds new objects under the same four keys on each call. A second call therefore sees what
    /// the first one's objects stored, not their memory.
    /// </summary>
    static ISavedValue<Profile>[] OneOfEachKind() =>
    [
        new OptimisedSavedValue<Profile>(JsonSerializer.CreateDefault(), "a", new()), new SimpleStorageSavedValue<Profile>("b", new()),
        new CachedValueObserved<Profile>(new(), "c"), new StorageValue<Profile>(new DailyStorageContainer(), "d", new()),
    ];

    [Fact]
    public void A_record_that_was_changed_in_place_is_kept_wherever_it_is_saved()
    {
        foreach (var value in OneOfEachKind()) value.ChangeValue(static profile => profile.Level = 3);
        Assert.All(OneOfEachKind(), static value => Assert.Equal(3, value.Value!.Level));
    }

    [Fact]
    public void A_full_disk_keeps_no_value_from_changing()
    {
        var values = OneOfEachKind();
        // Pending writes have to end first, or they could still be using the folders that are
        // about to be replaced.
        DiskQueue.Finish();
        // Where files are to be, a file is no folder.
        foreach (var folder in (string[])[SimpleStorage.Instance.SavePath, Storage.Daily.SavePath])
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
            // A file now bears the folder's name, so the folder can't be created again and writes
            // below it fail.
            File.WriteAllText(folder, "");
        }
        foreach (var value in values) value.SetValue(new() { Level = 2 });
        Assert.All(values, static value => Assert.Equal(2, value.Value!.Level));
        DiskQueue.Finish();
        Host.Frame();
        // Each of the four values logs one error for its failed write and keeps its new level in
        // memory. The direct Save below throws to its caller instead.
        Assert.Equal(values.Length, Logged.Count(static line => line.Type == LogType.Error));
        Assert.Throws<IOException>(static () => SimpleStorage.Instance.Save("e", 1));
    }

    [Fact]
    public void A_locked_document_is_not_overwritten_by_a_fresh_one()
    {
        new OptimisedSavedValue<Profile>(JsonSerializer.CreateDefault(), "game", new()).SetValue(new() { Level = 4 });
        DiskQueue.Finish();
        var path = SimpleStorage.Instance.FilePathForKey("game");
        // While this handle is open nobody else can open the file. The load falls back to level 1
        // but must not store that default, so level 4 is found once the handle is closed.
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Equal(1, new OptimisedSavedValue<Profile>(JsonSerializer.CreateDefault(), "game", new()).Value!.Level);
        Assert.Equal(4, new OptimisedSavedValue<Profile>(JsonSerializer.CreateDefault(), "game", new()).Value!.Level);
    }
}
