namespace Zorvane.Scripts.Game.Actions;

/// <summary>An action that runs once after a game has been set up.</summary>
public interface IGameControllerLateInitAction
{
    void OnLateInit();
}
