namespace Zorvane.Engine.Tests;

/// <summary>Base class for tests that need an offscreen host; records all log messages.</summary>
public abstract class HostTest : IDisposable
{
    protected readonly OffscreenHost Host;
    protected readonly List<(string Text, LogType Type)> Logged = [];

    protected HostTest()
    {
        Log.Echo = null;
        CallLog.Take();
        Host = new();
        Log.Received += (text, _, type) => Logged.Add((text, type));
    }

    /// <summary>Creates a camera and an empty canvas that is 1080 units wide.</summary>
    protected static SceneObject AddCanvas()
    {
        SceneObject.Create("Camera").Add<Camera>();
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        return canvas;
    }

    /// <summary>Sends the request and runs frames until it completes.</summary>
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
