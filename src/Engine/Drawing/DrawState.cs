using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>The state a graphic needs to draw itself.</summary>
/// <param name="Alpha">The combined alpha of the enclosing canvas groups, unless a layer applies it. Multiply colours by it.</param>
/// <param name="Scale">Pixels per canvas unit at the graphic's current scale.</param>
/// <param name="Paint">
/// An antialiased paint shared by all graphics, preconfigured with the normal blend mode and the colour filter of the graphic's material.
/// Set its colour, and restore any other property that you change.
/// </param>
public readonly record struct DrawState(float Alpha, float Scale, SKPaint Paint);
