namespace Zorvane.Scripts.Game.Actions;

/// <summary>An action that runs once, at the end of a game's setup.</summary>
public interface IGameControllerLateInitAction
{
    void OnLateInit();
}
