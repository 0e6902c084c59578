namespace Zorvane.Scripts.Game;

/// <summary>The kind of a tile, saved as its number.</summary>
public enum TileType { Simple, Gem, AppleBush, LetterBox, Bubble, Blocker, Ice, Big, ToyBlock }

/// <summary>A cell holds at most one tile on each layer.</summary>
public enum TileLayer { Base, Overlay }
