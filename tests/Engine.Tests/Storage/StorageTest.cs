namespace Zorvane.Engine.Tests;

/// <summary>A test with an open data folder of its own, which it can close and open again like a next start.</summary>
public abstract class StorageTest : IDisposable
{
    protected readonly string Root = Directory.CreateTempSubdirectory("zorvane-").FullName;
    protected readonly List<string> Logged = [];

    protected StorageTest()
    {
        Statics.Reset();
        Log.Echo = null;
        Log.Received += (text, _, _) => Logged.Add(text);
        Assert.True(Folders.TryOpen(Root));
    }

    protected void Restart()
    {
        Folders.Close();
        Assert.True(Folders.TryOpen(Root));
    }

    public virtual void Dispose()
    {
        Statics.Reset();
        Directory.Delete(Root, recursive: true);
        GC.SuppressFinalize(this);
    }
}
