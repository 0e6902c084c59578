namespace Zorvane.Scripts.DebugTools;

/// <summary>Stands in for the debug screen: there is none to show.</summary>
public sealed class DebugScreenShower
{
    public void Show() { }
}

/// <summary>Starts the debug tools, once, when the game server switches them on.</summary>
public sealed class DebugControllersInitHelper(GameServer gameServer, DebugModeStatusEmitter debugMode)
{
    bool started;

    public void Init() => gameServer.RegisterInitCallHandler(_ =>
    {
        if (started || !gameServer.DebugMode) return;
        started = true;
        debugMode.InvokeDebugModeEnabledEvent();
    });
}
