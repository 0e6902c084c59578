namespace Zorvane.Missions;

/// <summary>Logs how missions are shown on screens, and how the player interacts with them.</summary>
static class MissionsLog
{
    /// <param name="shown">The object to log as JSON. Only serialized if the log level requires it.</param>
    public static void Write<T>(string happened, T shown)
    {
        if (Logger.LogLevel >= LogLevel.Info)
            ZorvaneLogger.Log($"{happened}: {UIHelpers.SerializedValue(shown)}", ZorvaneLogger.Context.Missions);
    }
}
