namespace Zorvane.Game.Tests;

public sealed class AtomicSaveTests : GameTest
{
    static readonly string[] keys = ["first", "second", "third"];

    string blockedPath = "";

    /// <summary>
    /// Saves all documents, then replaces one of them, or its temporary file, with a folder, so that the next atomic
    /// save stops there.
    /// </summary>
    void Block(string key, string suffix = "")
    {
        foreach (var other in keys) SimpleStorage.Instance.Save(other, "old");
        DiskQueue.Finish();

        blockedPath = SimpleStorage.Instance.FilePathForKey(key) + suffix;
        File.Delete(blockedPath);
        Directory.CreateDirectory(Path.Combine(blockedPath, "in the way"));
    }

    /// <summary>
    /// Simulates a crash while another atomic save is writing its list, and a restart. Then unblocks the document and
    /// recovers the atomic save.
    /// </summary>
    void Crash()
    {
        DiskQueue.FlushAsync().Wait();
        Restart();
        Directory.Delete(blockedPath, recursive: true);
        File.WriteAllText(Path.Combine(Folders.Files, "together-1.json.new"), "[");
        AtomicSave.Recover();
        Assert.Empty(Directory.GetFiles(Folders.Files, "together*"));
    }

    /// <summary>The third document is saved one frame later than the others.</summary>
    [Theory]
    [InlineData("first"), InlineData("second"), InlineData("third")]
    public void Documents_saved_together_are_all_complete_after_a_crash_between_them(string blockedKey)
    {
        DocumentBackups.Keep(keys);
        Block(blockedKey);
        AtomicSave.Begin();
        foreach (var key in keys[..2]) SimpleStorage.Instance.Save(key, "new");
        UpdateHelper.Instance.RegisterForOneTick(() => SimpleStorage.Instance.Save(keys[2], "new"));
        Host.Run(0.1);

        Crash();
        Assert.All(keys, static key => Assert.Equal("new", SimpleStorage.Instance.Load(key, "none")));

        // The backups must be new as well: an old one would contradict the other documents.
        Assert.All(keys, static key =>
        {
            File.Delete(SimpleStorage.Instance.FilePathForKey(key));
            Assert.Equal("new", SimpleStorage.Instance.Load(key, "none"));
        });
    }

    [Fact]
    public void A_crash_before_all_new_documents_are_on_disk_keeps_all_old_ones()
    {
        Block("second", suffix: ".temp");
        AtomicSave.Begin();
        SimpleStorage.Instance.Save("additional", "new");
        foreach (var key in keys) SimpleStorage.Instance.Save(key, "new");
        Host.Run(0.1);

        Crash();
        Assert.All(keys, static key => Assert.Equal("old", SimpleStorage.Instance.Load(key, "none")));
        Assert.Equal("none", SimpleStorage.Instance.Load("additional", "none"));
    }

    [Fact]
    public void Recovering_an_atomic_save_does_not_overwrite_newer_documents()
    {
        Block("second");
        AtomicSave.Begin();
        foreach (var key in keys) SimpleStorage.Instance.Save(key, "new");
        Host.Run(0.1);

        SimpleStorage.Instance.Save("first", "newest");
        DiskQueue.FlushAsync().Wait();
        File.WriteAllText(SimpleStorage.Instance.FilePathForKey("first") + ".temp", "{");   // the start of another save
        Crash();
        Assert.Equal(["newest", "new", "new"], keys.Select(static key => SimpleStorage.Instance.Load(key, "none")));
    }

    [Fact]
    public void An_interrupted_atomic_save_can_be_recovered_after_later_ones()
    {
        Block("second");
        AtomicSave.Begin();
        foreach (var key in keys) SimpleStorage.Instance.Save(key, "new");
        Host.Run(0.1);

        AtomicSave.Begin();
        SimpleStorage.Instance.Save("other", "new");
        Host.Run(0.1);

        Crash();
        Assert.All(keys, static key => Assert.Equal("new", SimpleStorage.Instance.Load(key, "none")));
    }

    /// <summary>
    /// The second call to <see cref="AtomicSave.Begin"/> extends the atomic save by another frame.
    /// </summary>
    [Fact]
    public void Atomic_saves_started_in_consecutive_frames_are_combined()
    {
        Block("third");
        AtomicSave.Begin();
        SimpleStorage.Instance.Save("first", "new");

        Host.Frame();
        AtomicSave.Begin();
        SimpleStorage.Instance.Save("second", "new");
        UpdateHelper.Instance.RegisterForOneTick(static () => SimpleStorage.Instance.Save("third", "new"));
        Host.Run(0.1);

        Crash();
        Assert.All(keys, static key => Assert.Equal("new", SimpleStorage.Instance.Load(key, "none")));
    }

    /// <summary>
    /// The program is killed while the documents are still held back, or after the disk has refused them.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Preferences_are_not_saved_before_the_documents_they_depend_on(bool isRefused)
    {
        Block("second");
        AtomicSave.Begin();
        foreach (var key in keys) SimpleStorage.Instance.Save(key, "paid");
        PrefsEx.SetBool("paid", true);
        Prefs.SaveSoon();

        if (isRefused)
        {
            Host.Run(0.1);
            DiskQueue.FlushAsync().Wait();
            Prefs.SetInt("later", 1);
            Prefs.SaveSoon();
        }

        Restart();
        Assert.False(PrefsEx.GetBool("paid", false));
    }

    [Fact]
    public void Preferences_are_saved_after_the_documents_they_depend_on()
    {
        AtomicSave.Begin();
        SimpleStorage.Instance.Save("first", "paid");
        PrefsEx.SetBool("paid", true);
        Prefs.SaveSoon();
        Host.Run(0.1);

        Restart();
        Assert.Equal(("paid", true), (SimpleStorage.Instance.Load("first", "none"), PrefsEx.GetBool("paid", false)));

        AtomicSave.Begin();
        Prefs.SetInt("later", 1);
        Prefs.SaveSoon();
        DiskQueue.Finish();   // as when the player closes the game

        Restart();
        Assert.Equal(1, Prefs.GetInt("later"));
    }
}
