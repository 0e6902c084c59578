using System.Numerics;
using System.Text;

namespace Zorvane.Engine;

/// <summary>Displays text. Its layout is updated on access, so sizes and positions are always up to date.</summary>
public partial class TextLabel : Graphic, ILayoutSize
{
    /// <summary>Measures how wide a label's text is without wrapping.</summary>
    static readonly TextLines unwrappedLines = new();

    readonly ShapedText shaped = new();
    readonly TextLines lines = new();
    /// <summary>The glyphs, ready to be drawn.</summary>
    readonly PreparedText prepared = new();
    readonly CharacterMap characterMap = new();
    /// <summary>The characters as changed by <see cref="BeforeDraw"/>.</summary>
    readonly ModifiedCharacters modified = new();

    // What the shaped text, the lines and the character map were last computed from. Null if they are outdated.
    (string Text, Font Font, bool ReadsTags)? shapedInput;
    (float Size, float Width, bool IsBalanced)? linesInput;
    (Area, Align)? characterMapInput;

    CharacterHook? beforeDraw;

    public string Text { get; set => Write(ref field, value ?? "", affectsLayout: true); } = "";
    /// <summary>
    /// Whether tags are interpreted. Turn this off for text that players enter, so that angle brackets are shown as
    /// typed.
    /// </summary>
    public bool ReadsTags { get; set => Write(ref field, value, affectsLayout: true); } = true;
    public Font? Font { get; set => Write(ref field, value, affectsLayout: true); }
    public float Size { get; set => Write(ref field, value, affectsLayout: true); } = 34;
    /// <summary>
    /// Whether lines wrap at the width of the rectangle. Centred text is balanced, so that its lines have similar
    /// lengths.
    /// </summary>
    public bool Wrap { get; set => Write(ref field, value, affectsLayout: true); }
    public Align Align { get; set => Write(ref field, value); } = Align.Center;

    /// <summary>
    /// The colour of letters without a colour tag. Like the outline and underlay colours, it is multiplied by
    /// <see cref="Graphic.Color"/>.
    /// </summary>
    public Color FaceColor { get; set => Write(ref field, value); } = new(1, 1, 1);
    public Color OutlineColor { get; set => Write(ref field, value); } = new(0, 0, 0);
    /// <summary>The colour of the shadow behind the letters. If it is transparent, no shadow is drawn.</summary>
    public Color UnderlayColor { get; set => Write(ref field, value); }
    /// <summary>How far the outline extends beyond the letters.</summary>
    public float OutlineWidth { get; set => Write(ref field, value); }
    public Vector2 UnderlayOffset { get; set => Write(ref field, value); }

    /// <summary>The maximum number of characters to draw. The others are invisible, but still take up space.</summary>
    public int MaxVisibleCharacters { get; set => Write(ref field, value); } = int.MaxValue;

    /// <summary>Called whenever the label is about to be drawn. To trigger it, call <see cref="Redraw"/>.</summary>
    public event CharacterHook? BeforeDraw
    {
        add
        {
            beforeDraw += value;
            MarkForRedraw();
        }
        remove
        {
            beforeDraw -= value;
            MarkForRedraw();
        }
    }

    /// <summary>The number of characters, including spaces and line breaks but excluding tags.</summary>
    public int CharacterCount => GetShapedText().Characters.Length;
    public int LineCount => GetTextLines().Lines.Length;
    public IReadOnlyList<CharacterInfo> Characters => GetCharacterMap().Characters;

    public Vector2 TextSize
    {
        get
        {
            var textLines = GetTextLines();
            return new(textLines.Width, textLines.Height);
        }
    }

    public virtual float Min(Axis axis) => 0;
    public virtual float Flexible(Axis axis) => 0;

    public virtual float Preferred(Axis axis)
    {
        if (axis == Axis.Vertical) return GetTextLines().Height;

        unwrappedLines.Break(GetShapedText(), Size, float.PositiveInfinity);
        return unwrappedLines.Width;
    }

    /// <summary>Returns the URL of the link at a screen pixel, or null if there is none.</summary>
    public string? LinkAt(Vector2 pixel)
    {
        if (!Rectangle.ScreenToLocal(pixel, out var point)) return null;

        var character = GetCharacterMap().At(point.X, point.Y);
        return character < 0 ? null : shaped.StyleAt(character).Link;
    }

    /// <summary>Returns whether this character is part of text that reads from right to left.</summary>
    internal bool ReadsLeftwards(int character) => GetShapedText().ReadsLeftwards(character);

    /// <summary>
    /// Returns the distinct characters of a text that neither the label's font nor any system font supports.
    /// </summary>
    public string MissingCharacters(string text)
    {
        var missing = new StringBuilder();
        foreach (var rune in text.EnumerateRunes().Distinct())
        {
            if (Rune.IsWhiteSpace(rune) || Rune.IsControl(rune)) continue;
            if (!FontOrDefault.Has(rune.Value) && SystemFonts.With(rune.Value) is null) missing.Append(rune);
        }
        return missing.ToString();
    }

    /// <summary>
    /// Redraws the label with its current layout. Call this when a <see cref="BeforeDraw"/> hook has something new to
    /// show.
    /// </summary>
    public void Redraw() => MarkForRedraw();

    /// <summary>Does nothing, because a label draws its glyphs without a mesh.</summary>
    protected override void OnPopulateMesh(MeshBuilder mesh) { }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var label = (TextLabel)source;
        Text = label.Text;
        ReadsTags = label.ReadsTags;
        Font = label.Font;
        Size = label.Size;
        Wrap = label.Wrap;
        Align = label.Align;
        MaxVisibleCharacters = label.MaxVisibleCharacters;
        FaceColor = label.FaceColor;
        OutlineColor = label.OutlineColor;
        UnderlayColor = label.UnderlayColor;
        OutlineWidth = label.OutlineWidth;
        UnderlayOffset = label.UnderlayOffset;
    }

    internal override void AfterDestroyed()
    {
        prepared.Clear();
        base.AfterDestroyed();
    }

    Font FontOrDefault => Font.Alive() ? Font : Font.Default;

    void Write<T>(ref T field, T value, bool affectsLayout = false)
    {
        if (!Replace(ref field, value)) return;

        if (affectsLayout) Layout.Invalidate(Object);
        MarkForRedraw();
    }

    ShapedText GetShapedText()
    {
        var font = FontOrDefault;
        var input = (Text, font, ReadsTags);
        if (input == shapedInput) return shaped;

        shaped.Set(Text, font, ReadsTags);
        shapedInput = input;
        linesInput = null;
        return shaped;
    }

    TextLines GetTextLines()
    {
        var text = GetShapedText();
        var width = Wrap ? Rectangle.Size.X : float.PositiveInfinity;
        var isBalanced = Align.Anchor().X == 0.5f;
        var input = (Size, width, isBalanced);
        if (input == linesInput) return lines;

        lines.Break(text, Size, width, isBalanced);
        prepared.Clear();
        linesInput = input;
        characterMapInput = null;
        return lines;
    }

    CharacterMap GetCharacterMap()
    {
        var textLines = GetTextLines();
        var area = Rectangle.Local;
        var input = (area, Align);
        if (input == characterMapInput) return characterMap;

        characterMap.Fill(shaped, textLines, Size, area, Align);
        characterMapInput = input;
        return characterMap;
    }
}
