namespace Zorvane.Engine;

/// <summary>The effect that a <see cref="Material"/> applies to a graphic.</summary>
public enum Effect
{
    /// <summary>Multiplies the image by the graphic's colour.</summary>
    Tint,
    /// <summary>
    /// Recolours the image by brightness: white becomes "_Color", black becomes "_Shade", and everything else blends
    /// between them.
    /// </summary>
    Grey,
    /// <summary>Shows the image only from its bottom edge up to "_Threshold" (0 to 1).</summary>
    Threshold,
    /// <summary>
    /// Draws a ring inside a shape. The image must be a distance field of the shape, brightest at its centre.
    /// "_Adjustment" holds the ring's width (x), strength (w) and position (z), from the centre (0) to the edge (1).
    /// "_ScaleFactor" scales the image about its centre.
    /// </summary>
    Ripple,
    /// <summary>
    /// Tints the image with "_Color" from the left up to "_Fill" (0 to 1), blending into "_TipColor" at the tip. The
    /// rest is transparent.
    /// </summary>
    LineFill,
}
