namespace Zorvane.Scripts.Helpers;

/// <summary>Lets the month's progress grow, and hands over the gems that the player has earned, one after the other.</summary>
public sealed class DailyProgressAndShowDcAwardsJob(IScreenData source, DailyProgressView progress) : IJob
{
    readonly JobsSequenceOnScreen awardGemSequenceJob = new(source,
    [
        progress,
        ShowPopupJob.CreateJob<DailyChallengeAwardPopup, DailyChallengeAwardIntent>(
            source.Screen().Navigation!, () => new(progress), static () => HasGem),
        progress,
    ]);

    static bool HasGem => ZorvaneDailyChallengeManager.Instance.HasPendingGem();

    /// <summary>Shows the days won since the last time, and the gems if there are any.</summary>
    public async Task Execute()
    {
        do await awardGemSequenceJob.Execute();
        while (HasGem && awardGemSequenceJob.CanExecute());
    }
}
