namespace Zorvane.Scripts.Game.Actions;

/// <summary>Runs once after a game has set itself up.</summary>
public interface IGameControllerLateInitAction
{
    void OnLateInit();
}
