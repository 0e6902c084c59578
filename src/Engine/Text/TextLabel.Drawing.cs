using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <content>Draws the shadow, the outline and the letters, in that order.</content>
public partial class TextLabel
{
    static readonly SKPaint layerPaint = new();

    protected internal override void Draw(SKCanvas canvas, in DrawState state)
    {
        if (GetTextLines().Lines.IsEmpty) return;

        var hasHook = beforeDraw is not null;
        prepared.Configure(byCharacter: hasHook, MaxVisibleCharacters);
        if (beforeDraw is not null) modified.ApplyHook(beforeDraw, Characters, shaped, Color);

        // The colours of the letters already include the label's alpha. If a layer applies it to the whole text, it is
        // divided out of the letters. A hook can choose any colours, so they are drawn as they are.
        var labelAlpha = hasHook ? 1 : Color.A;
        var fades = BeginFading(canvas, state.Paint, labelAlpha * state.Alpha);
        var letterAlpha = fades ? 1 / labelAlpha : state.Alpha;
        DrawPasses(canvas, state.Paint, letterAlpha);
        if (fades) canvas.Restore();
    }

    /// <summary>
    /// The area that the text may cover. Null if there is a hook, because a hook can move letters anywhere.
    /// </summary>
    protected override SKRect? DrawingBounds
    {
        get
        {
            if (beforeDraw is not null) return null;
            if (GetTextLines().Lines.IsEmpty) return SKRect.Empty;

            var widestLineAtTop = new TextLine { Width = lines.Width };
            var (left, top) = lines.Corner(widestLineAtTop, Rectangle.Local, Align);
            var bounds = SKRect.Create(left, top, lines.Width, lines.Height);

            // Letters, outlines and shadows can extend beyond the character boxes.
            var margin = new Vector2(Size / 2 + OutlineWidth) + Vector2.Abs(UnderlayOffset);
            bounds.Inflate(margin.X, margin.Y);
            return bounds;
        }
    }

    /// <summary>
    /// Opens a canvas layer that fades everything drawn until the canvas is restored. Returns false if none is needed.
    /// Only outlined text needs it, because its letters overlap.
    /// </summary>
    bool BeginFading(SKCanvas canvas, SKPaint paint, float alpha)
    {
        var needsLayer = OutlineWidth > 0 && alpha is > 0 and < 1;
        if (!needsLayer) return false;

        layerPaint.ColorF = new(0, 0, 0, alpha);
        layerPaint.BlendMode = paint.BlendMode;
        if (DrawingBounds is { } bounds) canvas.SaveLayer(bounds, layerPaint);
        else canvas.SaveLayer(layerPaint);
        return true;
    }

    /// <summary>Draws the shadow, the outline and the face of all letters.</summary>
    void DrawPasses(SKCanvas canvas, SKPaint paint, float alpha)
    {
        if (OutlineWidth > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = OutlineWidth * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }

        if (UnderlayColor.A > 0)
        {
            var fades = BeginFading(canvas, paint, UnderlayColor.A);
            var shadow = fades ? UnderlayColor with { A = 1 } : UnderlayColor;
            DrawPass(canvas, paint, shadow, alpha, UnderlayOffset);
            if (fades) canvas.Restore();
        }

        if (OutlineWidth > 0)
        {
            DrawPass(canvas, paint, OutlineColor, alpha);
            paint.Style = SKPaintStyle.Fill;
            paint.StrokeWidth = 0;
            paint.StrokeJoin = SKStrokeJoin.Miter;
        }

        DrawPass(canvas, paint, FaceColor, alpha, isFace: true);
    }

    /// <summary>Draws all letters once, as shadow, outline or face.</summary>
    void DrawPass(
        SKCanvas canvas, SKPaint paint, Color passColor, float alpha, Vector2 offset = default, bool isFace = false)
    {
        var area = Rectangle.Local;
        var clip = canvas.LocalClipBounds;
        for (var i = 0; i < lines.Lines.Length; i++)
        {
            var line = lines.Lines[i];
            var (left, top) = lines.Corner(line, area, Align);
            var height = line.Bottom - line.Top;
            var margin = height + OutlineWidth + Math.Abs(offset.Y);
            var isClipped = top - margin > clip.Bottom || top + height + margin < clip.Top;
            if (isClipped && !prepared.ByCharacter) continue;   // a hook can move letters into view

            var origin = new SKPoint(left + offset.X, top + line.Baseline - line.Top - offset.Y);
            foreach (var piece in prepared.GetPieces(i, shaped, line, Size))
            {
                var color = GetColor(piece, passColor, isFace);
                paint.ColorF = new(color.R, color.G, color.B, color.A * alpha);
                if (!prepared.ByCharacter)
                {
                    DrawPiece(canvas, paint, piece, origin);
                    continue;
                }

                canvas.Save();
                canvas.Concat(modified.GetTransform(piece.Character, area));
                DrawPiece(canvas, paint, piece, origin);
                canvas.Restore();
            }
        }
    }

    /// <summary>
    /// Returns the colour of a piece in a pass. The label's face colour does not tint colours that are set by tags.
    /// </summary>
    Color GetColor(in TextPiece piece, Color passColor, bool isFace)
    {
        var ownColor = prepared.ByCharacter ? modified.ColorOf(piece.Character) : piece.Style.GetColor(Color);
        var isTinted = !isFace || piece.Style.Color is null;
        return ownColor * (isTinted ? passColor : Color.White with { A = passColor.A });
    }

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
