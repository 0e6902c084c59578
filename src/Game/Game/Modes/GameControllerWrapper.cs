namespace Zorvane.Scripts.Helpers;

/// <summary>Gives services access to the game that is being played.</summary>
public sealed class GameControllerWrapper
{
    public GameControllerVexo? Instance { get; set; }
    public void Register(GameControllerVexo instance) => Instance = instance;
}
