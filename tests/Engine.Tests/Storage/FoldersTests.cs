/*
 * Checks how opening a data folder locks it, restricts its subfolders and creates missing ones.
 * The tests start with the folder at Root already open.
 */
namespace Zorvane.Engine.Tests;

public sealed class FoldersTests : DataFolderTest
{
    [Fact]
    public void Only_one_process_can_open_a_folder()
    {
        var lockFile = Path.Combine(Root, "lock");
        // An open folder holds its lock file exclusively, so even reading it fails.
        Assert.Throws<IOException>(() => File.OpenRead(lockFile));

        Folders.Close();
        using (Lock(lockFile))
        {
            // A lock held elsewhere gives false, not an exception, and must not prevent the later
            // attempt.
            Assert.False(Folders.TryOpen(Root));
        }
        Assert.True(Folders.TryOpen(Root));
    }

    [Fact]
    public void Folders_readable_by_others_are_restricted_to_the_owner_except_for_the_chosen_one()
    {
        if (OperatingSystem.IsWindows()) return;   // the permissions of the user's profile folder apply there

        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        const UnixFileMode readableByOthers = owner | UnixFileMode.OtherRead | UnixFileMode.OtherExecute;
        string[] folders = [Folders.Files, Folders.Cache];
        foreach (var folder in (string[])[Root, .. folders]) File.SetUnixFileMode(folder, readableByOthers);

        // Permissions are tightened on opening. Root is chosen by the caller, so its mode stays.
        Restart();
        foreach (var folder in folders) Assert.Equal(owner, File.GetUnixFileMode(folder));
        Assert.Equal(readableByOthers, File.GetUnixFileMode(Root));
    }

    [Fact]
    public void Deleting_the_documents_keeps_the_preferences()
    {
        Prefs.SetInt("n", 1);
        // The preferences lie directly in Root, so they outlive this folder, which the restart
        // creates again.
        Directory.Delete(Folders.Files, recursive: true);
        Restart();
        Assert.Equal(1, Prefs.GetInt("n"));
        Assert.True(Directory.Exists(Folders.Files));
        Assert.True(Directory.Exists(Folders.Cache));
    }
}
