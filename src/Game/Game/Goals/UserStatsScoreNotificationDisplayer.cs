/// <summary>Shows the best score of a period.</summary>
public sealed class UserStatsScoreNotificationDisplayer : BaseValueNotificationDisplayer
{
    public ScoreInfo.ScoreType scoreType;

    /// <summary>
    /// Looks up the score for scoreType on each call; a value beyond the int range wraps instead of
    /// throwing.
    /// </summary>
    protected override int Getter() => unchecked((int)SavesManager.StatsInfo.Value.GetScoreValueByType(scoreType));
    protected override IValueObserved GetSubscribingValueObserved() => SavesManager.StatsInfo;
}
