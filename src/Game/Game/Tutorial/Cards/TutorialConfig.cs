/// <summary>The cards that explain the game, in the order in which they are shown.</summary>
public sealed class TutorialConfig : Asset
{
    /// <param name="Key">What the card explains.</param>
    /// <param name="AnalyticsName">What the analytics call it.</param>
    /// <param name="Card">The template.</param>
    public sealed record TutorialCardConfig(string Key, string AnalyticsName, TutorialCard Card);

    public IReadOnlyList<TutorialCardConfig> Config = [];
}
