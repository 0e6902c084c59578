using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Shows a text. All that it tells about the text is right as soon as it is read.</summary>
public class TextLabel : Graphic, ILayoutSize
{
    static readonly TextLines unwrapped = new();

    readonly ShapedText shaped = new();
    readonly TextLines lines = new();
    readonly TextPicture picture = new();
    readonly CharacterMap map = new();
    CharacterQuad[] quads = [];
    (float Size, float Width)? broken;
    (Area, Align)? mapped;
    bool isShaped;

    enum Change { Look, Glyphs, Lines, Text }

    public string Text { get; set => Write(ref field, value ?? "", Change.Text); } = "";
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

    /// <summary>Those characters of a text that neither the label's font nor the system's fonts can show, each once.</summary>
    public string MissingCharacters(string text)
    {
        var missing = new StringBuilder();
        foreach (var rune in text.EnumerateRunes().Distinct())
            if (!Rune.IsWhiteSpace(rune) && !Rune.IsControl(rune) && !OwnFont.Has(rune.Value) && SystemFonts.With(rune.Value) is null) missing.Append(rune);
        return missing.ToString();
    }

    /// <summary>Draws the label again as it is laid out, for a <see cref="BeforeDraw"/> that has something new to show.</summary>
    public void Redraw() => SetVerticesDirty();

    protected internal override void Draw(SKCanvas canvas, in DrawState state)
    {
        if (Lines().Lines.IsEmpty) return;
        PrepareCharacters();
        var paint = state.Paint;
        if (OutlineWidth > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = OutlineWidth * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }
        if (UnderlayColor.A > 0) DrawLayer(canvas, paint, UnderlayColor, state.Alpha, UnderlayOffset);
        if (OutlineWidth > 0)
        {
            DrawLayer(canvas, paint, OutlineColor, state.Alpha, default);
            paint.Style = SKPaintStyle.Fill;
        }
        DrawLayer(canvas, paint, FaceColor, state.Alpha, default);
    }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var label = (TextLabel)source;
        (Text, Font, Size, Wrap, Align, MaxVisibleCharacters) = (label.Text, label.Font, label.Size, label.Wrap, label.Align, label.MaxVisibleCharacters);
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
        SetVerticesDirty();
    }

    ShapedText Shaped()
    {
        if (isShaped) return shaped;
        shaped.Set(Text, OwnFont);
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

    /// <summary>Lets the hook have its way with the characters, if there is one.</summary>
    void PrepareCharacters()
    {
        var byCharacter = BeforeDraw != null;
        if (picture.ByCharacter != byCharacter) picture.Clear(byCharacter);
        if (BeforeDraw is null) return;
        var characters = Characters;
        if (quads.Length < characters.Count) quads = new CharacterQuad[characters.Count];
        for (var i = 0; i < characters.Count; i++)
            quads[i] = new() { Corners = characters[i].Corners, Color = ColorOf(shaped.StyleAt(i)) };
        BeforeDraw(quads.AsSpan(0, characters.Count));
    }

    void DrawLayer(SKCanvas canvas, SKPaint paint, Color layer, float alpha, Vector2 offset)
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
                var color = picture.ByCharacter ? quads[piece.Character].Color : ColorOf(piece.Style);
                paint.ColorF = new(color.R * layer.R, color.G * layer.G, color.B * layer.B, color.A * layer.A * alpha);
                if (picture.ByCharacter) DrawMoved(canvas, paint, piece, origin, area);
                else canvas.DrawText(piece.Glyphs, origin.X, origin.Y, paint);
            }
        }
    }

    /// <summary>Draws a character into the corners that the hook gave it.</summary>
    void DrawMoved(SKCanvas canvas, SKPaint paint, in TextPiece piece, SKPoint origin, Area area)
    {
        var from = map.Characters[piece.Character].Corners;
        var to = quads[piece.Character].Corners;
        if (from == to)
        {
            canvas.DrawText(piece.Glyphs, origin.X, origin.Y, paint);
            return;
        }
        var size = from.TopRight - from.BottomLeft;
        if (size.X <= 0 || size.Y <= 0) return;
        var right = (to.BottomRight - to.BottomLeft) / size.X;
        var up = (to.TopLeft - to.BottomLeft) / size.Y;
        // Both in the canvas's terms: from the upper left corner, y down.
        var start = new Vector2(from.BottomLeft.X - area.X, area.Y + area.Height - from.BottomLeft.Y);
        var end = new Vector2(to.BottomLeft.X - area.X, area.Y + area.Height - to.BottomLeft.Y);
        var matrix = new SKMatrix(right.X, -up.X, 0, -right.Y, up.Y, 0, 0, 0, 1);
        matrix.TransX = end.X - matrix.ScaleX * start.X - matrix.SkewX * start.Y;
        matrix.TransY = end.Y - matrix.SkewY * start.X - matrix.ScaleY * start.Y;
        canvas.Save();
        canvas.Concat(in matrix);
        canvas.DrawText(piece.Glyphs, origin.X, origin.Y, paint);
        canvas.Restore();
    }

    /// <summary>A colour tag replaces the label's colour but fades with it.</summary>
    Color ColorOf(in TextStyle style) => style.Color is { } own ? own with { A = own.A * Color.A } : Color;
}
