namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the comparison of scores among all players: without a table of them no score has a place.</summary>
public sealed class PercentilesManager
{
    public void Initialize() { }

    public bool TryGetPercentileForScore(ScoreInfo.ScoreType type, int score, out float percentile)
    {
        percentile = 0;
        return false;
    }
}
