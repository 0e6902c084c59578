/*
 * Checks the values that the game observes, calculates and saves: when they raise events, what
 * they hold after a restart, and what happens when the disk or a document fails. Saved values are
 * tested by changing them through one set of objects and reading them through a newly opened set
 * with the same keys. Writing goes through DiskQueue, so tests that touch the files themselves
 * call DiskQueue.Finish first. The levels in Profile show where a value came from: 1 is the
 * initial one, others were set by a test.
 */
namespace Zorvane.Game.Tests;

public sealed class ValueTests : GameTest
{
    sealed class Profile
    {
        public int Level = 1;
    }

    [Fact]
    public void Changes_raise_events_in_order_and_equal_values_raise_none()
    {
        List<string> events = [];
        var value = new IntObserved(1);
        value.OnChange += v => events.Add($"{v}");
        value.OnChangeWithPrev += (v, before) => events.Add($"{before}->{v}");
        value.OnChangeObserved += () => events.Add("observed");

        // Equal to the initial value, so it must add nothing to the list.
        value.Value = 1;
        value.Value = 2;
        Assert.Equal(["2", "1->2", "observed"], events);
    }

    /// <summary>
    /// The steps from 1 are about 0.0000005 and 0.00001; the limit below which a change is ignored
    /// lies between them.
    /// </summary>
    [Theory]
    [InlineData(1.0000005f, false)]
    [InlineData(1.00001f, true)]
    public void Negligible_float_changes_raise_no_event(float next, bool expected)
    {
        var isNotified = false;
        var value = new FloatObserved(1);
        value.OnChange += _ => isNotified = true;

        value.Value = next;
        Assert.Equal(expected, isNotified);
    }

    [Fact]
    public void A_calculated_value_follows_its_dependencies()
    {
        var a = new IntObserved(1);
        var b = new IntObserved(2);
        // Depend returns the calculated value itself, so it can be chained. Each change of a or b
        // then leads to a new calculation and an event.
        var sum = new ValueCalculated<int>(0, () => a.Value + b.Value).Depend(a, b);
        List<int> announced = [];
        sum.OnChange += announced.Add;

        a.Value = 3;
        b.Value = 4;
        Assert.Equal([3 + 2, 3 + 4], announced);
    }

    [Fact]
    public void After_clearing_its_dependencies_a_value_is_calculated_only_when_read()
    {
        var a = new IntObserved(1);
        var doubled = new ValueCalculated<int>(0, () => a.Value * 2).Depend(a);
        var notifications = 0;
        doubled.OnChange += _ => notifications++;

        doubled.ClearDepends();
        a.Value = 10;
        Assert.Equal(0, notifications);
        // Without dependencies nothing announces the change of a, but reading calculates 10 * 2
        // anew instead of returning the old 2.
        Assert.Equal(20, doubled.Value);
    }

    [Fact]
    public void Preferences_store_their_default_when_first_read()
    {
        var flag = new PrefsValue<bool>("flag", true);
        Assert.False(flag.HasValue);
        // The conversion to bool reads the value, and this read stores the default, so HasValue
        // turns true without any assignment.
        Assert.True(flag);
        Assert.True(flag.HasValue);
    }

    [Fact]
    public void A_time_in_the_preferences_survives_a_restart()
    {
        var time = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        new PrefsValue<DateTime>("time", default).Value = time;
        Restart();
        Assert.Equal(time, new PrefsValue<DateTime>("time", default).Value);
    }

    [Fact]
    public void A_flag_with_an_invalid_value_is_off()
    {
        // Neither 0 nor 1. The default is true, so the false below shows that an invalid number
        // does not fall back to the default.
        Prefs.SetInt("flag", 2);
        Assert.False(new PrefsValue<bool>("flag", true).Value);
    }

    [Fact]
    public void Preferences_of_unsupported_types_throw() =>
        Assert.Throws<InvalidCastException>(static () => new PrefsValue<long>("long", 1).Value);

    [Fact]
    public void Saving_an_unchanged_record_again_does_not_notify_listeners()
    {
        var saved = new CachedValueObserved<Profile>(new(), "user");
        var notifications = 0;
        saved.OnChange += _ => notifications++;

        // The first save notifies although the record still has its initial content; the second
        // finds nothing new since then.
        saved.Save();
        Assert.Equal(1, notifications);
        saved.Save();
        Assert.Equal(1, notifications);

        // Changes the same object in place. The change can be noticed only by comparing contents
        // with what was last saved, as the reference stays equal.
        saved.ChangeValue(static profile => profile.Level = 7);
        Assert.Equal(2, notifications);
    }

    [Fact]
    public void Keys_of_saved_values_end_with_their_type()
    {
        // The type is named without the class that it is nested in, while bool appears with its
        // namespace, in lower case. Changing either form would lose touch with documents saved
        // under the old keys.
        Assert.Equal("user_Profile", new CachedValueObserved<Profile>(new(), "user").Key);
        Assert.Equal("flag_system_boolean", new CachedValue<bool>(false, "flag").Key);
    }

    [Fact]
    public void A_daily_value_is_reset_with_its_container()
    {
        var count = new StorageValue<int>(new DailyStorageContainer(), "count", 1);
        Assert.Equal(1, count.Value);

        count.SetValue(5);
        Assert.Equal(5, count.Value);

        // The same object is read again on the next day without a restart, so the reset must take
        // effect when the value is read.
        Time.WallOffset = TimeSpan.FromDays(1);
        Assert.Equal(1, count.Value);
    }

    [Fact]
    public void A_damaged_file_is_set_aside_and_replaced_with_the_initial_value()
    {
        // Cut off in the middle, so it cannot be parsed as JSON.
        const string damaged = "{\"value\":";
        var path = SimpleStorage.Instance.FilePathForKey("game");
        Directory.CreateDirectory(SimpleStorage.Instance.SavePath);
        File.WriteAllText(path, damaged);

        Assert.Equal(1, new OptimisedSavedValue<Profile>("game", new()).Value!.Level);
        Assert.Equal(damaged, File.ReadAllText(path + ".damaged"));
    }

    /// <summary>Opens a value of each kind that is saved as a lasting document.</summary>
    static ISavedValue<Profile>[] OpenDocuments() =>
    [
        new OptimisedSavedValue<Profile>("a", new()),
        new SimpleStorageSavedValue<Profile>("b", new()),
        new CachedValueObserved<Profile>(new(), "c"),
    ];

    /// <summary>
    /// The daily value is kept out of OpenDocuments, as it does not outlive a restart.
    /// </summary>
    static ISavedValue<Profile>[] OpenAll() =>
        [.. OpenDocuments(), new StorageValue<Profile>(new DailyStorageContainer(), "d", new())];

    static void SetLevel(int level, ISavedValue<Profile>[] values)
    {
        // Each value gets a Profile of its own; with a shared one, a change through one value
        // would show in the others.
        foreach (var value in values) value.SetValue(new() { Level = level });
    }

    static void AssertLevel(int expected, ISavedValue<Profile>[] values) =>
        Assert.All(values, value => Assert.Equal(expected, value.Value!.Level));

    [Fact]
    public void Records_changed_in_place_survive_a_restart()
    {
        foreach (var value in OpenAll()) value.ChangeValue(static profile => profile.Level = 3);
        // OpenAll makes new objects, so the level comes from what was saved and not from the
        // objects changed above.
        AssertLevel(3, OpenAll());

        Restart();   // clears the daily storage
        AssertLevel(3, OpenDocuments());
    }

    [Fact]
    public void Values_can_be_changed_while_the_disk_is_full()
    {
        var values = OpenAll();
        // Writes that are still waiting could otherwise put files into the folders while these are
        // being replaced.
        DiskQueue.Finish();

        // Writing fails, because files are in place of the folders.
        string[] folders = [SimpleStorage.Instance.SavePath, Storage.Daily.SavePath];
        foreach (var folder in folders)
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
            File.WriteAllText(folder, "");
        }

        SetLevel(2, values);
        // A failed write must not take back the value in memory.
        AssertLevel(2, values);

        DiskQueue.Finish();
        Host.Frame();
        // Four values are set, but two errors are expected, one for each folder, so a full disk
        // does not flood the log.
        Assert.Equal(folders.Length, Logged.Count(static line => line.Type == LogType.Error));   // one for each reason
    }

    /// <summary>Keeps all saved documents locked until it is disposed, as a virus scanner might.</summary>
    sealed class DocumentLock : IDisposable
    {
        /// <summary>
        /// FileShare.None makes further attempts to open these files fail, even within this
        /// process. The list is taken when the lock is created, so the documents must be on disk by
        /// then.
        /// </summary>
        readonly FileStream[] files =
        [
            .. Directory.GetFiles(SimpleStorage.Instance.SavePath, "*.json")
                .Select(static path => File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None)),
        ];

        public void Dispose()
        {
            foreach (var file in files) file.Dispose();
        }
    }

    [Fact]
    public void A_document_that_is_locked_when_first_read_is_loaded_later()
    {
        SetLevel(4, OpenDocuments());
        DiskQueue.Finish();

        ISavedValue<Profile>[] values;
        using (new DocumentLock())
        {
            values = OpenDocuments();
            foreach (var value in values) value.ChangeValue(static profile => profile.Level++);
            AssertLevel(2, values);   // the initial level was 1, and the change must not be saved
            // Lets the queue run out while the files are still locked, so that a wrongly queued
            // level 2 would be dealt with here and not later.
            DiskQueue.Finish();
        }
        // The same objects now read the real documents: level 4 replaces the temporary 2.
        AssertLevel(4, values);

        foreach (var value in values) value.ChangeValue(static profile => profile.Level++);
        // 4 + 1 = 5, which shows that changes are saved again once the document has been read.
        AssertLevel(5, OpenDocuments());
    }

    [Fact]
    public void Replacing_an_unreadable_document_keeps_a_copy_of_it()
    {
        SetLevel(4, OpenDocuments());
        DiskQueue.Finish();
        // Listed before the replacement, so these are the paths of the documents with level 4.
        var paths = Directory.GetFiles(SimpleStorage.Instance.SavePath, "*.json");

        using (new DocumentLock())
        {
            foreach (var value in OpenDocuments())
            {
                _ = value.Value;   // fails to read the document
                // Unlike the change in place in the test above, a whole new value is meant to
                // replace the document, even one that could not be read.
                value.SetValue(new() { Level = 9 });
            }
        }
        AssertLevel(9, OpenDocuments());

        DiskQueue.Finish();
        Assert.All(paths, static path => Assert.Contains("\"Level\":4", File.ReadAllText(path + ".unread")));
    }

    /// <summary>
    /// The initial values here are what null members are expected to fall back to, so they differ
    /// from type defaults where that matters, such as 3 for Count.
    /// </summary>
    sealed class Records
    {
        public Profile Best = new();
        public Profile Last = new();
        public Dictionary<string, Profile> ByMode = [];
        public List<Profile> All = [];
        public int Count = 3;
        public string Field = "";
    }

    [Fact]
    public void Null_members_of_a_record_get_their_default_values()
    {
        // A dictionary can hold null where Records declares none, and is saved in the same shape.
        var document = new Dictionary<string, object?>
        {
            ["Best"] = new Profile { Level = 5 },
            ["Last"] = null,
            ["Count"] = null,
            ["Field"] = null,
            ["ByMode"] = new Dictionary<string, Profile?> { ["classic"] = null, ["daily"] = new() },
            ["All"] = new Profile?[] { null, null, new() },
        };
        SimpleStorage.Instance.Save("records", document);
        var records = SimpleStorage.Instance.Load<Records>("records", null)!;
        Assert.Equal(5, records.Best.Level);
        Assert.Equal(1, records.Last.Level);
        Assert.Equal(3, records.Count);
        Assert.Equal("", records.Field);
        // Null entries of a collection have no default to return to, so they are dropped: one of
        // two is left here, and one of three in the list below.
        Assert.Equal("daily", Assert.Single(records.ByMode).Key);
        Assert.Single(records.All);
    }
}
