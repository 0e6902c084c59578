/*
 * Checks that preferences survive restarts, damage, locks and failed saves, and reach the disk in
 * the right order relative to other queued work. Restart closes and reopens the folder, so values
 * read after it come from the file. Failures are provoked with a lock on the file or a folder in
 * the way of the new one, and Logged shows how often they were reported. SafeFile.LockTimeout is
 * static, so it is shortened for each test and restored afterwards.
 */
namespace Zorvane.Engine.Tests;

public sealed class PrefsTests : DataFolderTest
{
    /// <summary>
    /// Field initializers run before the constructor body, so this holds the value from before it
    /// is shortened.
    /// </summary>
    readonly TimeSpan usualTimeout = SafeFile.LockTimeout;

    /// <summary>Shortens the wait for locked files, which these tests never unlock in time.</summary>
    public PrefsTests() => SafeFile.LockTimeout = TimeSpan.FromMilliseconds(20);

    public override void Dispose()
    {
        // Without this, later tests in the same process would give up on locked files after 20 ms.
        SafeFile.LockTimeout = usualTimeout;
        base.Dispose();
    }

    string PrefsFile => Path.Combine(Root, "preferences.json");

    /// <summary>Makes saving fail until the result is deleted: a folder that is in the way of the new file.</summary>
    DirectoryInfo AddObstacle() => Directory.CreateDirectory(PrefsFile + ".new");

    [Fact]
    public void All_value_types_survive_a_restart()
    {
        // Mixes characters that JSON must escape, one that needs two UTF-16 units, and a date that
        // must stay plain text.
        const string text = "\"quotes\"\r\n\tline, backslash \\ and 🌿, 2024-05-01T10:00:00Z";
        Prefs.SetInt("int", int.MinValue);
        Prefs.SetFloat("float", 0.1f);
        // A whole float can look like an integer in JSON, and the infinity below has no JSON
        // number at all. Both must come back as floats.
        Prefs.SetFloat("whole", 2);
        Prefs.SetFloat("endless", float.PositiveInfinity);
        Prefs.SetString("text", text);
        Prefs.SetString("date", "2024-05-01T10:00:00Z");
        Restart();

        Assert.Equal(int.MinValue, Prefs.GetInt("int"));
        Assert.Equal(0.1f, Prefs.GetFloat("float"));
        Assert.Equal(2f, Prefs.GetFloat("whole"));
        Assert.Equal(float.PositiveInfinity, Prefs.GetFloat("endless"));
        Assert.Equal(text, Prefs.GetString("text"));
        Assert.Equal("2024-05-01T10:00:00Z", Prefs.GetString("date"));
    }

    [Fact]
    public void Reading_a_value_as_another_type_returns_the_fallback()
    {
        Prefs.SetString("key", "5");
        // The text "5" is not parsed as a number, nor is the number 5 below turned into text.
        Assert.Equal(7, Prefs.GetInt("key", 7));
        Assert.Equal(7, Prefs.GetFloat("key", 7));

        Prefs.SetInt("key", 5);
        Assert.Equal("none", Prefs.GetString("key", "none"));
    }

    [Fact]
    public void Deleted_values_do_not_return_after_a_restart()
    {
        Prefs.SetInt("n", 1);
        // Puts the value into the file first, so that DeleteAll has to change the saved state and
        // not just memory.
        Restart();
        Prefs.DeleteAll();
        Restart();
        Assert.False(Prefs.Has("n"));
    }

    [Fact]
    public void Saving_writes_the_file_only_after_a_change()
    {
        Prefs.SetInt("n", 1);
        Prefs.Save();
        // With the file gone, its return shows that a later Save really wrote.
        File.Delete(PrefsFile);

        // Setting an equal value and deleting an absent key both count as no change.
        Prefs.SetInt("n", 1);
        Prefs.Delete("other");
        Prefs.Save();
        Assert.False(File.Exists(PrefsFile));

        Prefs.Delete("n");
        Prefs.Save();
        Assert.True(File.Exists(PrefsFile));
    }

    [Theory]
    [InlineData("half")]
    [InlineData("empty")]
    [InlineData("zeros")]
    public void A_corrupt_file_falls_back_to_the_previous_version(string damage)
    {
        Prefs.SetInt("n", 1);
        Prefs.Save();
        Prefs.SetInt("n", 2);
        // Saves n = 2, which leaves n = 1 as the previous version to fall back to.
        Restart();
        // The file is damaged while the folder is closed, so the next opening has to read the
        // damaged bytes.
        Folders.Close();

        var bytes = File.ReadAllBytes(PrefsFile);
        byte[] damaged = damage switch
        {
            "half" => bytes[..(bytes.Length / 2)],
            "empty" => [],
            _ => new byte[bytes.Length],
        };
        File.WriteAllBytes(PrefsFile, damaged);

        Assert.True(Folders.TryOpen(Root));
        Assert.Equal(1, Prefs.GetInt("n"));
        Assert.Single(Logged);

        // A save after the fallback must build on the recovered entries, so n is still 1 next to m
        // = 3.
        Prefs.SetInt("m", 3);
        Restart();
        Assert.Equal(1, Prefs.GetInt("n"));
        Assert.Equal(3, Prefs.GetInt("m"));
    }

    [Fact]
    public void A_temporarily_locked_file_keeps_all_unchanged_entries()
    {
        foreach (var key in (string[])["kept", "changed", "deleted"]) Prefs.SetInt(key, 1);
        Restart();

        // The file cannot be read in this block, so only the changes are known. Saving them as the
        // whole content would lose "kept"; they have to be merged with the file later.
        using (Lock(PrefsFile))
        {
            Prefs.SetInt("changed", 2);
            // Set and then deleted, so the last change to a key must win.
            Prefs.SetInt("deleted", 2);
            Prefs.Delete("deleted");
            Prefs.Save();
        }

        Assert.Single(Logged);
        Restart();
        Assert.Equal(1, Prefs.GetInt("kept"));
        Assert.Equal(2, Prefs.GetInt("changed"));
        Assert.False(Prefs.Has("deleted"));
    }

    [Fact]
    public void Failed_saves_are_retried_and_logged_once()
    {
        var obstacle = AddObstacle();
        Prefs.SetInt("n", 1);
        for (var i = 0; i < 3; i++) Prefs.Save();
        Host.Frame();
        Assert.Single(Logged);   // logged only once, because a disk may stay full for days

        // With the way clear, the save during the restart has to pick up the value that failed
        // three times.
        obstacle.Delete();
        Restart();
        Assert.Equal(1, Prefs.GetInt("n"));
    }

    [Fact]
    public void A_save_that_fails_during_shutdown_is_retried()
    {
        var obstacle = AddObstacle();
        Prefs.SetInt("n", 1);
        Prefs.SaveSoon();
        // The queue runs in order: the save fails, then the obstacle goes. Only another attempt
        // while closing can store n.
        DiskQueue.Add(obstacle.Delete);   // runs after the first attempt has failed
        Restart();
        Assert.Equal(1, Prefs.GetInt("n"));
    }

    [Fact]
    public void Retrying_an_older_save_does_not_discard_values_that_wait_for_documents()
    {
        var obstacle = AddObstacle();
        Prefs.SetInt("older", 1);
        Prefs.Save();

        var documents = new object();
        // Values set from here on are held back until ReleaseHold is called with the same object.
        Prefs.HoldUntilSaved(documents);
        Prefs.SetInt("paid", 1);
        Prefs.Save();   // also retries the older save

        obstacle.Delete();
        // The release is queued, so it happens while the restart works off the queue. If the retry
        // of "older" had marked "paid" as saved too, it would be missing afterwards.
        DiskQueue.Add(() => Prefs.ReleaseHold(documents));
        Restart();
        Assert.Equal(1, Prefs.GetInt("paid"));
    }

    /// <summary>Otherwise, a payment could be on disk without the purchase if the program were killed.</summary>
    [Fact]
    public void Values_are_written_after_the_files_that_were_queued_before_them()
    {
        using ManualResetEventSlim start = new();
        // Blocks the queue, so both saves are requested before either can run.
        DiskQueue.Add(start.Wait);
        Prefs.SetInt("older", 1);
        Prefs.SaveSoon();

        var isPaidTooEarly = false;
        // Stands for a file queued ahead of "paid". By the time it runs, "paid" is already set in
        // memory, so the first save must not take the values of that later moment. The file may
        // also be absent here, if the first save was merged into the second.
        DiskQueue.Add(() => isPaidTooEarly = File.Exists(PrefsFile) && File.ReadAllText(PrefsFile).Contains("paid"));
        Prefs.SetInt("paid", 1);
        Prefs.SaveSoon();

        start.Set();
        DiskQueue.Finish();
        Assert.False(isPaidTooEarly);
        Assert.Contains("paid", File.ReadAllText(PrefsFile));
    }

    [Fact]
    public void Defaults_set_while_the_file_is_locked_do_not_replace_saved_values_but_later_changes_do()
    {
        foreach (var key in (string[])["sound", "language", "gone"]) Prefs.SetInt(key, 5);
        Prefs.Save();
        Folders.Close();

        using (Lock(PrefsFile))
        {
            // Opening succeeds although the preferences are locked, since the folder has a lock
            // file of its own.
            Assert.True(Folders.TryOpen(Root));
            // Has finds nothing while the file is locked, so every key gets the default 1. Once
            // the file is readable, "sound" must return to its saved 5, while "new" has no saved
            // value and keeps 1.
            foreach (var key in (string[])["sound", "language", "gone", "new"]) SetDefault(key, 1);
            // A change after the default is deliberate, so this and the deletion below override
            // the saved 5.
            Prefs.SetInt("language", 2);
            Prefs.Delete("gone");
        }
        Restart();

        Assert.Equal(5, Prefs.GetInt("sound"));
        Assert.Equal(2, Prefs.GetInt("language"));
        Assert.False(Prefs.Has("gone"));
        Assert.Equal(1, Prefs.GetInt("new"));

        static void SetDefault(string key, int value)
        {
            if (!Prefs.Has(key)) Prefs.SetInt(key, value);
        }
    }

    [Fact]
    public void Only_the_owner_can_read_the_file()
    {
        if (OperatingSystem.IsWindows()) return;   // the permissions of the user's profile folder apply there

        // The first round creates the file and the second replaces it. Both must end with the same
        // permissions.
        foreach (var n in (int[])[1, 2])
        {
            Prefs.SetInt("n", n);
            Prefs.Save();
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(PrefsFile));
        }
    }
}
