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
    public void Folders_that_others_could_read_are_closed_to_them()
    {
        if (OperatingSystem.IsWindows()) return;   // the rights of the user's own folder hold there
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        string[] folders = [Folders.Files, Folders.Cache];
        foreach (var folder in folders) File.SetUnixFileMode(folder, owner | UnixFileMode.OtherRead | UnixFileMode.OtherExecute);
        Restart();
        foreach (var folder in folders) Assert.Equal(owner, File.GetUnixFileMode(folder));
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
