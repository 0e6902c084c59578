namespace Zorvane.Scripts.Managers;

/// <summary>Tells how a score stands among those of all players.</summary>
public sealed class PercentilesManager
{
    public void Initialize() { }
}
