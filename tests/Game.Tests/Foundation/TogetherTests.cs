namespace Zorvane.Game.Tests;

public sealed class TogetherTests : GameTest
{
    /// <summary>
    /// A folder in the place of a document keeps it from being written, and so cuts the writing there. The owner of the third saves only in
    /// the next frame.
    /// </summary>
    [Theory]
    [InlineData("first"), InlineData("second"), InlineData("third")]
    public void Documents_of_one_frame_are_all_there_after_a_crash_between_them(string cut)
    {
        string[] keys = ["first", "second", "third"];
        foreach (var key in keys) SimpleStorage.Instance.Save(key, "old");
        var blocked = SimpleStorage.Instance.FilePathForKey(cut);
        File.Delete(blocked);
        Directory.CreateDirectory(Path.Combine(blocked, "in the way"));

        DocumentFile.KeepTogether();
        foreach (var key in keys[..2]) SimpleStorage.Instance.SaveSoon(key, "new");
        UpdateHelper.Instance.RegisterForOneTick(() => SimpleStorage.Instance.SaveSoon(keys[2], "new"));
        Host.Run(0.1);
        DiskQueue.Settle().Wait();
        var files = Directory.GetFiles(Folders.Files, "*", SearchOption.AllDirectories).ToDictionary(static f => f, File.ReadAllBytes);
        Restart();
        Directory.Delete(blocked, recursive: true);
        foreach (var (path, content) in files) File.WriteAllBytes(path, content);

        DocumentFile.FinishTogether();
        Assert.All(keys, static key => Assert.Equal("new", SimpleStorage.Instance.Load(key, "none")));
        Assert.False(File.Exists(Path.Combine(Folders.Files, "together.json")));
    }
}
