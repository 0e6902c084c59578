/*
 * Maintains two loss counters in one saved record, each valid only for the scope stored beside it:
 * a date for daily challenges, a journey and level for the journey. Date and journey events reset
 * a counter when its scope ends, and GameEnded repeats both checks before it counts a loss.
 */
namespace Zorvane.LiveOps;

/// <summary>Counts today's losses in daily challenges, and the losses in the current level of the journey.</summary>
public interface ILossesHistoryUpdater
{
    void GameEnded(GameFinalResult result);
}

public sealed class LossesHistoryUpdater : ILossesHistoryUpdater, IInitializable
{
    readonly ISavedValue<ConsecutiveLossesHistory> saved;
    readonly IJourneyManager journey;

    public LossesHistoryUpdater(
        ISavedValue<ConsecutiveLossesHistory> saved, IJourneyManager journey, DateChangeTracker dates)
    {
        this.saved = saved;
        this.journey = journey;
        dates.OnDateChanged += UpdateDcData;
        journey.ActiveJourneyUpdated += _ => UpdateJourneyData();
    }

    /// <summary>
    /// Only the daily counter is checked at startup; the journey's waits for a journey update or
    /// the end of a game.
    /// </summary>
    public void Initialize() => UpdateDcData();

    public void GameEnded(GameFinalResult result)
    {
        // Stale counters must be cleared first, or this loss would be added to those of an earlier
        // day or level. This runs for wins too, so a completed level also clears its losses.
        UpdateData();
        if (result.GameEndReason != GameEndReason.Lose) return;

        switch (result.GameMode)
        {
            case GameLogic.GameMode.Journey:
                saved.ChangeValue(static losses => losses.JourneyLoseCount++);
                break;
            case GameLogic.GameMode.DailyChallenge:
                saved.ChangeValue(static losses => losses.DcLoseCount++);
                break;
        }
    }

    /// <summary>
    /// Resets the daily challenge's counter if a new day has started, and the journey's counter if the journey or the
    /// level has changed.
    /// </summary>
    public void UpdateData()
    {
        UpdateDcData();
        UpdateJourneyData();
    }

    void UpdateDcData()
    {
        var today = Time.Local.Date;
        // Only dates are compared, so the time of day never causes a reset.
        if (saved.Value!.DcDate.Date == today) return;

        saved.ChangeValue(losses =>
        {
            losses.DcDate = today;
            losses.DcLoseCount = 0;
        });
    }

    void UpdateJourneyData()
    {
        var active = journey.GetActiveEventSaveData();
        var losses = saved.Value!;
        var id = active?.Id ?? ConsecutiveLossesHistory.NoJourney;
        var level = active is not null && id == losses.JourneyId ? active.LevelCompleted : 0;
        // With the same journey saved at level 3, a LevelCompleted of 3 keeps the count, while 4
        // stores the new level and restarts from 0. With no active journey the record is always
        // rewritten, with NoJourney, level 0 and no losses.
        if (active is not null && id == losses.JourneyId && level == losses.JourneyLevel) return;

        saved.ChangeValue(changed =>
        {
            changed.JourneyId = id;
            changed.JourneyLevel = level;
            changed.JourneyLoseCount = 0;
        });
    }
}
