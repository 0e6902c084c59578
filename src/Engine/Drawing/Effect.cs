namespace Zorvane.Engine;

/// <summary>What a <see cref="Material"/> does to a picture.</summary>
public enum Effect
{
    /// <summary>Multiplies the picture by the graphic's colour.</summary>
    Tint,
    /// <summary>Takes the colour out: white becomes "_Color", black becomes "_Shade", everything else what lies between.</summary>
    Grey,
    /// <summary>Fills the picture from below up to "_Threshold", from 0 to 1.</summary>
    Threshold,
    /// <summary>
    /// A ring that runs outwards over a distance field, which is brightest in the middle of its shape. "_Adjustment" holds the ring's width
    /// (x), its place (z) and its strength (w); "_ScaleFactor" scales the picture about its centre.
    /// </summary>
    Ripple,
    /// <summary>Shows "_Color" up to "_Fill" along the picture's width, "_TipColor" at the edge and nothing beyond.</summary>
    LineFill,
    /// <summary>Shows "_Picture" at the second texture coordinates, cut by the shape of the graphic's own picture.</summary>
    PicturePart,
}
