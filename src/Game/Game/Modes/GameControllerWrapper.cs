namespace Zorvane.Scripts.Helpers;

/// <summary>Gives services access to the current or last game.</summary>
public sealed class GameControllerWrapper
{
    public GameControllerVexo? Instance { get; set; }
    public void Register(GameControllerVexo instance) => Instance = instance;
}
