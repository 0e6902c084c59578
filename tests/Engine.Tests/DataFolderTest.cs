namespace Zorvane.Engine.Tests;

/// <summary>A test with an open data folder of its own, which it can close and open again like a next start.</summary>
public abstract class DataFolderTest : HostTest
{
    protected readonly string Root = Directory.CreateTempSubdirectory("zorvane-").FullName;

    protected DataFolderTest() => Assert.True(Folders.TryOpen(Root));

    protected void Restart()
    {
        Folders.Close();
        Assert.True(Folders.TryOpen(Root));
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Root, recursive: true);
        GC.SuppressFinalize(this);
    }
}
