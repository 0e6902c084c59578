namespace Zorvane.Scripts.Game;

/// <summary>Stands in for the background that a journey gives its games: they keep the usual one.</summary>
public sealed class ProgressionEventGameScreenThemedContainer : Component
{
    public void Initialize(GameLogic.GameMode mode) { }
}
