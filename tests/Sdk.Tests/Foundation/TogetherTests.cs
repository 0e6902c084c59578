namespace Zorvane.Game.Tests;

public sealed class TogetherTests : GameTest
{
    static readonly string[] keys = ["first", "second", "third"];

    string blocked = "";

    /// <summary>A folder in the place of a document keeps it from being written, and so cuts the writing there.</summary>
    void Block(string key)
    {
        DocumentFile.KeepSpares(keys);
        foreach (var other in keys) SimpleStorage.Instance.Save(other, "old");
        DiskQueue.Finish();
        blocked = SimpleStorage.Instance.FilePathForKey(key);
        File.Delete(blocked);
        Directory.CreateDirectory(Path.Combine(blocked, "in the way"));
    }

    /// <summary>Nothing is in the way any more when the program runs again.</summary>
    void Crash()
    {
        DiskQueue.Settle().Wait();
        Restart();
        Directory.Delete(blocked, recursive: true);
        DocumentFile.FinishTogether();
        Assert.False(File.Exists(Path.Combine(Folders.Files, "together.json")));
    }

    /// <summary>The owner of the third saves only in the next frame.</summary>
    [Theory]
    [InlineData("first"), InlineData("second"), InlineData("third")]
    public void Documents_of_one_frame_are_all_there_after_a_crash_between_them(string cut)
    {
        Block(cut);
        DocumentFile.KeepTogether();
        foreach (var key in keys[..2]) SimpleStorage.Instance.Save(key, "new");
        UpdateHelper.Instance.RegisterForOneTick(() => SimpleStorage.Instance.Save(keys[2], "new"));
        Host.Run(0.1);
        Crash();
        Assert.All(keys, static key => Assert.Equal("new", SimpleStorage.Instance.Load(key, "none")));
        // An older spare copy of one would undo what the others tell.
        Assert.All(keys, static key =>
        {
            File.Delete(SimpleStorage.Instance.FilePathForKey(key));
            Assert.Equal("new", SimpleStorage.Instance.Load(key, "none"));
        });
    }

    [Fact]
    public void Documents_that_could_not_all_be_placed_undo_nothing_that_came_later()
    {
        Block("second");
        DocumentFile.KeepTogether();
        foreach (var key in keys) SimpleStorage.Instance.Save(key, "new");
        Host.Run(0.1);
        SimpleStorage.Instance.Save("first", "newest");
        Crash();
        Assert.Equal(["newest", "new", "new"], keys.Select(static key => SimpleStorage.Instance.Load(key, "none")));
    }

    /// <summary>What the second frame begins ends with the third.</summary>
    [Fact]
    public void Two_things_that_are_kept_together_frame_after_frame_are_kept_as_one()
    {
        Block("third");
        DocumentFile.KeepTogether();
        SimpleStorage.Instance.Save("first", "new");
        Host.Frame();
        DocumentFile.KeepTogether();
        SimpleStorage.Instance.Save("second", "new");
        UpdateHelper.Instance.RegisterForOneTick(static () => SimpleStorage.Instance.Save("third", "new"));
        Host.Run(0.1);
        Crash();
        Assert.All(keys, static key => Assert.Equal("new", SimpleStorage.Instance.Load(key, "none")));
    }

    /// <summary>The program is killed while the documents are still held back, or when the disk has refused them.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Preferences_tell_of_no_payment_before_its_documents_are_there(bool isRefused)
    {
        Block("second");
        DocumentFile.KeepTogether();
        foreach (var key in keys) SimpleStorage.Instance.Save(key, "paid");
        PrefsEx.SetBool("paid", true);
        Prefs.SaveSoon();
        if (isRefused)
        {
            Host.Run(0.1);
            DiskQueue.Settle().Wait();
            Prefs.SetInt("later", 1);
            Prefs.SaveSoon();
        }
        Restart();
        Assert.False(PrefsEx.GetBool("paid", false));
    }

    [Fact]
    public void Preferences_follow_the_documents_that_they_waited_for()
    {
        DocumentFile.KeepTogether();
        SimpleStorage.Instance.Save("first", "paid");
        PrefsEx.SetBool("paid", true);
        Prefs.SaveSoon();
        Host.Run(0.1);
        Restart();
        Assert.Equal(("paid", true), (SimpleStorage.Instance.Load("first", "none"), PrefsEx.GetBool("paid", false)));
    }
}
