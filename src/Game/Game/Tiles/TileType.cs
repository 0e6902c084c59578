namespace Zorvane.Scripts.Game;

/// <summary>The type of a tile. Saved as a number, so the order must not change.</summary>
public enum TileType { Simple, Gem, AppleBush, LetterBox, Bubble, Blocker, Ice, Big, ToyBlock }

/// <summary>The layer of a tile. A cell holds at most one tile per layer.</summary>
public enum TileLayer { Base, Overlay }
