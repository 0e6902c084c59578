namespace Zorvane.Engine.Tests;

public sealed class FoldersTests : DataFolderTest
{
    [Fact]
    public void A_folder_that_another_process_holds_is_not_opened()
    {
        Folders.Close();
        using (new FileStream(Path.Combine(Root, "lock"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.False(Folders.TryOpen(Root));
        Assert.True(Folders.TryOpen(Root));
    }

    [Fact]
    public void Wiping_the_documents_spares_the_preferences()
    {
        Prefs.SetInt("n", 1);
        Directory.Delete(Folders.Files, recursive: true);
        Restart();
        Assert.Equal(1, Prefs.GetInt("n"));
        Assert.True(Directory.Exists(Folders.Files));
        Assert.True(Directory.Exists(Folders.Cache));
    }
}
