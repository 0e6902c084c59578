namespace Zorvane.Engine.Tests;

/// <summary>
/// Base class for tests that need a data folder of their own, which can be reopened to simulate the next launch.
/// </summary>
public abstract class DataFolderTest : HostTest
{
    protected readonly string Root = Directory.CreateTempSubdirectory("zorvane-").FullName;

    protected DataFolderTest() => Assert.True(Folders.TryOpen(Root));

    protected void Restart()
    {
        Folders.Close();
        Assert.True(Folders.TryOpen(Root));
    }

    /// <summary>Prevents all other access to a file until the result is disposed.</summary>
    protected static FileStream Lock(string path) =>
        File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Root, recursive: true);
        GC.SuppressFinalize(this);
    }
}
