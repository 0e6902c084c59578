using System.Numerics;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>A piece of a plant, which sits on it at one point and turns and grows from there.</summary>
/// <param name="At">From where the plant leaves the soil, to the right and upwards.</param>
/// <param name="Root">The point of the picture that sits there, from its lower left corner, as a part of its size.</param>
/// <param name="Turn">In degrees, counter-clockwise.</param>
/// <param name="Sizes">At each stage, from the seed to the full plant.</param>
sealed record PlantPart(Sprite Picture, Vector2 At, Vector2 Root, float Turn, params float[] Sizes)
{
    /// <summary>Those that sit on their lower end.</summary>
    public static Vector2 Foot { get; } = new(0.5f, 0);
    public static Vector2 Middle { get; } = new(0.5f, 0.5f);
}

/// <summary>A kind of plant in its pot.</summary>
/// <param name="Sizes">Of the whole plant at each stage.</param>
/// <param name="Parts">Those that lie behind come first.</param>
sealed record PlantKind(string Name, Slab Pot, float[] Sizes, PlantPart[] Parts);
