/*
 * Checks that stored documents survive crashes, full disks, damage and changes of the date. Saving
 * only queues a document, and the disk queue writes it, so tests that look at files wait for the
 * queue first. Beside a document there can be a ".temp" file with new content, a ".spare" backup
 * and a ".damaged" copy of unreadable content. The crash tests put such files in place by hand and
 * then load the document, as the next launch would.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class StoreTests : GameTest
{
    sealed record Note(string Text);

    static string NotePath => SimpleStorage.Instance.FilePathForKey("note");
    /// <summary>
    /// Gives null if there is no note, since null is passed as the default.
    /// </summary>
    static string? LoadNote() => SimpleStorage.Instance.Load<Note>("note", null)?.Text;

    /// <summary>
    /// Waits until the document is on the disk, so that the caller can read, replace or delete its
    /// file directly.
    /// </summary>
    static void Write<T>(string key, T document)
    {
        SimpleStorage.Instance.Save(key, document);
        DiskQueue.Finish();
    }

    [Fact]
    public void A_document_is_stored_with_a_timestamp_at_the_path_given_by_its_key()
    {
        // A slash in the key becomes a subfolder, and ".json" is added to the last part.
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
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(NotePath));
    }

    /// <summary>
    /// The third key goes down one folder and up two, so it ends outside although it begins inside.
    /// </summary>
    [Theory]
    [InlineData("../outside")]
    [InlineData("/absolute")]
    [InlineData("a/../../b")]
    public void Keys_that_lead_outside_the_storage_folder_are_rejected(string key)
    {
        Assert.Throws<ArgumentException>(() => SimpleStorage.Instance.Save(key, 1));
        // The rule holds for deleting as well, and for the daily storage too.
        Assert.Throws<ArgumentException>(() => Storage.Daily.Delete(key));
    }

    /// <summary>Returns the content of the file in which a note is saved.</summary>
    static byte[] CreateNoteFile(string text)
    {
        Write("note", new Note(text));
        return File.ReadAllBytes(NotePath);
    }

    /// <summary>New documents are written to a temporary file first. The crash happens after each byte.</summary>
    [Fact]
    public void A_crash_while_a_document_is_written_keeps_the_old_one()
    {
        var oldFile = CreateNoteFile("old");
        var newFile = CreateNoteFile("new");
        // The loop stops before the full length, so the temporary file is always incomplete, from
        // empty up to one missing byte. Such a file must be passed over without being reported as
        // a failure.
        for (var written = 0; written < newFile.Length; written++)
        {
            // Both files are written again in each round, so that every length is tested from the
            // same state.
            File.WriteAllBytes(NotePath, oldFile);
            File.WriteAllBytes(NotePath + ".temp", newFile[..written]);
            Assert.Equal("old", LoadNote());
        }
        AssertNothingFailed();
    }

    /// <summary>
    /// If the temporary file cannot replace the old document, its content is copied there. The crash happens after each
    /// copied byte.
    /// </summary>
    [Fact]
    public void A_crash_while_a_document_is_copied_loses_nothing_even_if_the_next_save_crashes_too()
    {
        var newFile = CreateNoteFile("new");
        var nextFile = CreateNoteFile("next");
        for (var written = 0; written < newFile.Length; written++)
        {
            // Now the document itself is cut off and the temporary file is whole, so the text has
            // to come from the latter.
            File.WriteAllBytes(NotePath, newFile[..written]);
            File.WriteAllBytes(NotePath + ".temp", newFile);
            Assert.Equal("new", LoadNote());

            // The next save has destroyed the temporary file as well. The note can still be read
            // only if the load before has left a whole copy elsewhere.
            File.WriteAllBytes(NotePath + ".temp", nextFile[..written]);
            Assert.Equal("new", LoadNote());
        }
        AssertNothingFailed();
    }

    [Fact]
    public void A_disk_that_fills_up_while_copying_loses_no_document()
    {
        if (!OperatingSystem.IsLinux()) return;   // Windows and macOS have no /dev/full

        Directory.CreateDirectory(SimpleStorage.Instance.SavePath);
        // Writing to /dev/full fails with the error of a full disk, so the content cannot be
        // copied into the document.
        File.CreateSymbolicLink(NotePath, "/dev/full");

        Write("note", new Note("whole"));
        File.Delete(NotePath + ".temp");   // this is how the next save begins
        // The temporary file is gone, and the device only returns zero bytes, so the text has to
        // come from another copy.
        Assert.Equal("whole", LoadNote());
    }

    /// <summary>
    /// The cases are an empty file, zero bytes, a JSON null, and objects cut off before and after
    /// the number. In the last one the 12 is legible, but without the closing brace the document
    /// still counts as damaged.
    /// </summary>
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
        // A temporary file could otherwise supply the 12, and the damage would go unnoticed.
        File.Delete(path + ".temp");
        File.WriteAllText(path, damaged);

        // The default of 7 differs from the stored 12, which shows that nothing was taken from the
        // damaged file.
        Assert.Equal(7, SimpleStorage.Instance.Load("count", 7));
        Assert.Equal($"[QRVSDK] Failed to deserialize json file \"{path}\"", Program.Failures.First());

        // The next save must not destroy the evidence: the damaged content has to be found
        // unchanged beside the new document.
        Write("count", 8);
        Assert.Equal(damaged, File.ReadAllText(path + ".damaged"));
    }

    /// <summary>Documents of past months are rarely saved again, so reading them must restore their backups.</summary>
    [Theory, InlineData(null), InlineData("{\"value\":")]
    public void Reading_a_document_restores_its_missing_or_damaged_backup(string? damagedBackup)
    {
        Write("month", 12);
        // Called only after the save, so the document has no backup yet. The star lets one pattern
        // cover several keys, here "month".
        DocumentBackups.Keep("mon*");
        var path = SimpleStorage.Instance.FilePathForKey("month");
        if (damagedBackup is not null) File.WriteAllText(path + ".spare", damagedBackup);
        // This load takes the value from the intact document and queues the repair of the backup,
        // which is why the queue has to finish before the document is deleted.
        Assert.Equal(12, SimpleStorage.Instance.Load("month", 0));
        DiskQueue.Finish();

        File.Delete(path);
        Assert.Equal(12, SimpleStorage.Instance.Load("month", 0));
    }

    [Fact]
    public void A_deleted_document_is_not_restored_from_its_backup()
    {
        // Called before the save this time, so that there is a backup. If Delete left it behind,
        // the load would return 12 instead of the default.
        DocumentBackups.Keep("month");
        Write("month", 12);
        SimpleStorage.Instance.Delete("month");
        Assert.Equal(0, SimpleStorage.Instance.Load("month", 0));
    }

    [Fact]
    public void The_last_of_several_failed_saves_is_retried_with_the_next_one()
    {
        // Keeps the blocked saves from waiting for the file to become free.
        SafeFile.LockTimeout = TimeSpan.Zero;
        var path = SimpleStorage.Instance.FilePathForKey("blocked");
        Directory.CreateDirectory(path);   // a folder in place of the file
        // Both saves fail because a folder has the file's name. The 3 has to take the place of the
        // 2 as the value still to be written.
        Save("blocked", 2);
        Save("blocked", 3);

        Directory.Delete(path);
        // Saving another key is enough to trigger the retry, now that the folder is gone.
        Save("other", 4);
        Assert.Equal(3, JObject.Parse(File.ReadAllText(path))["value"]);

        static void Save(string key, int value)
        {
            SimpleStorage.Instance.Save(key, value);
            DiskQueue.FlushAsync().Wait();
        }
    }

    [Fact]
    public void Documents_can_be_read_and_deleted_while_they_are_being_saved()
    {
        // Nothing waits for the queue here, so loading has to return the latest of the 50 saves
        // even if it is not written yet.
        for (var i = 0; i < 50; i++) SimpleStorage.Instance.Save("note", new Note($"{i}"));
        Assert.Equal("49", LoadNote());

        SimpleStorage.Instance.Save("note", new Note("old"));
        // The deletion must also win over a save that may still be queued, or the note would come
        // back.
        SimpleStorage.Instance.Delete("note");
        Assert.Null(LoadNote());
    }

    /// <summary>Starts the regular checks of the date.</summary>
    static void StartDateChecks() => Storage.Init(SceneObject.Create("host").Add<AppLifecycleHelper>());

    [Fact]
    public void Only_the_daily_storage_is_cleared_when_the_date_changes()
    {
        StartDateChecks();
        Storage.Daily.Save("count", 3);
        Storage.Session.Save("count", 4);

        // Shows that the checks leave the storage alone while the date stays the same.
        Host.Run(2);
        Assert.Equal(3, Storage.Daily.Load("count", 0));

        Time.WallOffset = TimeSpan.FromDays(1);
        // The checks have to come at least about once a second to notice the new date within this
        // time.
        Host.Run(1.1);
        Assert.Equal(0, Storage.Daily.Load("count", 0));
        Assert.Equal(4, Storage.Session.Load("count", 0));
    }

    [Fact]
    public void Daily_storage_is_cleared_when_the_date_changes_between_launches()
    {
        StartDateChecks();
        Storage.Daily.Save("count", 5);
        Prefs.Save();

        Restart(Time.Utc);
        // A restart on the same day keeps the value.
        Assert.Equal(5, Storage.Daily.Load("count", 0));

        Restart(Time.Utc.AddDays(1));
        // Starting the checks has to clear the storage at once, since no time passes before the
        // load.
        StartDateChecks();
        Assert.Equal(0, Storage.Daily.Load("count", 0));
    }

    [Fact]
    public void An_encrypted_file_can_be_read_back_but_contains_no_plain_text()
    {
        // The key has to be set before the file is written, and the same one is used for reading
        // it back.
        SDK.Settings.LocalFileEncryptionKey = "open sesame";
        var path = Path.Combine(Folders.Files, "secret");
        JSON.SerializeToEncryptedFile(path, new Note("sixteen letters!"));

        var bytes = File.ReadAllBytes(path);
        Assert.Equal(1, bytes[0]);                  // means that a document follows
        Assert.Equal(0, (bytes.Length - 1) % 16);   // it is encrypted in blocks of 16 bytes
        Assert.DoesNotContain("sixteen", File.ReadAllText(path));
        // Reading returns the JSON text itself, while the next call also turns it into a note.
        Assert.Equal("""{"Text":"sixteen letters!"}""", JSON.ReadEncryptedFile(path));
        Assert.Equal("sixteen letters!", JSON.DeserializeFromEncryptedFile<Note>(path, null)!.Text);
    }
}
