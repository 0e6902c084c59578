/*
 * Checks a text field from the outside, with typed text, keys, clicks and drags sent through
 * InputFeed and handled in the next Host frame. Typing needs the focus, which a click or Focus.Set
 * gives, and ends with Return, Escape or the loss of the focus. The events list collects changed,
 * submitted and end reports together, so their relative order is checked too. Further tests cover
 * the clipboard, composed input, the caret position told to the window, several lines and
 * scrolling.
 */
using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class TextFieldTests : PointerTest
{
    readonly TextField field;
    readonly List<string> events = [];

    public TextFieldTests()
    {
        field = AddField(y: 100);
        field.Changed.Add(text => events.Add($"changed {text}"));
        field.Submitted.Add(text => events.Add($"submitted {text}"));
        field.EndEdit.Add(text => events.Add($"end {text}"));
    }

    /// <summary>
    /// Builds a field 200 pixels wide and 40 high, whose label and hint are stretched over the
    /// whole box.
    /// </summary>
    TextField AddField(float y)
    {
        var box = Box(Root, 100, y, 200, 40);
        var newField = box.Add<TextField>();
        newField.Label = Line("text");
        newField.Hint = Line("hint");
        return newField;

        TextLabel Line(string name)
        {
            var line = new SceneObject(name, box);
            line.Rectangle.AnchorMin = Vector2.Zero;
            line.Rectangle.AnchorMax = Vector2.One;
            var label = line.Add<TextLabel>();
            label.Align = Align.Left;
            return label;
        }
    }

    /// <summary>
    /// Clicks just inside the left or right edge, which places the caret before the first or behind
    /// the last letter of a short text.
    /// </summary>
    void ClickStart() => Click(101, 120);
    void ClickEnd() => Click(298, 120);

    /// <summary>
    /// Runs a frame afterwards, because the field handles the input only then.
    /// </summary>
    void Type(string text)
    {
        InputFeed.Type(text);
        Host.Frame();
    }

    /// <summary>
    /// Control has to be down before the key and stay down until the key is handled.
    /// </summary>
    void Command(Key key)
    {
        InputFeed.Key(Engine.Key.LeftControl, true);
        Key(key);
        InputFeed.Key(Engine.Key.LeftControl, false);
        Host.Frame();
    }

    /// <summary>Focuses the field, which accepts several lines now.</summary>
    void EditLines(string text = "")
    {
        // The text is set before the focus, so editing starts with the caret behind it, and
        // silently, so no change is reported.
        field.Kind = ContentKind.Lines;
        field.Label!.Wrap = true;
        field.Label.Align = Align.TopLeft;
        field.SetSilently(text);
        Focus.Set(field);
    }

    [Fact]
    public void Typing_begins_with_a_press_and_ends_with_return()
    {
        // Without the focus typed text is dropped and not kept for later, and the same goes for
        // text typed after Return.
        Type("lost");
        ClickStart();
        Assert.True(Focus.Typing);

        Type("a");
        Type("bc");
        Key(Engine.Key.Return);
        Type("lost");

        // Letters typed within one frame are reported as one change, and Return reports the
        // submission before the end.
        Assert.Equal(["changed a", "changed abc", "submitted abc", "end abc"], events);
        Assert.False(Focus.Typing);
        // The hint stays hidden after typing has ended, because the field is not empty.
        Assert.False(field.Hint!.Enabled);
    }

    [Theory]
    [InlineData(Engine.Key.Return)]
    [InlineData(Engine.Key.Escape)]
    public void A_click_resumes_typing_in_a_field_after_a_key_has_ended_it(Key key)
    {
        ClickStart();
        Key(key);
        // No click elsewhere comes in between, so the field must not rely on a change of focus to
        // start typing again.
        ClickStart();
        Type("a");
        Assert.Equal("a", field.Text);
    }

    [Fact]
    public void Typed_tags_are_shown_and_do_not_format_the_text()
    {
        const string text = "a<size=0>";
        Focus.Set(field);
        Type(text);
        Assert.Equal(text, field.Text);
        // All 9 characters are counted. If the tag were interpreted, only the "a" would be left.
        Assert.Equal(text.Length, field.Label!.CharacterCount);
    }

    [Fact]
    public void Backspace_goes_on_deleting_while_it_is_held()
    {
        Focus.Set(field);
        Type("abc");
        // There is no release between the two key events, and each of them deletes one character
        // and is reported separately.
        InputFeed.Key(Engine.Key.Backspace, true);
        Key(Engine.Key.Backspace);   // repeats, because the key is still held

        Assert.Equal(["changed abc", "changed ab", "changed a"], events);
    }

    [Fact]
    public void The_first_press_selects_all_text_and_the_next_one_places_the_caret()
    {
        field.SetSilently("old");
        // This press gives the field its focus and selects "old", so typing replaces it. Later
        // clicks only move the caret, which turns "new" into "renew" and then "renewed".
        ClickEnd();
        Type("new");
        Assert.Equal("new", field.Text);

        ClickStart();
        Type("re");
        ClickEnd();
        Type("ed");
        Assert.Equal("renewed", field.Text);
    }

    [Fact]
    public void Losing_the_focus_ends_typing()
    {
        Focus.Set(field);
        Type("1");
        Focus.Set(AddField(y: 300));
        // Leaving a field ends the edit but does not submit it.
        Assert.Equal(["changed 1", "end 1"], events);

        Click(400, 400);   // beside both fields
        Assert.Null(Focus.Current);
    }

    /// <summary>
    /// Covers a key that is still down at the end of the frame and one that was pressed and
    /// released within it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Escape_ends_typing_and_only_the_next_one_reaches_the_game(bool isReleasedAtOnce)
    {
        Focus.Set(field);

        Assert.False(EscapeReachesGame());
        Assert.Equal(["end "], events);

        Assert.True(EscapeReachesGame());
        // The second Escape does not report another end, because nobody is typing any more.
        Assert.Equal(["end "], events);

        bool EscapeReachesGame()
        {
            InputFeed.Key(Engine.Key.Escape, true);
            if (isReleasedAtOnce) InputFeed.Key(Engine.Key.Escape, false);
            Host.Frame();
            // Read after the frame in which the field may use up the key. The release that follows
            // makes the next call a new press.
            var isDown = Keys.Down(Engine.Key.Escape);

            InputFeed.Key(Engine.Key.Escape, false);
            Host.Frame();
            return isDown;
        }
    }

    [Fact]
    public void Text_set_by_code_is_not_filtered()
    {
        field.Kind = ContentKind.Integer;
        field.Text = "12a";
        // The same text again is no change, so it is not reported.
        field.Text = "12a";
        field.SetSilently("x");

        Assert.Equal(["changed 12a"], events);
    }

    [Fact]
    public void The_player_can_go_on_typing_after_code_has_shortened_the_text()
    {
        Focus.Set(field);
        Type("long");
        // The caret was at 4 and has to move back to 2, the end of the shorter text, before the
        // next letter is inserted.
        field.Text = "no";
        Type("w");

        Assert.Equal("now", field.Text);
    }

    [Fact]
    public void Text_with_windows_line_breaks_can_be_edited()
    {
        field.Kind = ContentKind.Lines;
        field.SetSilently("a\r\nb");
        Focus.Set(field);

        Key(Engine.Key.Home);
        // Home leads to the start of the second line, and Left has to step over both characters of
        // the line break. Stopping between them would give "a\rc\nb".
        Key(Engine.Key.Left);
        Type("c");

        Assert.Equal("ac\r\nb", field.Text);
    }

    [Fact]
    public void Text_can_be_copied_cut_and_pasted()
    {
        field.SetSilently("text");
        Focus.Set(field);
        // Works without Control+A, because getting the focus has selected the text already.
        Command(Engine.Key.C);
        Assert.Equal("text", App.Clipboard);

        Command(Engine.Key.X);
        Assert.Equal("", field.Text);

        Command(Engine.Key.V);
        // After the first paste nothing is selected, so this one appends instead of replacing.
        Command(Engine.Key.V);
        Assert.Equal("texttext", field.Text);
    }

    [Fact]
    public void Passwords_are_hidden_and_never_copied()
    {
        field.Kind = ContentKind.Password;
        field.SetSilently("secret");
        Focus.Set(field);
        Command(Engine.Key.A);

        Command(Engine.Key.C);
        // Must not delete the text either, since it would then be gone without a copy.
        Command(Engine.Key.X);

        Assert.Equal("", App.Clipboard);
        Assert.Equal("secret", field.Text);
        Assert.Equal("••••••", field.Label!.Text);
    }

    [Fact]
    public void Pasting_from_an_empty_clipboard_keeps_the_selected_text()
    {
        field.SetSilently("text");
        Focus.Set(field);
        Command(Engine.Key.A);
        // Inserting nothing in place of the selection would delete the text, so an empty clipboard
        // has to be ignored.
        Command(Engine.Key.V);
        Assert.Equal("text", field.Text);
    }

    [Fact]
    public void Text_being_composed_is_shown_but_not_part_of_the_value_yet()
    {
        field.SetSilently("ab");
        Focus.Set(field);
        Key(Engine.Key.End);
        Key(Engine.Key.Left);

        // The caret is between "a" and "b", so the label shows "anib" while the value remains
        // "ab".
        InputFeed.Compose("ni");
        Host.Frame();
        Assert.Equal("ab", field.Text);
        Assert.Equal("anib", field.Label!.Text);

        // The composition is cleared before the finished character arrives as ordinary typing, so
        // the label does not show both.
        InputFeed.Compose("");
        Type("你");
        Assert.Equal("a你b", field.Text);
        Assert.Equal("a你b", field.Label.Text);
    }

    [Fact]
    public void The_window_is_told_the_position_of_the_caret()
    {
        List<Area?> carets = [];
        InputFeed.TextInputChanged += carets.Add;

        Focus.Set(field);
        Type("abc");
        Focus.Set(null);

        // One report for the focus, one for the three letters typed in a single frame, and a null
        // when the focus is gone.
        Assert.Equal(3, carets.Count);
        var (beforeText, afterText, withoutFocus) = (carets[0], carets[1], carets[2]);
        Assert.InRange(beforeText!.Value.X, 98, 102);   // the left edge of the field
        Assert.True(afterText!.Value.X > beforeText.Value.X);
        Assert.Null(withoutFocus);
    }

    [Fact]
    public void The_caret_moves_left_through_right_to_left_text()
    {
        var caretX = 0f;
        InputFeed.TextInputChanged += caret => caretX = caret?.X ?? 0;
        Focus.Set(field);
        Type("שלום עולם");
        Key(Engine.Key.Home);

        foreach (var _ in field.Text)
        {
            var previousX = caretX;
            // Right goes to the next character in reading order, so from Home at the right edge
            // each step has to lower x.
            Key(Engine.Key.Right);
            Assert.True(caretX < previousX, $"The caret moved from {previousX} to {caretX}");
        }
    }

    [Fact]
    public void Return_and_pasted_line_breaks_begin_a_new_line_in_a_field_for_several_lines()
    {
        EditLines();
        Type("first");
        Key(Engine.Key.Return);
        Key(Engine.Key.Return);
        // Windows line breaks are shortened to \n when typed, whereas text set by code keeps them.
        Type("third\r\nfourth");

        Assert.Equal("first\n\nthird\nfourth", field.Text);
        Assert.True(Focus.Typing);
    }

    [Fact]
    public void The_arrow_keys_move_between_lines()
    {
        EditLines("first\n\nthird");
        // Goes from the end of "third" to the empty line, which is then filled.
        Key(Engine.Key.Up);
        Type("second");
        Key(Engine.Key.Up);
        Key(Engine.Key.Home);
        Type("the ");
        Assert.Equal("the first\nsecond\nthird", field.Text);

        Key(Engine.Key.Down);
        Key(Engine.Key.Down);
        Key(Engine.Key.End);
        Type("!");
        Assert.Equal("the first\nsecond\nthird!", field.Text);
    }

    [Fact]
    public void A_text_taller_than_the_field_scrolls_with_the_caret()
    {
        EditLines("1\n2\n3\n4");
        Key(Engine.Key.End);
        // With y growing upwards, a positive offset lifts the label, so the last lines become
        // visible.
        Assert.True(field.Label!.Rectangle.AnchoredPosition.Y > 0);
    }

    [Fact]
    public void Dragging_selects_text()
    {
        field.SetSilently(new string('n', 100));
        Focus.Set(field);
        // Scrolls back to the start, so the drag begins at the first letter. The field has the
        // focus already, so the press places the caret and does not select everything.
        Key(Engine.Key.Home);

        Press(101, 120);
        Move(298, 120);
        Release();
        Key(Engine.Key.Delete);

        Assert.InRange(field.Text.Length, 70, 90);   // the field has room for 10 to 30 letters
    }

    [Fact]
    public void Long_text_scrolls_with_the_caret_and_back_when_typing_ends()
    {
        field.SetSilently(new string('n', 100));
        Focus.Set(field);

        Key(Engine.Key.End);
        Assert.True(field.Label!.Rectangle.AnchoredPosition.X < 0);

        Focus.Set(null);
        // Without the focus there is no caret to follow, so the beginning of the text is shown
        // again.
        Assert.Equal(0, field.Label.Rectangle.AnchoredPosition.X);
    }
}
