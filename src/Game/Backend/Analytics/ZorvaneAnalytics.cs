/// <summary>The game's events, each with a call of its own.</summary>
public interface IAnalytics
{
    void Init();
}

/// <summary>Writes the game's events through the SDK.</summary>
public sealed partial class ZorvaneAnalytics(Corvantis.Analytics.Analytics analytics) : IAnalytics
{
    public Corvantis.Analytics.Analytics Analytics => analytics;

    public void Init() { }
}
