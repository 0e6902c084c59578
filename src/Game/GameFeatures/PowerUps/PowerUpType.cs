namespace Zorvane.Scripts.Game;

/// <summary>What the player can buy to clear cells of the board.</summary>
public enum PowerUpType { SingleTile, Cannon, Arrow }
