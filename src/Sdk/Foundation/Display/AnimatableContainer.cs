namespace Zorvane.Scripts.Helpers;

/// <summary>Marks the part of a tile's view that contains its picture, without the shadow and the hint.</summary>
public sealed class AnimatableContainer : Component;
