namespace Zorvane.Missions;

/// <summary>Notes how screens show missions, and what the player does about them.</summary>
static class MissionsLog
{
    /// <param name="shown">Written as a document, unless nobody reads it.</param>
    public static void Note<T>(string happened, T shown)
    {
        if (Logger.LogLevel >= LogLevel.Info)
            ZorvaneLogger.Log($"{happened}: {UIHelpers.SerializedValue(shown)}", ZorvaneLogger.Context.Missions);
    }
}
