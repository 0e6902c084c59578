namespace Zorvane.Scripts.Helpers;

/// <summary>Marks the part of a tile's view that holds its moving pictures.</summary>
public sealed class AnimatableContainer : Component;
