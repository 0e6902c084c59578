namespace Zorvane.LiveOps;

/// <summary>
/// Reports the average and median score of the last 5 and 10 classic games, once enough games have been played.
/// </summary>
public sealed class LiveOpsGamesStatsTracker(CompletedGamesHistory games, ILiveOpsAttributes attributes)
{
    static readonly int[] completedGamesPeriod = [5, 10];

    public void Update()
    {
        foreach (var count in completedGamesPeriod)
        {
            if (!games.HasEnoughDataForPeriod(count)) continue;

            long[] scores = [.. games.History.Take(count).Select(static game => (long)game.Score).Order()];
            var average = scores.Average();
            var median = (scores[(count - 1) / 2] + scores[count / 2]) / 2;
            attributes.SetAttribute($"average_classic_score_{count}g", (int)average);
            attributes.SetAttribute($"median_classic_score_{count}g", (int)median);
        }
    }
}
