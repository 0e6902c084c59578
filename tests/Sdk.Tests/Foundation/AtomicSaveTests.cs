namespace Zorvane.Game.Tests;

/// <summary>
/// Most of these tests interrupt an atomic save at one of its documents: a folder is in the way of the file until the
/// next launch, which recovers the save.
/// </summary>
public sealed class AtomicSaveTests : GameTest
{
    static readonly string[] documents = ["first", "second", "third"];

    string obstacle = "";

    static bool IsPaid => PrefsEx.GetBool("paid", false);

    static void Save(string document, string content) => SimpleStorage.Instance.Save(document, content);
    static string Load(string document) => SimpleStorage.Instance.Load(document, "none")!;

    static void AssertAllContain(string expected) =>
        Assert.All(documents, document => Assert.Equal(expected, Load(document)));

    /// <summary>Saves an old version of all documents, and puts a folder in the way of a newer one.</summary>
    void Block(string document, string suffix = "")
    {
        foreach (var each in documents) Save(each, "old");
        DiskQueue.Finish();

        obstacle = SimpleStorage.Instance.FilePathForKey(document) + suffix;
        File.Delete(obstacle);
        Directory.CreateDirectory(Path.Combine(obstacle, "in the way"));
    }

    /// <summary>Saves a new version of these documents in one atomic save, and waits for its end.</summary>
    void SaveTogether(params string[] names)
    {
        AtomicSave.Begin();
        foreach (var name in names) Save(name, "new");
        EndAtomicSave();
    }

    static void SaveInNextFrame(string document) =>
        UpdateHelper.Instance.RegisterForOneTick(() => Save(document, "new"));

    /// <summary>Runs more than the two frames after which an atomic save ends.</summary>
    void EndAtomicSave() => Host.Run(0.1);

    /// <summary>
    /// Simulates a crash while another atomic save was writing its list of documents, and the recovery at the next
    /// launch.
    /// </summary>
    void CrashAndRecover()
    {
        DiskQueue.FlushAsync().Wait();
        Restart();
        Directory.Delete(obstacle, recursive: true);
        File.WriteAllText(Path.Combine(Folders.Files, "together-1.json.new"), "[");

        AtomicSave.Recover();
        Assert.Empty(Directory.GetFiles(Folders.Files, "together*"));
    }

    [Theory]
    [InlineData("first"), InlineData("second"), InlineData("third")]
    public void Documents_saved_together_are_all_complete_after_a_crash_between_them(string blocked)
    {
        DocumentBackups.Keep(documents);
        Block(blocked);
        AtomicSave.Begin();
        Save("first", "new");
        Save("second", "new");
        SaveInNextFrame("third");
        EndAtomicSave();

        CrashAndRecover();
        AssertAllContain("new");

        // Missing documents are read from their backups. An old one would contradict the other documents.
        foreach (var document in documents) File.Delete(SimpleStorage.Instance.FilePathForKey(document));
        AssertAllContain("new");
    }

    [Fact]
    public void A_crash_before_all_new_documents_are_on_disk_keeps_all_old_ones()
    {
        Block("second", suffix: ".temp");   // new versions are written to temporary files first
        SaveTogether(["additional", .. documents]);

        CrashAndRecover();
        AssertAllContain("old");
        Assert.Equal("none", Load("additional"));
    }

    [Fact]
    public void Recovering_an_atomic_save_does_not_overwrite_newer_documents()
    {
        Block("second");
        SaveTogether(documents);

        Save("first", "newest");
        DiskQueue.FlushAsync().Wait();
        File.WriteAllText(SimpleStorage.Instance.FilePathForKey("first") + ".temp", "{");   // the start of another save

        CrashAndRecover();
        Assert.Equal("newest", Load("first"));
        Assert.Equal("new", Load("second"));
        Assert.Equal("new", Load("third"));
    }

    [Fact]
    public void An_interrupted_atomic_save_can_be_recovered_after_later_ones()
    {
        Block("second");
        SaveTogether(documents);
        SaveTogether("other");

        CrashAndRecover();
        AssertAllContain("new");
    }

    [Fact]
    public void Atomic_saves_started_in_consecutive_frames_are_combined()
    {
        Block("third");
        AtomicSave.Begin();
        Save("first", "new");

        Host.Frame();
        AtomicSave.Begin();   // extends the atomic save by another frame
        Save("second", "new");
        SaveInNextFrame("third");
        EndAtomicSave();

        CrashAndRecover();
        AssertAllContain("new");
    }

    /// <summary>Saves a payment in all documents and in the preferences, which depend on them.</summary>
    static void Pay()
    {
        AtomicSave.Begin();
        foreach (var document in documents) Save(document, "paid");
        PrefsEx.SetBool("paid", true);
        Prefs.SaveSoon();
    }

    [Fact]
    public void Preferences_are_not_saved_before_the_documents_they_depend_on()
    {
        Pay();
        Restart();
        Assert.False(IsPaid);
    }

    [Fact]
    public void Preferences_are_not_saved_while_the_documents_they_depend_on_cannot_be_written()
    {
        Block("second");
        Pay();
        EndAtomicSave();
        DiskQueue.FlushAsync().Wait();

        Prefs.SetInt("later", 1);
        Prefs.SaveSoon();   // must not save the payment either
        Restart();
        Assert.False(IsPaid);
    }

    [Fact]
    public void Preferences_are_saved_after_the_documents_they_depend_on()
    {
        Pay();
        EndAtomicSave();
        Restart();
        AssertAllContain("paid");
        Assert.True(IsPaid);
    }

    [Fact]
    public void Preferences_are_saved_when_the_game_closes_during_an_atomic_save()
    {
        AtomicSave.Begin();
        Prefs.SetInt("level", 5);
        Prefs.SaveSoon();
        DiskQueue.Finish();   // as when the player closes the game

        Restart();
        Assert.Equal(5, Prefs.GetInt("level"));
    }
}
