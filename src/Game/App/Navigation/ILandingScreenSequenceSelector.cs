using Zorvane.Analytics;

namespace Zorvane.Scripts.Screens;

/// <summary>Supplies the ordered list of conditions that determines which lobby tab opens at launch.</summary>
public interface ILandingScreenSequenceSelector
{
    /// <summary>
    /// Returns the condition names in order of priority, or null if this selector does not currently apply.
    /// </summary>
    IReadOnlyList<string?>? GetSequence();
}

/// <summary>Supplies the default list of conditions.</summary>
public sealed class StandardLandingScreenSequenceSelector : ILandingScreenSequenceSelector
{
    public IReadOnlyList<string?>? GetSequence() => ZorvaneConfig.GetObject<List<string?>>("start_lobby_order");
}

/// <summary>
/// Overrides the default list once the player has started a certain number of sessions in a day. The override then
/// stays in effect until midnight.
/// </summary>
public sealed class SessionOfTheDayLandingScreenSequenceSelector(SessionOfTheDayCounter sessions)
    : ILandingScreenSequenceSelector
{
    const string OverrideForDayKey = "LandingScreenSequenceOverrideForDay";

    public IReadOnlyList<string?>? GetSequence()
    {
        var sequence = ZorvaneConfig.GetObject<List<string?>>("start_lobby_override");
        if (sequence is not { Count: > 0 })
        {
            ZorvaneLogger.Log("Landing screen override won't apply, no sequence was defined.");
            return null;
        }
        return Applies() ? sequence : null;
    }

    bool Applies()
    {
        if (Storage.Daily.Load(OverrideForDayKey, defaultValue: false))
        {
            Log("Landing screen override is applied for the entire day.");
            return true;
        }

        var session = sessions.GetSessionOfTheDay();
        var threshold = ZorvaneConfig.GetInt("start_lobby_override_from_session");
        if (session < threshold)
        {
            Log($"Landing screen override won't apply, did not reach the session threshold ({session}/{threshold}).");
            return false;
        }

        Storage.Daily.Save(OverrideForDayKey, true);
        Log("Landing screen override will apply now, and for the rest of the day, "
            + $"because the session threshold was met ({session}/{threshold})");
        return true;
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.LandingScreenSelector);
}
