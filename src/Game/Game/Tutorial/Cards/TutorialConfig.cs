/// <summary>The tutorial cards, in the order in which they are shown.</summary>
public sealed class TutorialConfig : Asset
{
    /// <param name="Key">The key of the tutorial that the card belongs to.</param>
    /// <param name="AnalyticsName">The name of the card in analytics.</param>
    /// <param name="Card">The template of the card.</param>
    public sealed record TutorialCardConfig(string Key, string AnalyticsName, TutorialCard Card);

    public IReadOnlyList<TutorialCardConfig> Config = [];
}
