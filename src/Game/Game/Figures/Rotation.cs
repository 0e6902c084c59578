namespace Rotate;

/// <summary>A rotation in counter-clockwise quarter turns.</summary>
public enum Rotation { Rotate0, Rotate90, Rotate180, Rotate270 }

/// <summary>Converts between rotations and angles, and cycles through the rotations.</summary>
public static class RotationUtils
{
    public static IReadOnlyList<Rotation> AllRotations { get; } =
        [Rotation.Rotate0, Rotation.Rotate90, Rotation.Rotate180, Rotation.Rotate270];

    /// <summary>
    /// Converts an angle in degrees to a rotation. Any angle other than 90, 180 or 270 is treated as no rotation.
    /// </summary>
    public static Rotation GetRotation(float angle) => angle switch
    {
        90 => Rotation.Rotate90,
        180 => Rotation.Rotate180,
        270 => Rotation.Rotate270,
        _ => Rotation.Rotate0,
    };

    public static short ToAngle(Rotation rotation) => rotation switch
    {
        Rotation.Rotate90 => 90,
        Rotation.Rotate180 => 180,
        Rotation.Rotate270 => 270,
        _ => 0,
    };

    /// <summary>Returns the rotation after another quarter turn clockwise.</summary>
    public static Rotation GetNextRotation(Rotation rotation) => rotation switch
    {
        Rotation.Rotate0 => Rotation.Rotate270,
        Rotation.Rotate90 => Rotation.Rotate0,
        Rotation.Rotate180 => Rotation.Rotate90,
        Rotation.Rotate270 => Rotation.Rotate180,
        _ => throw new ArgumentOutOfRangeException(nameof(rotation), rotation, "Unknown rotation"),
    };
}
