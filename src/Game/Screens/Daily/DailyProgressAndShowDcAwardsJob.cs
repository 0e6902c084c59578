namespace Zorvane.Scripts.Helpers;

/// <summary>Animates the month's progress and presents the gems waiting to be collected, one after the other.</summary>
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

    /// <summary>Repeats the sequence until all earned gems have been collected or another screen is on top.</summary>
    public async Task Execute()
    {
        do
        {
            await awardGemSequenceJob.Execute();
        }
        while (HasGem && awardGemSequenceJob.CanExecute());
    }
}
