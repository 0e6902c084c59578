using System.Globalization;

namespace Zorvane.Engine;

/// <summary>
/// Formatting that is set by tags and overrides the formatting of the label. Cell is a fixed width for each character,
/// in em.
/// </summary>
readonly record struct TextStyle(Font? Font, float? Size, Color? Color, float? Cell, string? Link)
{
    /// <summary>
    /// Returns the size from the tag, or the label's size if there is none. Tags may come from external texts, so the
    /// size is limited to twice the label's size.
    /// </summary>
    public float SizeIn(float label) => Size is { } own ? Math.Min(own, 2 * label) : label;

    /// <summary>
    /// Returns the colour from the tag with the label's alpha applied, or the label's colour if there is none.
    /// </summary>
    public Color GetColor(Color label) => Color is { } own ? own with { A = own.A * label.A } : label;

    /// <summary>Returns whether glyphs of both styles can be drawn together.</summary>
    public bool CanBeDrawnWith(in TextStyle other) => Color == other.Color && Link == other.Link;
}

/// <summary>
/// A style and the index of the first character it applies to. The span ends where the next one starts.
/// </summary>
readonly record struct StyledSpan(int Start, TextStyle Style);

/// <summary>
/// Parses the tags in a text: mspace, size, color, font and link, written like &lt;size=0&gt; and closed like
/// &lt;/size&gt;. Anything else in angle brackets is plain text.
/// </summary>
static class Markup
{
    static readonly string[] names = ["mspace", "size", "color", "font", "link"];
    static readonly List<(string Name, TextStyle Before)> openTags = [];

    /// <summary>
    /// Strips the tags from a text, and fills the lists with the remaining characters and their styles.
    /// </summary>
    public static void Read(string text, List<char> characters, List<StyledSpan> spans, bool readsTags = true)
    {
        characters.Clear();
        spans.Clear();
        spans.Add(default);
        openTags.Clear();

        var style = default(TextStyle);
        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            var tagLength = readsTags && letter == '<' ? ReadTag(text.AsSpan(i), ref style) : 0;
            if (tagLength > 0)
            {
                i += tagLength - 1;
                var isPreviousSpanEmpty = spans[^1].Start == characters.Count;
                if (isPreviousSpanEmpty) spans.RemoveAt(spans.Count - 1);
                spans.Add(new(characters.Count, style));
                continue;
            }

            if (letter == '\n' || !char.IsControl(letter)) characters.Add(letter);
            else if (letter != '\r') characters.Add(' ');
        }
    }

    /// <summary>
    /// Applies the tag at the start of the text and returns its length, or 0 if there is no valid tag.
    /// </summary>
    static int ReadTag(ReadOnlySpan<char> text, ref TextStyle style)
    {
        if (text.StartsWith("</")) return ReadClosingTag(text, ref style);

        if (FindName(text[1..], end: '=') is not { } name) return 0;
        var end = text.IndexOf('>');
        if (end < 0) return 0;

        var value = text[(name.Length + 2)..end].Trim('"');
        if (ApplyTag(style, name, value) is not { } newStyle) return 0;

        openTags.Add((name, style));
        style = newStyle;
        return end + 1;
    }

    static int ReadClosingTag(ReadOnlySpan<char> text, ref TextStyle style)
    {
        if (FindName(text[2..], end: '>') is not { } name) return 0;

        var index = openTags.Count - 1;
        while (index >= 0 && openTags[index].Name != name) index--;
        if (index >= 0)
        {
            style = CloseTag(style, name, openTags[index].Before);
            openTags.RemoveAt(index);
        }
        return name.Length + 3;
    }

    /// <summary>
    /// Returns the tag name at the start of the text, or null if there is none that is followed by this character.
    /// </summary>
    static string? FindName(ReadOnlySpan<char> text, char end)
    {
        foreach (var name in names)
        {
            if (text.StartsWith(name) && text.Length > name.Length && text[name.Length] == end) return name;
        }
        return null;
    }

    static TextStyle? ApplyTag(TextStyle style, string name, ReadOnlySpan<char> value) => name switch
    {
        "mspace" when value is [.. var em, 'e', 'm'] && IsNumber(em, out var width) => style with { Cell = width },
        "size" when IsNumber(value, out var size) => style with { Size = size },
        "color" when IsColor(value, out var color) => style with { Color = color },
        "font" when value.Length > 0 => style with { Font = Resources.Load<Font>(value.ToString()) ?? style.Font },
        "link" when value.Length > 0 => style with { Link = value.ToString() },
        _ => null,
    };

    /// <summary>Undoes what a tag has changed. Other tags that are still open keep their effect.</summary>
    static TextStyle CloseTag(TextStyle style, string name, in TextStyle before) => name switch
    {
        "mspace" => style with { Cell = null },
        "size" => style with { Size = before.Size },
        "color" => style with { Color = before.Color },
        "font" => style with { Font = before.Font },
        _ => style with { Link = before.Link },
    };

    static bool IsNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);

    static bool IsColor(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text is not ['#', .. var digits] || digits.Length is not (6 or 8)) return false;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var value)) return false;
        if (digits.Length == 6) value = value << 8 | 0xFF;

        var red = (value >> 24) / 255f;
        var green = (value >> 16 & 0xFF) / 255f;
        var blue = (value >> 8 & 0xFF) / 255f;
        var alpha = (value & 0xFF) / 255f;
        color = new(red, green, blue, alpha);
        return true;
    }
}
