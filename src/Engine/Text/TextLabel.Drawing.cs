using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <content>Draws the shadow, the outline and the letters, in that order.</content>
public partial class TextLabel
{
    const int AllCharacters = -1;

    static readonly SKPaint layerPaint = new();

    protected internal override void Draw(SKCanvas canvas, in DrawState state)
    {
        if (Lines().Lines.IsEmpty) return;

        var hasHook = beforeDraw is not null;
        if (prepared.ByCharacter != hasHook) prepared.Clear(byCharacter: hasHook);
        if (beforeDraw is null)
        {
            DrawFading(canvas, state, Color.A, AllCharacters);
            return;
        }

        modified.ApplyHook(beforeDraw, Characters, shaped, Color);
        DrawLayers(canvas, state.Paint, state.Alpha, AllCharacters);
        for (var i = 0; i < Characters.Count; i++)
        {
            var opacity = modified.ColorOf(i).A;
            if (IsFading(opacity * state.Alpha)) DrawFading(canvas, state, opacity, i);
        }
    }

    /// <summary>How far letters, outlines and shadows can extend beyond the character boxes.</summary>
    Vector2 Margin => new Vector2(Size / 2 + OutlineWidth) + Vector2.Abs(UnderlayOffset);

    /// <summary>
    /// The area that the text may cover. Null if there is a hook, because a hook can move letters anywhere.
    /// </summary>
    protected override SKRect? DrawingBounds => beforeDraw is null ? GetTextBounds() : null;

    /// <summary>Returns the area that the text may cover if no hook moves its letters.</summary>
    SKRect GetTextBounds()
    {
        if (Lines().Lines.IsEmpty) return SKRect.Empty;

        var (left, top) = lines.Corner(new() { Width = lines.Width }, Rectangle.Local, Align);
        var reach = SKRect.Create(left, top, lines.Width, lines.Height);
        reach.Inflate(Margin.X, Margin.Y);
        return reach;
    }

    /// <summary>
    /// Returns whether text with this alpha must be drawn into a layer and faded as a single image. Outlined letters
    /// need this, because they overlap.
    /// </summary>
    bool IsFading(float alpha) => OutlineWidth > 0 && alpha is > 0 and < 1;

    /// <summary>
    /// Opens a layer that fades everything drawn until the canvas is restored. Returns false if none is needed.
    /// </summary>
    bool BeginFading(SKCanvas canvas, SKPaint paint, float alpha, int character)
    {
        if (!IsFading(alpha)) return false;

        layerPaint.ColorF = new(0, 0, 0, alpha);
        layerPaint.BlendMode = paint.BlendMode;
        var bounds = character == AllCharacters
            ? GetTextBounds()
            : modified.GetBounds(character, Rectangle.Local, Margin);
        canvas.SaveLayer(bounds, layerPaint);
        return true;
    }

    void DrawFading(SKCanvas canvas, in DrawState state, float opacity, int character)
    {
        var fades = BeginFading(canvas, state.Paint, opacity * state.Alpha, character);
        DrawLayers(canvas, state.Paint, fades ? 1 / opacity : state.Alpha, character);
        if (fades) canvas.Restore();
    }

    /// <summary>
    /// Draws the shadow, outline and face of one character or of all characters. In the latter case, characters that
    /// need a layer of their own are left out, because each of them is drawn separately.
    /// </summary>
    void DrawLayers(SKCanvas canvas, SKPaint paint, float alpha, int character)
    {
        if (OutlineWidth > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = OutlineWidth * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }

        if (UnderlayColor.A > 0)
        {
            var fades = BeginFading(canvas, paint, UnderlayColor.A, character);
            var shadow = fades ? UnderlayColor with { A = 1 } : UnderlayColor;
            DrawLayer(canvas, paint, shadow, alpha, UnderlayOffset, character);
            if (fades) canvas.Restore();
        }

        if (OutlineWidth > 0)
        {
            DrawLayer(canvas, paint, OutlineColor, alpha, default, character);
            paint.Style = SKPaintStyle.Fill;
            paint.StrokeWidth = 0;
            paint.StrokeJoin = SKStrokeJoin.Miter;
        }

        DrawLayer(canvas, paint, FaceColor, alpha, default, character, isFace: true);
    }

    void DrawLayer(
        SKCanvas canvas, SKPaint paint, Color layer, float alpha, Vector2 offset, int character, bool isFace = false)
    {
        var area = Rectangle.Local;
        var clip = canvas.LocalClipBounds;
        for (var i = 0; i < lines.Lines.Length; i++)
        {
            var line = lines.Lines[i];
            var (left, top) = lines.Corner(line, area, Align);
            var reach = line.Bottom - line.Top + OutlineWidth + Math.Abs(offset.Y);
            var isClipped = top - reach > clip.Bottom || top + reach * 2 < clip.Top;
            if (isClipped && !prepared.ByCharacter) continue;

            var origin = new SKPoint(left + offset.X, top + line.Baseline - line.Top - offset.Y);
            foreach (var piece in prepared.Line(i, shaped, line, Size, MaxVisibleCharacters))
            {
                var color = prepared.ByCharacter ? modified.ColorOf(piece.Character) : piece.Style.GetColor(Color);
                if (prepared.ByCharacter && !IsDrawnWith(character, piece, color.A * alpha)) continue;

                // Colours set by tags are not tinted by the label's face colour.
                var keepsOwnColor = isFace && piece.Style.Color is not null;
                var drawn = color * (keepsOwnColor ? Color.White with { A = layer.A } : layer);
                paint.ColorF = new(drawn.R, drawn.G, drawn.B, drawn.A * alpha);

                if (prepared.ByCharacter)
                {
                    canvas.Save();
                    canvas.Concat(modified.GetTransform(piece.Character, area));
                }
                DrawPiece(canvas, paint, piece, origin);
                if (prepared.ByCharacter) canvas.Restore();
            }
        }
    }

    /// <summary>
    /// Returns whether a piece is drawn now, either because it belongs to the given character, or because all
    /// characters are drawn and this one needs no layer of its own.
    /// </summary>
    bool IsDrawnWith(int character, in TextPiece piece, float alpha) =>
        character == AllCharacters ? !IsFading(alpha) : piece.Character == character;

    /// <summary>Draws the glyphs. Links are underlined to distinguish them from other coloured text.</summary>
    void DrawPiece(SKCanvas canvas, SKPaint paint, in TextPiece piece, SKPoint origin)
    {
        canvas.DrawText(piece.Glyphs, origin.X, origin.Y, paint);
        if (piece.Style.Link is null) return;

        var below = shaped.Font.UnderlineOffset * Size;
        var thickness = shaped.Font.UnderlineThickness * Size;
        canvas.DrawRect(origin.X + piece.Left, origin.Y + below, piece.Right - piece.Left, thickness, paint);
    }
}
