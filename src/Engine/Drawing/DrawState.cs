using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>The state a graphic needs to draw itself.</summary>
/// <param name="Alpha">The alpha that colours must be multiplied by to fade with the canvas groups.</param>
/// <param name="Scale">Pixels per canvas unit at the graphic's current scale, measured vertically.</param>
/// <param name="Paint">
/// A shared antialiased paint, preconfigured with the normal blend mode and the colour filter of the graphic's
/// material. Set its colour, and restore any other property that you change.
/// </param>
public readonly record struct DrawState(float Alpha, float Scale, SKPaint Paint);
