/*
 * Passes messages to the engine's log, errors even while Enabled is false.
 */
namespace Corvantis.LiveOps;

/// <summary>Writes to the engine's log.</summary>
public sealed class EngineLiveOpsLogger : ILiveOpsLogger
{
    public bool Enabled { get; set; }

    public void Log(string message)
    {
        // Fully qualified because Log alone would mean this method.
        if (Enabled) Zorvane.Engine.Log.Info(message);
    }

    public void LogError(string message) => Zorvane.Engine.Log.Error(message);
}
