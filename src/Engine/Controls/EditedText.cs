using System.Globalization;
using System.Text;

namespace Zorvane.Engine;

/// <summary>An editable text with a caret and a selection. The caret moves by whole grapheme clusters.</summary>
sealed class EditedText
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    /// <summary>The end of the selection opposite the caret.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Text[Start..End];

    public void Set(string text)
    {
        Text = text;
        Caret = Boundary(Math.Min(Caret, text.Length));
        Anchor = Boundary(Math.Min(Anchor, text.Length));
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    public void Put(int caret, bool selecting)
    {
        Caret = Boundary(Math.Clamp(caret, 0, Text.Length));
        if (!selecting) Anchor = Caret;
    }

    /// <summary>
    /// Moves the caret back (-1) or forward (1) by a character or word. If text is selected and the selection is not
    /// being extended, moving by a character places the caret at the start (-1) or end (1) of the selection instead.
    /// </summary>
    public void Move(int direction, bool byWord, bool selecting)
    {
        if (selecting || Start == End || byWord) Put(Next(direction, byWord), selecting);
        else Put(direction < 0 ? Start : End, selecting: false);
    }

    /// <summary>
    /// Replaces the selection with the characters that the content kind allows. If it allows none of them, nothing
    /// changes. An empty string deletes the selection. Returns whether the text has changed.
    /// </summary>
    public bool Insert(string typed, ContentKind kind)
    {
        var before = Text;
        var text = new StringBuilder(Text).Remove(Start, End - Start);
        var at = Start;
        foreach (var letter in typed)
        {
            if (!IsAllowed(letter, at, text, kind)) continue;

            text.Insert(at, letter);
            at++;
        }
        if (at == Start && typed.Length > 0) return false;

        Text = text.ToString();
        Caret = at;
        Anchor = at;
        return Text != before;
    }

    /// <summary>
    /// Deletes the selection or, if there is none, a character or word before (-1) or after (1) the caret. Returns
    /// whether anything was deleted.
    /// </summary>
    public bool Delete(int direction, bool byWord)
    {
        if (Start == End) Caret = Next(direction, byWord);
        if (Start == End) return false;

        var start = Start;
        Text = Text.Remove(start, End - start);
        Caret = start;
        Anchor = start;
        return true;
    }

    static bool IsAllowed(char letter, int at, StringBuilder text, ContentKind kind)
    {
        if (kind is ContentKind.Lines && letter == '\n') return true;
        if (kind is ContentKind.Standard or ContentKind.Password or ContentKind.Lines) return !char.IsControl(letter);

        var isNegative = text.Length > 0 && text[0] == '-';
        if (letter == '-') return at == 0 && !isNegative;

        var isBeforeSign = at == 0 && isNegative;
        if (isBeforeSign) return false;
        if (char.IsAsciiDigit(letter)) return true;

        var separator = NumberFormatInfo.CurrentInfo.NumberDecimalSeparator[0];
        return kind is ContentKind.Decimal && letter == separator && !text.ToString().Contains(separator);
    }

    int Next(int direction, bool byWord)
    {
        var at = Step(Caret, direction);
        while (byWord && at > 0 && at < Text.Length && !IsWordStart(at)) at = Step(at, direction);
        return at;
    }

    bool IsWordStart(int index) => char.IsWhiteSpace(Text[index - 1]) && !char.IsWhiteSpace(Text[index]);

    int Step(int from, int direction) =>
        direction > 0 ? from + StringInfo.GetNextTextElementLength(Text.AsSpan(from)) : Boundary(Math.Max(from - 1, 0));

    /// <summary>Returns the index, moved back to the start of the grapheme cluster if it lies inside one.</summary>
    int Boundary(int index)
    {
        var at = 0;
        while (at < index)
        {
            var next = at + StringInfo.GetNextTextElementLength(Text.AsSpan(at));
            if (next > index) break;
            at = next;
        }
        return at;
    }
}
