namespace Zorvane.Scripts.DebugTools;

/// <summary>A debug tool that starts to work when debug mode is switched on.</summary>
public interface IDebugModeStatusHandler
{
    void OnDebugModeEnabled();
}

/// <summary>Tells all debug tools that debug mode is on.</summary>
public sealed class DebugModeStatusEmitter(IReadOnlyList<IDebugModeStatusHandler> handlers)
{
    public void InvokeDebugModeEnabledEvent()
    {
        foreach (var handler in handlers) Log.Guard(handler.OnDebugModeEnabled);
    }
}
