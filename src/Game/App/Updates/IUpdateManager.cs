namespace Zorvane.Scripts.Managers;

/// <summary>Leads the player to a newer version of the game.</summary>
public interface IUpdateManager
{
    /// <param name="immediate">The game cannot go on without it.</param>
    void ShowUpdateFlow(bool immediate);
}
