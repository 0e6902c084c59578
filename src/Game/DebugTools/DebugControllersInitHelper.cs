namespace Zorvane.Scripts.DebugTools;

/// <summary>Stands in for the debug screen.</summary>
public sealed class DebugScreenShower;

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
