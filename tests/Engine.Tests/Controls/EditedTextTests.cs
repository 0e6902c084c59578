using System.Globalization;

namespace Zorvane.Engine.Tests;

public sealed class EditedTextTests
{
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
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Invalid_characters_change_nothing_not_even_a_selected_number()
    {
        var text = new EditedText();
        text.Insert("-5", ContentKind.Integer);
        text.Put(0, selecting: false);

        Assert.False(text.Insert("3", ContentKind.Integer));
        Assert.False(text.Insert("-", ContentKind.Integer));

        text.SelectAll();
        Assert.False(text.Insert("x", ContentKind.Integer));
        Assert.Equal("-5", text.Text);
        Assert.True(text.Insert("3", ContentKind.Integer));
        Assert.Equal("3", text.Text);
    }

    [Theory]
    [InlineData("one two  three", -1, "14 9 4 0 0")]
    [InlineData("one two  three", 1, "0 4 9 14 14")]
    public void The_caret_can_move_by_whole_words(string line, int direction, string expected)
    {
        var text = new EditedText();
        text.Set(line);
        text.Put(direction < 0 ? line.Length : 0, selecting: false);

        List<int> places = [text.Caret];
        for (var i = 0; i < 4; i++)
        {
            text.Move(direction, byWord: true, selecting: false);
            places.Add(text.Caret);
        }

        Assert.Equal(expected, string.Join(' ', places));
    }

    [Fact]
    public void Deleting_removes_whole_grapheme_clusters()
    {
        var text = new EditedText();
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
        Assert.Equal(1, text.Caret);
        Assert.Equal(1, text.Anchor);
    }
}
