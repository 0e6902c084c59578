using Zorvane.Engine;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Opens the debug screen.</summary>
public sealed class DebugScreenShower;

/// <summary>Tells when debug mode begins.</summary>
public sealed class DebugModeStatusEmitter;

/// <summary>Tells the gestures that a finger draws.</summary>
public interface IDebugGesturesDetector
{
    event Action<string>? GestureSymbolDetected;
}

/// <summary>Switches the debug tools on when the game server says so.</summary>
public static class DebugControllersInitHelper
{
    public static void Init(LazyInject<DebugScreenShower> screenShower, DebugModeStatusEmitter statusEmitter, IDebugGesturesDetector gesturesDetector) { }
}
