namespace Zorvane.Scripts.Helpers;

/// <summary>Where services find the game being played.</summary>
public sealed class GameControllerWrapper
{
    public GameControllerVexo? Instance { get; set; }
    public void Register(GameControllerVexo instance) => Instance = instance;
}
