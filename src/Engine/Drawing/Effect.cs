namespace Zorvane.Engine;

/// <summary>The effect that a <see cref="Material"/> applies to an image.</summary>
public enum Effect
{
    /// <summary>Multiplies the image by the graphic's colour.</summary>
    Tint,
    /// <summary>
    /// Replaces the image's colours by their brightness: white becomes "_Color", black becomes "_Shade", the rest lies in between.
    /// </summary>
    Grey,
    /// <summary>Shows the image from the bottom up to "_Threshold", from 0 to 1.</summary>
    Threshold,
    /// <summary>
    /// A ring that expands over a distance field, which is brightest in the centre of its shape. "_Adjustment" holds the ring's width (x),
    /// position (z) and strength (w); "_ScaleFactor" scales the image about its centre.
    /// </summary>
    Ripple,
    /// <summary>
    /// Shows "_Color" up to "_Fill" along the image's width, blends into "_TipColor" at the tip and is transparent beyond.
    /// </summary>
    LineFill,
    /// <summary>Shows "_Picture" at the second texture coordinates, masked by the alpha of the graphic's own image.</summary>
    PicturePart,
}
