namespace Zorvane.Engine.Tests;

/// <summary>A test with a host of its own and a note of every line logged.</summary>
public abstract class HostTest : IDisposable
{
    protected readonly OffscreenHost Host;
    protected readonly List<(string Text, LogType Type)> Logged = [];

    protected HostTest()
    {
        Log.Echo = null;
        Host = new();
        Log.Received += (text, _, type) => Logged.Add((text, type));
    }

    public virtual void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }
}
