namespace Zorvane.Scripts.Game;

/// <summary>The power-ups that act on the board.</summary>
public enum PowerUpType { SingleTile, Cannon, Arrow }
