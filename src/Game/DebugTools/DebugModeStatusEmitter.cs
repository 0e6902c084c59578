namespace Zorvane.Scripts.DebugTools;

/// <summary>Something for testers that is there only in debug mode.</summary>
public interface IDebugModeStatusHandler
{
    void OnDebugModeEnabled();
}

/// <summary>Tells all that is there for testers that debug mode is on.</summary>
public sealed class DebugModeStatusEmitter(IReadOnlyList<IDebugModeStatusHandler> handlers)
{
    public void InvokeDebugModeEnabledEvent()
    {
        foreach (var handler in handlers) Log.Guard(handler.OnDebugModeEnabled);
    }
}
