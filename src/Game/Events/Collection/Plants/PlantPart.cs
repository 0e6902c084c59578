using System.Numerics;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>A part of a plant. It is attached at one point, and rotates and scales around it.</summary>
/// <param name="Position">
/// The position of the attachment point, relative to where the plant emerges from the soil.
/// </param>
/// <param name="Root">
/// The attachment point within the sprite, from the lower left (0, 0) to the upper right (1, 1).
/// </param>
/// <param name="Rotation">The rotation in degrees, counter-clockwise.</param>
/// <param name="Sizes">The scale at each stage, from the seed to the full plant.</param>
sealed record PlantPart(Sprite Picture, Vector2 Position, Vector2 Root, float Rotation, float[] Sizes)
{
    /// <summary>The attachment point at the middle of a sprite's bottom edge.</summary>
    public static Vector2 Foot { get; } = new(0.5f, 0);
    public static Vector2 Middle { get; } = new(0.5f, 0.5f);
}

/// <summary>A kind of plant, with its pot.</summary>
/// <param name="Sizes">The scale of all parts together at each stage.</param>
/// <param name="Parts">The parts, from back to front.</param>
sealed record PlantKind(string Name, Slab Pot, float[] Sizes, PlantPart[] Parts);
