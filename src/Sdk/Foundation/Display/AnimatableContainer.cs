namespace Zorvane.Scripts.Helpers;

/// <summary>Marks the part of a tile's view that contains its animated images.</summary>
public sealed class AnimatableContainer : Component;
