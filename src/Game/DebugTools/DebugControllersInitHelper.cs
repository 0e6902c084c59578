namespace Zorvane.Scripts.DebugTools;

/// <summary>Stands in for the debug screen.</summary>
public sealed class DebugScreenShower;

/// <summary>Stands in for the news that debug mode begins: it never does.</summary>
public sealed class DebugModeStatusEmitter;

/// <summary>Stands in for the debug tools that the game server switches on.</summary>
public sealed class DebugControllersInitHelper
{
    public void Init() { }
}
