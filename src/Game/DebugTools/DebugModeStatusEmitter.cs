namespace Zorvane.Scripts.DebugTools;

/// <summary>A debug tool that starts when debug mode is enabled.</summary>
public interface IDebugModeStatusHandler
{
    void OnDebugModeEnabled();
}

/// <summary>Notifies each <see cref="IDebugModeStatusHandler"/> that debug mode is enabled.</summary>
public sealed class DebugModeStatusEmitter(IReadOnlyList<IDebugModeStatusHandler> handlers)
{
    public void InvokeDebugModeEnabledEvent()
    {
        foreach (var handler in handlers) Log.Guard(handler.OnDebugModeEnabled);
    }
}
