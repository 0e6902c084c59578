namespace Zorvane.Missions;

/// <summary>Logs how missions are shown on screens, and how the player interacts with them.</summary>
static class MissionsLog
{
    /// <param name="value">The object to log as JSON. Only serialized if the log level requires it.</param>
    public static void Write<T>(string message, T value)
    {
        if (Logger.LogLevel >= LogLevel.Info)
        {
            ZorvaneLogger.Log($"{message}: {UIHelpers.SerializedValue(value)}", ZorvaneLogger.Context.Missions);
        }
    }
}
