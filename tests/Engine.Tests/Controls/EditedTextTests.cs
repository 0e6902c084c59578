/*
 * Checks the text model behind a text field without any scene or input: which characters it
 * accepts, and how caret, anchor and selection move. Insert filters by content kind and returns
 * false if it leaves the text as it is. Put and Move place the caret, and with selecting set the
 * anchor stays behind and spans a selection.
 */
using System.Globalization;

namespace Zorvane.Engine.Tests;

public sealed class EditedTextTests
{
    /// <summary>
    /// A character that does not fit is skipped and the rest is kept. In "-1.5.2,e3" the second
    /// point, the comma and the e are dropped, which leaves "-1.523". In German the comma is the
    /// decimal separator, so there the point is dropped instead.
    /// </summary>
    [Theory]
    [InlineData(ContentKind.Standard, "en", "a\nb<1>", "ab<1>")]
    [InlineData(ContentKind.Integer, "en", "1a2.5-", "125")]
    [InlineData(ContentKind.Integer, "en", "-7-", "-7")]
    [InlineData(ContentKind.Decimal, "en", "-1.5.2,e3", "-1.523")]
    [InlineData(ContentKind.Decimal, "de", "1.5,25", "15,25")]
    public void Only_characters_valid_for_the_content_kind_are_accepted(
        ContentKind kind, string culture, string typed, string expected)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new(culture);
        try
        {
            var text = new EditedText();
            text.Insert(typed, kind);
            Assert.Equal(expected, text.Text);
        }
        finally
        {
            // The culture belongs to the thread, so without this it would leak into tests that run
            // later.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Typing_can_continue_after_pasting_a_line_with_its_line_break()
    {
        var text = new EditedText();
        text.Insert("Lily\n", ContentKind.Standard);
        // The caret must count only accepted characters. If it counted the dropped line break too,
        // it would be at 5 in a text of length 4.
        text.Insert("!", ContentKind.Standard);
        Assert.Equal("Lily!", text.Text);
    }

    [Fact]
    public void A_minus_sign_must_stay_in_front_of_a_number()
    {
        var text = new EditedText();
        text.Insert("-5", ContentKind.Integer);
        // With the caret in front of the minus sign, the insertions would give "3-5" and "--5".
        text.Put(0, selecting: false);

        Assert.False(text.Insert("3", ContentKind.Integer));
        Assert.False(text.Insert("-", ContentKind.Integer));
        Assert.Equal("-5", text.Text);
    }

    [Fact]
    public void An_invalid_character_does_not_replace_a_selected_number()
    {
        var text = new EditedText();
        text.Insert("-5", ContentKind.Integer);
        text.SelectAll();

        // The input is checked before the selection is deleted, otherwise "-5" would be lost here.
        Assert.False(text.Insert("x", ContentKind.Integer));
        Assert.Equal("-5", text.Text);

        Assert.True(text.Insert("3", ContentKind.Integer));
        Assert.Equal("3", text.Text);
    }

    /// <summary>
    /// The bar marks the caret. Both directions stop at the beginnings of words, skip a double
    /// space in one step and stay put at the end of the text.
    /// </summary>
    [Theory]
    [InlineData("one two  three|", -1, "one two  |three", "one |two  three", "|one two  three", "|one two  three")]
    [InlineData("|one two  three", +1, "one |two  three", "one two  |three", "one two  three|", "one two  three|")]
    public void The_caret_can_move_by_whole_words(string start, int direction, params string[] steps)
    {
        var text = new EditedText();
        text.Set(start.Replace("|", ""));
        text.Put(start.IndexOf('|'), selecting: false);

        foreach (var step in steps)
        {
            text.Move(direction, byWord: true, selecting: false);
            Assert.Equal(step, text.Text.Insert(text.Caret, "|"));
        }
    }

    [Fact]
    public void Deleting_removes_whole_grapheme_clusters()
    {
        var text = new EditedText();
        // The thumb and its skin tone are two code points in four chars, but a single Delete has
        // to remove them together.
        text.Insert("a👍🏽é", ContentKind.Standard);

        text.Delete(-1, byWord: false);
        Assert.Equal("a👍🏽", text.Text);

        text.Delete(-1, byWord: false);
        Assert.Equal("a", text.Text);

        text.Delete(1, byWord: false);
        Assert.Equal("a", text.Text);
    }

    [Fact]
    public void Moving_the_caret_collapses_the_selection_to_that_side()
    {
        var text = new EditedText();
        text.Insert("abcdef", ContentKind.Standard);
        text.Put(1, selecting: false);
        text.Put(4, selecting: true);
        Assert.Equal("bcd", text.Selected);

        text.Move(-1, byWord: false, selecting: false);
        // The caret goes from 4 to the left end of the selection, not one step to 3.
        Assert.Equal(1, text.Caret);
        Assert.Equal(1, text.Anchor);
    }
}
