using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>What a graphic needs to know while it draws itself.</summary>
/// <param name="Alpha">The product of all canvas groups above; multiply colours by it.</param>
/// <param name="Scale">Pixels per canvas unit, as it is on the screen right now.</param>
/// <param name="Paint">
/// Shared by all graphics, smooth, with the blending and colour filter of the graphic's material. Set its colour; put back whatever else
/// you change.
/// </param>
public readonly record struct DrawState(float Alpha, float Scale, SKPaint Paint);
