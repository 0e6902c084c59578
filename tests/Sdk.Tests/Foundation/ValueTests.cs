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

        value.Value = 1;
        value.Value = 2;
        Assert.Equal(["2", "1->2", "observed"], events);
    }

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
        var sum = new ValueCalculated<int>(0, () => a.Value + b.Value).Depend(a, b);
        var notifications = 0;
        sum.OnChange += _ => notifications++;

        a.Value = 3;
        Assert.Equal((5, 1), (((ValueObserved<int>)sum).Value, notifications));
        b.Value = 4;
        Assert.Equal((7, 2), (((ValueObserved<int>)sum).Value, notifications));

        sum.ClearDepends();
        b.Value = 10;
        Assert.Equal(2, notifications);
        Assert.Equal(13, sum.Value);
    }

    [Fact]
    public void Preferences_store_their_default_when_first_read()
    {
        var flag = new PrefsValue<bool>("flag", true);
        Assert.False(flag.HasValue);
        Assert.True(flag);
        Assert.True(flag.HasValue);

        var time = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        new PrefsValue<DateTime>("time", default).Value = time;
        Restart();
        Assert.Equal(time, new PrefsValue<DateTime>("time", default).Value);

        Prefs.SetInt("flag", 2);
        Assert.False(new PrefsValue<bool>("flag", true).Value);
        Assert.Throws<InvalidCastException>(() => new PrefsValue<long>("long", 1).Value);
    }

    [Fact]
    public void Saving_an_unchanged_record_again_does_not_notify_listeners()
    {
        var saved = new CachedValueObserved<Profile>(new(), "user");
        var notifications = 0;
        saved.OnChange += _ => notifications++;

        saved.Save();
        Assert.Equal(1, notifications);
        saved.Save();
        Assert.Equal(1, notifications);

        saved.ChangeValue(p => p.Level = 7);
        Assert.Equal(2, notifications);
        Assert.Equal("user_Profile", saved.Key);

        Restart();
        Assert.Equal(7, new CachedValueObserved<Profile>(new(), "user").Value.Level);
        Assert.Equal("flag_system_boolean", new CachedValue<bool>(false, "flag").Key);
    }

    [Fact]
    public void A_daily_value_is_reset_with_its_container()
    {
        var count = new StorageValue<int>(new DailyStorageContainer(), "count", 1);
        Assert.Equal(1, count.Value);

        count.SetValue(5);
        Assert.Equal(5, count.Value);

        Time.WallOffset = TimeSpan.FromDays(1);
        Assert.Equal(1, count.Value);
    }

    [Fact]
    public void A_saved_value_survives_a_restart_and_a_damaged_file_is_set_aside()
    {
        var saved = OpenGame();
        saved.Value!.Level = 4;
        saved.Save();
        Restart();
        Assert.Equal(4, OpenGame().Value!.Level);

        var path = SimpleStorage.Instance.FilePathForKey("game");
        File.WriteAllText(path, "{\"value\":");
        File.Delete(path + ".temp");
        Assert.Equal(1, OpenGame().Value!.Level);
        Assert.Equal("{\"value\":", File.ReadAllText(path + ".damaged"));
    }

    static OptimisedSavedValue<Profile> OpenGame() => new("game", new());

    static ISavedValue<Profile>[] OpenValues() =>
    [
        new OptimisedSavedValue<Profile>("a", new()),
        new SimpleStorageSavedValue<Profile>("b", new()),
        new CachedValueObserved<Profile>(new(), "c"),
        new StorageValue<Profile>(new DailyStorageContainer(), "d", new()),
    ];

    [Fact]
    public void Records_changed_in_place_are_saved()
    {
        foreach (var value in OpenValues()) value.ChangeValue(static profile => profile.Level = 3);
        Assert.All(OpenValues(), static value => Assert.Equal(3, value.Value!.Level));
    }

    [Fact]
    public void Values_can_be_changed_while_the_disk_is_full()
    {
        var values = OpenValues();
        DiskQueue.Finish();

        // Writing fails, because files are in place of the folders.
        string[] folders = [SimpleStorage.Instance.SavePath, Storage.Daily.SavePath];
        foreach (var folder in folders)
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
            File.WriteAllText(folder, "");
        }

        foreach (var value in values) value.SetValue(new() { Level = 2 });
        Assert.All(values, static value => Assert.Equal(2, value.Value!.Level));

        DiskQueue.Finish();
        Host.Frame();
        Assert.Equal(folders.Length, Logged.Count(static line => line.Type == LogType.Error));   // one for each reason
    }

    [Fact]
    public void A_document_that_is_locked_when_first_read_is_loaded_later()
    {
        foreach (var value in OpenValues()) value.SetValue(new() { Level = 4 });
        DiskQueue.Finish();
        var lockedFiles = Directory.GetFiles(SimpleStorage.Instance.SavePath, "*.json")
            .Select(static path => File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            .ToArray();

        var values = OpenValues()[..3];
        foreach (var value in values) value.ChangeValue(static profile => profile.Level++);
        Assert.All(values, static value => Assert.Equal(2, value.Value!.Level));
        DiskQueue.Finish();
        foreach (var file in lockedFiles) file.Dispose();

        Assert.All(values, static value => Assert.Equal(4, value.Value!.Level));
        foreach (var value in values) value.ChangeValue(static profile => profile.Level++);
        Assert.All(OpenValues()[..3], static value => Assert.Equal(5, value.Value!.Level));
    }

    [Fact]
    public void Replacing_an_unreadable_document_keeps_a_copy_of_it()
    {
        foreach (var value in OpenValues()) value.SetValue(new() { Level = 4 });
        DiskQueue.Finish();
        var paths = Directory.GetFiles(SimpleStorage.Instance.SavePath, "*.json");
        var lockedFiles = paths
            .Select(static path => File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            .ToArray();

        foreach (var value in OpenValues()[..3])
        {
            _ = value.Value;
            value.SetValue(new() { Level = 9 });
        }
        foreach (var file in lockedFiles) file.Dispose();
        Assert.All(OpenValues()[..3], static value => Assert.Equal(9, value.Value!.Level));

        DiskQueue.Finish();
        Assert.All(paths, static path => Assert.Contains("\"Level\":4", File.ReadAllText(path + ".unread")));
    }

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
        Assert.Equal((5, 1, 3, ""), (records.Best.Level, records.Last.Level, records.Count, records.Field));
        Assert.Equal("daily", Assert.Single(records.ByMode).Key);
        Assert.Single(records.All);
    }
}
