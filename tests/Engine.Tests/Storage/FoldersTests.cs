namespace Zorvane.Engine.Tests;

public sealed class FoldersTests : DataFolderTest
{
    [Fact]
    public void A_locked_folder_is_not_opened()
    {
        Folders.Close();
        using (new FileStream(Path.Combine(Root, "lock"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.False(Folders.TryOpen(Root));
        }
        Assert.True(Folders.TryOpen(Root));
    }

    [Fact]
    public void Folders_readable_by_others_are_restricted_to_the_owner()
    {
        if (OperatingSystem.IsWindows()) return;   // the permissions of the user's profile folder apply there

        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        const UnixFileMode readableByOthers = owner | UnixFileMode.OtherRead | UnixFileMode.OtherExecute;
        string[] folders = [Folders.Files, Folders.Cache];
        foreach (var folder in folders) File.SetUnixFileMode(folder, readableByOthers);

        Restart();
        foreach (var folder in folders) Assert.Equal(owner, File.GetUnixFileMode(folder));
    }

    [Fact]
    public void Deleting_the_documents_keeps_the_preferences()
    {
        Prefs.SetInt("n", 1);
        Directory.Delete(Folders.Files, recursive: true);
        Restart();
        Assert.Equal(1, Prefs.GetInt("n"));
        Assert.True(Directory.Exists(Folders.Files));
        Assert.True(Directory.Exists(Folders.Cache));
    }
}
