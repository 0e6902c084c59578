using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Shows a text. All that it tells about the text is right as soon as it is read.</summary>
public class TextLabel : Graphic, ILayoutSize
{
    static readonly TextLines unwrapped = new();
    static readonly SKPaint together = new();

    readonly ShapedText shaped = new();
    readonly TextLines lines = new();
    readonly TextPicture picture = new();
    readonly CharacterMap map = new();
    readonly MovedCharacters moved = new();
    (float Size, float Width)? broken;
    (Area, Align)? mapped;
    bool isShaped;

    enum Change { Look, Glyphs, Lines, Text }

    public string Text { get; set => Write(ref field, value ?? "", Change.Text); } = "";
    /// <summary>Off for what people type: then angle brackets are never tags.</summary>
    public bool ReadsTags { get; set => Write(ref field, value, Change.Text); } = true;
    public Font? Font { get; set => Write(ref field, value, Change.Text); }
    public float Size { get; set => Write(ref field, value, Change.Lines); } = 34;
    public bool Wrap { get; set => Write(ref field, value, Change.Lines); }
    public Align Align { get; set => Write(ref field, value, Change.Look); } = Align.Center;

    /// <summary>The colour of the letters. Like the other two it is multiplied by <see cref="Graphic.Color"/>.</summary>
    public Color FaceColor { get; set => Write(ref field, value, Change.Look); } = new(1, 1, 1);
    public Color OutlineColor { get; set => Write(ref field, value, Change.Look); } = new(0, 0, 0);
    /// <summary>The colour of a copy below the letters; there is none while it is transparent.</summary>
    public Color UnderlayColor { get; set => Write(ref field, value, Change.Look); }
    /// <summary>How far the outline reaches beyond the letters.</summary>
    public float OutlineWidth { get; set => Write(ref field, value, Change.Look); }
    public Vector2 UnderlayOffset { get; set => Write(ref field, value, Change.Look); }

    /// <summary>Characters from this one on take their room but are not drawn.</summary>
    public int MaxVisibleCharacters { get; set => Write(ref field, value, Change.Glyphs); } = int.MaxValue;

    /// <summary>Runs each time before the label is drawn. Ask for that with <see cref="Redraw"/>.</summary>
    public event CharacterHook? BeforeDraw;

    /// <summary>The characters without the tags, blanks and line ends included.</summary>
    public int CharacterCount => Shaped().Characters.Length;
    public int LineCount => Lines().Lines.Length;
    public Vector2 TextSize => Lines() is var text ? new(text.Width, text.Height) : default;
    public IReadOnlyList<CharacterInfo> Characters => Map().Characters;

    public virtual float Min(Axis axis) => 0;
    public virtual float Flexible(Axis axis) => 0;
    public virtual float Preferred(Axis axis)
    {
        if (axis == Axis.Vertical) return Lines().Height;
        unwrapped.Break(Shaped(), Size, float.PositiveInfinity);
        return unwrapped.Width;
    }

    /// <summary>The address of the link at a point of the screen.</summary>
    public string? LinkAt(Vector2 pixel, Camera? camera)
    {
        if (!Rectangle.ScreenToLocal(pixel, camera, out var point)) return null;
        var character = Map().At(point.X, point.Y);
        return character < 0 ? null : shaped.StyleAt(character).Link;
    }

    /// <summary>Whether the character after this one stands to its left.</summary>
    internal bool ReadsLeftwards(int character) => Shaped().ReadsLeftwards(character);

    /// <summary>Those characters of a text that neither the label's font nor the system's fonts can show, each once.</summary>
    public string MissingCharacters(string text)
    {
        var missing = new StringBuilder();
        foreach (var rune in text.EnumerateRunes().Distinct())
            if (!Rune.IsWhiteSpace(rune) && !Rune.IsControl(rune) && !OwnFont.Has(rune.Value) && SystemFonts.With(rune.Value) is null) missing.Append(rune);
        return missing.ToString();
    }

    /// <summary>Draws the label again as it is laid out, for a <see cref="BeforeDraw"/> that has something new to show.</summary>
    public void Redraw() => LookChanged();

    protected internal override void Draw(SKCanvas canvas, in DrawState state)
    {
        if (Lines().Lines.IsEmpty) return;
        if (picture.ByCharacter != BeforeDraw is not null) picture.Clear(byCharacter: BeforeDraw is not null);
        if (BeforeDraw is not null) moved.Ask(BeforeDraw, Characters, shaped, Color);
        var (paint, alpha) = (state.Paint, state.Alpha);
        // Letters in outlines fade as one picture, or the outlines would shine through.
        var fades = OutlineWidth > 0 && Color.A * alpha is > 0 and < 1 && !picture.ByCharacter;
        if (fades)
        {
            together.ColorF = new(0, 0, 0, Color.A * alpha);
            together.BlendMode = paint.BlendMode;
            canvas.SaveLayer(Reach(), together);
            alpha = 1 / Color.A;
        }
        if (OutlineWidth > 0) (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, OutlineWidth * 2, SKStrokeJoin.Round);
        if (UnderlayColor.A > 0) DrawLayer(canvas, paint, UnderlayColor, alpha, UnderlayOffset);
        if (OutlineWidth > 0)
        {
            DrawLayer(canvas, paint, OutlineColor, alpha, default);
            (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.Fill, 0, SKStrokeJoin.Miter);
        }
        DrawLayer(canvas, paint, FaceColor, alpha, default, isFace: true);
        if (fades) canvas.Restore();
    }

    /// <summary>There is none: glyphs are drawn as they are.</summary>
    protected override void OnPopulateMesh(MeshBuilder mesh) { }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var label = (TextLabel)source;
        (Text, ReadsTags, Font, Size) = (label.Text, label.ReadsTags, label.Font, label.Size);
        (Wrap, Align, MaxVisibleCharacters) = (label.Wrap, label.Align, label.MaxVisibleCharacters);
        (FaceColor, OutlineColor, UnderlayColor) = (label.FaceColor, label.OutlineColor, label.UnderlayColor);
        (OutlineWidth, UnderlayOffset) = (label.OutlineWidth, label.UnderlayOffset);
    }

    protected internal override void OnDestroyed()
    {
        picture.Clear(byCharacter: false);
        base.OnDestroyed();
    }

    Font OwnFont => Font.Alive() ? Font : Font.Default;

    void Write<T>(ref T field, T value, Change change)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (change == Change.Text) isShaped = false;
        if (change == Change.Glyphs) picture.Clear(picture.ByCharacter);
        if (change is Change.Text or Change.Lines) Layout.Invalidate(Object);
        LookChanged();
    }

    ShapedText Shaped()
    {
        if (isShaped) return shaped;
        shaped.Set(Text, OwnFont, ReadsTags);
        isShaped = true;
        broken = null;
        return shaped;
    }

    TextLines Lines()
    {
        var text = Shaped();
        var wanted = (Size, Width: Wrap ? Rectangle.Size.X : float.PositiveInfinity);
        if (wanted == broken) return lines;
        lines.Break(text, Size, wanted.Width);
        picture.Clear(picture.ByCharacter);
        broken = wanted;
        mapped = null;
        return lines;
    }

    CharacterMap Map()
    {
        var text = Lines();
        var wanted = (Rectangle.Local, Align);
        if (wanted == mapped) return map;
        map.Fill(shaped, text, Size, wanted.Local, Align);
        mapped = wanted;
        return map;
    }

    /// <summary>All that the drawn text can cover.</summary>
    SKRect Reach()
    {
        var (left, top) = lines.Corner(new() { Width = lines.Width }, Rectangle.Local, Align);
        var reach = SKRect.Create(left, top, lines.Width, lines.Height);
        var margin = Size / 2 + OutlineWidth;
        reach.Inflate(margin + Math.Abs(UnderlayOffset.X), margin + Math.Abs(UnderlayOffset.Y));
        return reach;
    }

    void DrawLayer(SKCanvas canvas, SKPaint paint, Color layer, float alpha, Vector2 offset, bool isFace = false)
    {
        var area = Rectangle.Local;
        var clip = canvas.LocalClipBounds;
        for (var i = 0; i < lines.Lines.Length; i++)
        {
            var line = lines.Lines[i];
            var (left, top) = lines.Corner(line, area, Align);
            var reach = line.Bottom - line.Top + OutlineWidth + Math.Abs(offset.Y);
            if (!picture.ByCharacter && (top - reach > clip.Bottom || top + reach * 2 < clip.Top)) continue;
            var origin = new SKPoint(left + offset.X, top + line.Baseline - line.Top - offset.Y);
            foreach (var piece in picture.Line(i, shaped, line, Size, MaxVisibleCharacters))
            {
                var color = picture.ByCharacter ? moved.ColorOf(piece.Character) : piece.Style.Over(Color);
                // A tag names the colour that its letters have, whatever colour the others have.
                var tint = isFace && piece.Style.Color is not null ? Color.White with { A = layer.A } : layer;
                paint.ColorF = new(color.R * tint.R, color.G * tint.G, color.B * tint.B, color.A * tint.A * alpha);
                if (picture.ByCharacter)
                {
                    canvas.Save();
                    canvas.Concat(moved.MoveOf(piece.Character, area));
                }
                DrawPiece(canvas, paint, piece, origin);
                if (picture.ByCharacter) canvas.Restore();
            }
        }
    }

    /// <summary>Draws the glyphs, and the line that tells a link from other coloured text.</summary>
    void DrawPiece(SKCanvas canvas, SKPaint paint, in TextPiece piece, SKPoint origin)
    {
        canvas.DrawText(piece.Glyphs, origin.X, origin.Y, paint);
        if (piece.Style.Link is null) return;
        var font = shaped.Font;
        canvas.DrawRect(origin.X + piece.Left, origin.Y + font.UnderlineOffset * Size, piece.Right - piece.Left, font.UnderlineThickness * Size, paint);
    }
}
