namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the comparison of scores among all players.</summary>
public sealed class PercentilesManager
{
    public void Initialize() { }
}
