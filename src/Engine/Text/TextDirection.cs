using System.Buffers;
using System.Globalization;

namespace Zorvane.Engine;

/// <summary>
/// Determines which characters read from right to left, by a simplified form of the Unicode rules. Numbers and
/// left-to-right words within a right-to-left line keep their own direction.
/// </summary>
static class TextDirection
{
    /// <summary>What a character is. The kinds of letters come first, see <see cref="IsLetter"/>.</summary>
    enum Kind : byte
    {
        Left, Right, ArabicLetter,
        Number, ArabicNumber, NumberSign, NumberUnit, NumberSeparator,
        Mark, Neutral,
    }

    /// <summary>
    /// Characters that may read from right to left. A text without any of them reads from left to right throughout.
    /// </summary>
    static readonly SearchValues<char> rightToLeftCharacters =
        SearchValues.Create([.. Between('\u0590', '\u08FF'), '\u200F', .. Between('\uFB1D', '\uFEFC')]);

    /// <summary>
    /// Determines the embedding level of each character. Odd levels read from right to left; higher levels are nested
    /// in lower ones.
    /// </summary>
    public static void FindLevels(ReadOnlySpan<char> text, Span<byte> levels)
    {
        levels.Clear();
        if (!text.ContainsAny(rightToLeftCharacters)) return;

        while (!text.IsEmpty)
        {
            var lineBreak = text.IndexOf('\n');
            var length = lineBreak < 0 ? text.Length : lineBreak + 1;
            FindParagraphLevels(text[..length], levels);
            text = text[length..];
            levels = levels[length..];
        }
    }

    /// <summary>
    /// Returns whether a paragraph reads from right to left, which is determined by its first letter or direction mark.
    /// </summary>
    public static bool IsRightToLeft(ReadOnlySpan<char> paragraph)
    {
        foreach (var letter in paragraph)
        {
            if (letter == '\n') break;

            var kind = KindOf(letter);
            if (IsLetter(kind)) return kind != Kind.Left;
        }
        return false;
    }

    static void FindParagraphLevels(ReadOnlySpan<char> text, Span<byte> levels)
    {
        var kinds = new Kind[text.Length];
        for (var i = 0; i < text.Length; i++) kinds[i] = KindOf(text[i]);

        var isRightToLeft = IsRightToLeft(text);
        var paragraphKind = isRightToLeft ? Kind.Right : Kind.Left;
        ResolveMarks(kinds, paragraphKind);
        ResolveSeparators(kinds);
        ResolveUnits(kinds);
        ResolveLetters(kinds, paragraphKind);
        ResolveBrackets(text, kinds, paragraphKind);
        ResolveNeutrals(kinds, paragraphKind);

        for (var i = 0; i < kinds.Length; i++)
        {
            levels[i] = kinds[i] switch
            {
                Kind.Left when !isRightToLeft => 0,
                Kind.Right => 1,
                _ => 2,
            };
        }
    }

    /// <summary>
    /// Gives combining marks the kind of the character they are attached to, and treats numbers after an Arabic letter
    /// as Arabic.
    /// </summary>
    static void ResolveMarks(Span<Kind> kinds, Kind paragraphKind)
    {
        var before = paragraphKind;
        var lastLetter = paragraphKind;
        foreach (ref var kind in kinds)
        {
            if (kind == Kind.Mark) kind = before;
            before = kind;

            if (IsLetter(kind)) lastLetter = kind;
            else if (kind == Kind.Number && lastLetter == Kind.ArabicLetter) kind = Kind.ArabicNumber;
        }
    }

    /// <summary>
    /// Treats a single separator between two digits of the same kind as part of the number. A plus or minus sign only
    /// counts as a separator between digits of <see cref="Kind.Number"/>.
    /// </summary>
    static void ResolveSeparators(Span<Kind> kinds)
    {
        for (var i = 1; i + 1 < kinds.Length; i++)
        {
            var before = kinds[i - 1];
            var after = kinds[i + 1];
            if (before != after) continue;

            var isPartOfNumber = before switch
            {
                Kind.Number => kinds[i] is Kind.NumberSign or Kind.NumberSeparator,
                Kind.ArabicNumber => kinds[i] == Kind.NumberSeparator,
                _ => false,
            };
            if (isPartOfNumber) kinds[i] = before;
        }
    }

    /// <summary>
    /// Treats unit signs next to a <see cref="Kind.Number"/> as part of it, and all others as neutral.
    /// </summary>
    static void ResolveUnits(Span<Kind> kinds)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.NumberUnit) continue;

            var end = EndOfSequence(kinds, i);
            var followsNumber = i > 0 && kinds[i - 1] == Kind.Number;
            var precedesNumber = end < kinds.Length && kinds[end] == Kind.Number;
            kinds[i..end].Fill(followsNumber || precedesNumber ? Kind.Number : Kind.Neutral);
            i = end - 1;
        }
    }

    /// <summary>Reduces the kinds to left, right, numbers and neutrals.</summary>
    static void ResolveLetters(Span<Kind> kinds, Kind paragraphKind)
    {
        var lastLetter = paragraphKind;
        foreach (ref var kind in kinds)
        {
            if (kind == Kind.ArabicLetter) kind = Kind.Right;
            else if (kind is Kind.NumberSign or Kind.NumberSeparator) kind = Kind.Neutral;
            else if (kind == Kind.Number && lastLetter == Kind.Left) kind = Kind.Left;

            if (IsLetter(kind)) lastLetter = kind;
        }
    }

    /// <summary>
    /// Gives the two brackets around letters or numbers the same direction: the paragraph's, unless both the enclosed
    /// text and the text before the pair run the other way. Without this rule, "(Zorvane) 5" would be torn apart in a
    /// right-to-left line.
    /// </summary>
    static void ResolveBrackets(ReadOnlySpan<char> text, Span<Kind> kinds, Kind paragraphKind)
    {
        var before = paragraphKind;
        for (var i = 0; i < kinds.Length; i++)
        {
            var end = kinds[i] == Kind.Neutral ? ClosingOf(text, i) : 0;
            if (end > 0)
            {
                var direction = DirectionOfBrackets(kinds[(i + 1)..end], before, paragraphKind);
                kinds[i] = direction;
                kinds[end] = direction;
            }
            if (kinds[i] != Kind.Neutral) before = Side(kinds[i]);
        }
    }

    /// <summary>
    /// Returns the direction of the brackets around this text, or <see cref="Kind.Neutral"/> if it contains neither
    /// letters nor numbers.
    /// </summary>
    static Kind DirectionOfBrackets(ReadOnlySpan<Kind> enclosed, Kind before, Kind paragraphKind)
    {
        var direction = Kind.Neutral;
        foreach (var kind in enclosed)
        {
            if (kind == Kind.Neutral) continue;
            if (Side(kind) == paragraphKind) return paragraphKind;
            direction = before;
        }
        return direction;
    }

    /// <summary>
    /// Returns the index of the bracket that closes the one at the given index, or 0 if there is no such pair.
    /// </summary>
    static int ClosingOf(ReadOnlySpan<char> text, int index)
    {
        var opening = text[index];
        var closing = opening switch { '(' => ')', '[' => ']', '{' => '}', _ => '\0' };
        if (closing == '\0') return 0;

        var depth = 0;
        for (var i = index; i < text.Length; i++)
        {
            if (text[i] == opening) depth++;
            else if (text[i] == closing) depth--;
            if (depth == 0) return i;
        }
        return 0;
    }

    /// <summary>
    /// Gives spaces and punctuation the direction of the surrounding text, or the paragraph's direction if the two
    /// sides differ.
    /// </summary>
    static void ResolveNeutrals(Span<Kind> kinds, Kind paragraphKind)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral) continue;

            var end = EndOfSequence(kinds, i);
            var left = i == 0 ? paragraphKind : Side(kinds[i - 1]);
            var right = end == kinds.Length ? paragraphKind : Side(kinds[end]);
            kinds[i..end].Fill(left == right ? left : paragraphKind);
            i = end - 1;
        }
    }

    /// <summary>Returns the index after the last of the following characters that are all of the same kind.</summary>
    static int EndOfSequence(ReadOnlySpan<Kind> kinds, int start)
    {
        var end = start;
        while (end < kinds.Length && kinds[end] == kinds[start]) end++;
        return end;
    }

    static IEnumerable<char> Between(char first, char last) =>
        Enumerable.Range(first, last - first + 1).Select(static code => (char)code);

    /// <summary>Whether this is the kind of a letter or direction mark.</summary>
    static bool IsLetter(Kind kind) => kind <= Kind.ArabicLetter;

    static Kind Side(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    static Kind KindOf(char letter)
    {
        switch (letter)
        {
            case (>= '0' and <= '9') or (>= '\u06F0' and <= '\u06F9'): return Kind.Number;
            case (>= '\u0660' and <= '\u0669') or '\u066B' or '\u066C': return Kind.ArabicNumber;
            case '+' or '-' or '\u2212': return Kind.NumberSign;
            case '#' or '%' or '\u066A' or '\u2030' or '\u00B0': return Kind.NumberUnit;
            case ',' or '.' or ':' or '/' or '\u00A0' or '\u060C': return Kind.NumberSeparator;
            case '\u200E': return Kind.Left;
            case '\u200F': return Kind.Right;
        }

        var category = CharUnicodeInfo.GetUnicodeCategory(letter);
        if (category is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark) return Kind.Mark;
        if (category == UnicodeCategory.CurrencySymbol) return Kind.NumberUnit;

        return letter switch
        {
            (>= '\u0600' and <= '\u07BF') or (>= '\u0860' and <= '\u08FF') => Kind.ArabicLetter,
            (>= '\uFB50' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFC') => Kind.ArabicLetter,
            (>= '\u0590' and <= '\u085F') or (>= '\uFB1D' and <= '\uFB4F') => Kind.Right,
            _ when char.IsLetterOrDigit(letter) || category == UnicodeCategory.SpacingCombiningMark => Kind.Left,
            _ => Kind.Neutral,
        };
    }
}
