namespace Rotate;

/// <summary>Quarter turns counter-clockwise.</summary>
public enum Rotation { Rotate0, Rotate90, Rotate180, Rotate270 }

/// <summary>Conversions and steps of quarter turns.</summary>
public static class RotationUtils
{
    public static IReadOnlyList<Rotation> AllRotations { get; } =
        [Rotation.Rotate0, Rotation.Rotate90, Rotation.Rotate180, Rotation.Rotate270];

    /// <summary>Only exact quarter turns count; every other angle is no turn.</summary>
    public static Rotation GetRotation(float angle) => angle switch
    {
        90 => Rotation.Rotate90,
        180 => Rotation.Rotate180,
        270 => Rotation.Rotate270,
        _ => Rotation.Rotate0,
    };

    public static short ToAngle(Rotation rotation) =>
        rotation is >= Rotation.Rotate90 and <= Rotation.Rotate270 ? (short)(90 * (int)rotation) : (short)0;

    /// <summary>One quarter turn clockwise.</summary>
    public static Rotation GetNextRotation(Rotation rotation) => rotation switch
    {
        Rotation.Rotate0 => Rotation.Rotate270,
        Rotation.Rotate90 => Rotation.Rotate0,
        Rotation.Rotate180 => Rotation.Rotate90,
        Rotation.Rotate270 => Rotation.Rotate180,
        _ => throw new ArgumentOutOfRangeException(nameof(rotation), rotation, "No such rotation"),
    };
}
