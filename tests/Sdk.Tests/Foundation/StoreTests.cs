using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class StoreTests : GameTest
{
    sealed record Note(string Text);

    static void Write<T>(string key, T document)
    {
        SimpleStorage.Instance.Save(key, document);
        DiskQueue.Finish();
    }

    [Fact]
    public void A_document_is_stored_with_a_timestamp_at_the_path_given_by_its_key()
    {
        Write("folder/number", 5);
        var path = Path.Combine(Folders.Files, "SimpleStorage", "folder", "number.json");
        var file = JObject.Parse(File.ReadAllText(path));
        Assert.Equal(["value", "savedAt"], file.Properties().Select(p => p.Name));
        Assert.Equal(5, SimpleStorage.Instance.Load("folder/number", 0));
    }

    [Fact]
    public void Documents_are_readable_only_by_the_current_user()
    {
        if (OperatingSystem.IsWindows()) return;   // Windows has no Unix file modes

        Write("note", new Note("mine"));
        var path = SimpleStorage.Instance.FilePathForKey("note");
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("/absolute")]
    [InlineData("a/../../b")]
    public void Keys_that_lead_outside_the_storage_folder_are_rejected(string key)
    {
        Assert.Throws<ArgumentException>(() => SimpleStorage.Instance.Save(key, 1));
        Assert.Throws<ArgumentException>(() => Storage.Daily.Delete(key));
    }

    /// <summary>Simulates a crash after each byte that is written while "new" replaces "old".</summary>
    [Theory]
    [InlineData("move")]
    [InlineData("copy")]
    public void An_interrupted_save_leaves_the_old_or_the_new_document(string saveMethod)
    {
        var path = SimpleStorage.Instance.FilePathForKey("note");
        var before = Save("old");
        var after = Save("new");
        for (var written = 0; written < after.Length; written++)
        {
            // Interrupted while writing the new document to the temporary file.
            File.WriteAllBytes(path, before);
            File.WriteAllBytes(path + ".temp", after[..written]);
            Assert.Equal("old", Load());
            if (saveMethod == "move") continue;

            // Interrupted while copying the temporary file over the document, and once more during the next save.
            File.WriteAllBytes(path, after[..written]);
            File.WriteAllBytes(path + ".temp", after);
            Assert.Equal("new", Load());
            File.WriteAllBytes(path + ".temp", before[..written]);
            Assert.Equal("new", Load());
        }
        Assert.Empty(Program.Failures);

        byte[] Save(string text)
        {
            Write("note", new Note(text));
            return File.ReadAllBytes(path);
        }

        static string? Load() => SimpleStorage.Instance.Load<Note>("note", null)?.Text;
    }

    [Fact]
    public void A_disk_that_fills_up_while_copying_loses_no_document()
    {
        if (!OperatingSystem.IsLinux()) return;   // Windows and macOS have no /dev/full

        var path = SimpleStorage.Instance.FilePathForKey("note");
        Directory.CreateDirectory(SimpleStorage.Instance.SavePath);
        File.CreateSymbolicLink(path, "/dev/full");

        Write("note", new Note("whole"));
        File.Delete(path + ".temp");   // this is how the next save begins
        Assert.Equal("whole", SimpleStorage.Instance.Load<Note>("note", null)!.Text);
    }

    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0\0\0")]
    [InlineData("null")]
    [InlineData("{\"value\":")]
    [InlineData("{\"value\":12")]
    public void A_damaged_document_is_logged_and_set_aside(string damaged)
    {
        Write("count", 12);
        var path = SimpleStorage.Instance.FilePathForKey("count");
        File.Delete(path + ".temp");
        File.WriteAllText(path, damaged);

        Assert.Equal(7, SimpleStorage.Instance.Load("count", 7));
        Assert.Equal($"[QRVSDK] Failed to deserialize json file \"{path}\"", Program.Failures.First());

        Write("count", 8);
        Assert.Equal(damaged, File.ReadAllText(path + ".damaged"));
    }

    /// <summary>Documents of past months are rarely saved again, so reading them must restore their backups.</summary>
    [Theory, InlineData(null), InlineData("{\"value\":")]
    public void Reading_a_document_restores_its_missing_or_damaged_backup_unless_it_was_deleted(string? damaged)
    {
        Write("month", 12);
        DocumentBackups.Keep("mon*");
        var path = SimpleStorage.Instance.FilePathForKey("month");
        if (damaged is not null) File.WriteAllText(path + ".spare", damaged);
        Assert.Equal(12, SimpleStorage.Instance.Load("month", 0));

        DiskQueue.Finish();
        File.Delete(path);
        Assert.Equal(12, SimpleStorage.Instance.Load("month", 0));

        DiskQueue.Finish();
        SimpleStorage.Instance.Delete("month");
        Assert.Equal(0, SimpleStorage.Instance.Load("month", 0));
    }

    [Fact]
    public void The_last_of_several_failed_saves_is_retried_with_the_next_one()
    {
        SafeFile.LockTimeout = TimeSpan.Zero;
        Write("blocked", 1);
        var path = SimpleStorage.Instance.FilePathForKey("blocked");
        File.Delete(path);
        Directory.CreateDirectory(path);

        foreach (var value in (int[])[2, 3])
        {
            SimpleStorage.Instance.Save("blocked", value);
            DiskQueue.FlushAsync().Wait();
        }

        Directory.Delete(path);
        SimpleStorage.Instance.Save("other", 4);
        DiskQueue.FlushAsync().Wait();
        Assert.Equal(3, JObject.Parse(File.ReadAllText(path))["value"]);
    }

    [Fact]
    public void Documents_can_be_read_and_deleted_while_they_are_being_saved()
    {
        for (var i = 0; i < 50; i++) SimpleStorage.Instance.Save("note", new Note($"{i}"));
        Assert.Equal("49", SimpleStorage.Instance.Load<Note>("note", null)!.Text);

        SimpleStorage.Instance.Save("note", new Note("old"));
        SimpleStorage.Instance.Delete("note");
        Assert.Null(SimpleStorage.Instance.Load<Note>("note", null));
    }

    [Fact]
    public void Daily_storage_is_cleared_when_the_date_changes_even_between_launches()
    {
        var host = SceneObject.Create("host").Add<AppLifecycleHelper>();
        Storage.Init(host);
        Storage.Daily.Save("count", 3);
        Storage.Session.Save("count", 4);

        Host.Run(2);
        Assert.Equal(3, Storage.Daily.Load("count", 0));

        Time.WallOffset = TimeSpan.FromDays(1);
        Host.Run(1.1);
        Assert.Equal((0, 4), (Storage.Daily.Load("count", 0), Storage.Session.Load("count", 0)));

        Storage.Daily.Save("count", 5);
        Prefs.Save();
        Restart(Time.Utc);
        Assert.Equal(5, Storage.Daily.Load("count", 0));

        Restart(new(2026, 6, 3, 9, 0, 0, TimeSpan.Zero));
        Storage.Init(SceneObject.Create("host").Add<AppLifecycleHelper>());
        Assert.Equal(0, Storage.Daily.Load("count", 0));
    }

    [Fact]
    public void An_encrypted_file_can_be_read_back_but_contains_no_plain_text()
    {
        SDK.Settings.LocalFileEncryptionKey = "open sesame";
        var path = Path.Combine(Folders.Files, "secret");
        JSON.SerializeToEncryptedFile(path, new Note("sixteen letters!"));

        var bytes = File.ReadAllBytes(path);
        Assert.Equal(1, bytes[0]);
        Assert.Equal(0, (bytes.Length - 1) % 16);
        Assert.DoesNotContain("sixteen", File.ReadAllText(path));
        Assert.Equal("""{"Text":"sixteen letters!"}""", JSON.ReadEncryptedFile(path));
        Assert.Equal("sixteen letters!", JSON.DeserializeFromEncryptedFile<Note>(path, null)!.Text);
    }
}
