namespace Zorvane.Engine.Tests;

/// <summary>A test with a host of its own and a note of every line logged.</summary>
public abstract class HostTest : IDisposable
{
    protected readonly OffscreenHost Host;
    protected readonly List<(string Text, LogType Type)> Logged = [];

    protected HostTest()
    {
        Log.Echo = null;
        Calls.Take();
        Host = new();
        Log.Received += (text, _, type) => Logged.Add((text, type));
    }

    /// <summary>Puts an empty canvas, 1080 units wide, before a camera.</summary>
    protected static SceneObject AddCanvas()
    {
        SceneObject.Create("Camera").Add<Camera>();
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        return canvas;
    }

    /// <summary>Sends a request and runs frames until it is done.</summary>
    protected T Send<T>(T request) where T : WebRequest
    {
        var sent = request.Send();
        Assert.False(request.IsDone);
        for (var i = 0; i < 100 && !request.IsDone; i++) Host.Frame();
        Assert.True(sent.IsCompletedSuccessfully);
        return request;
    }

    public virtual void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }
}
