namespace Zorvane.Missions;

/// <summary>Logs how screens show missions, and what the player does there.</summary>
static class MissionsLog
{
    /// <param name="shown">Logged as JSON. Only serialized if the log level requires it.</param>
    public static void Note<T>(string happened, T shown)
    {
        if (Logger.LogLevel >= LogLevel.Info)
            ZorvaneLogger.Log($"{happened}: {UIHelpers.SerializedValue(shown)}", ZorvaneLogger.Context.Missions);
    }
}
