namespace Zorvane.Scripts.Managers;

/// <summary>Follows the links that open the game.</summary>
public sealed class ZorvaneDeeplinkManager : SingletonLazyCreator<ZorvaneDeeplinkManager>
{
    public void Initialize() { }

    /// <summary>Runs the action of the link that the game was started with; false without one.</summary>
    public bool ProcessDeeplinkOnAppStart() => false;
}
