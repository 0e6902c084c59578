using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class TextFieldTests : PointerTest
{
    readonly TextField field;
    readonly List<string> events = [];

    public TextFieldTests()
    {
        field = Field(100);
        field.Changed.Add(text => events.Add($"changed {text}"));
        field.Submitted.Add(text => events.Add($"submitted {text}"));
        field.EndEdit.Add(text => events.Add($"end {text}"));
    }

    TextField Field(float y)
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

    void Type(string text)
    {
        InputFeed.Type(text);
        Host.Frame();
    }

    void Command(Key key)
    {
        InputFeed.Key(Engine.Key.LeftControl, true);
        Key(key);
        InputFeed.Key(Engine.Key.LeftControl, false);
        Host.Frame();
    }

    [Fact]
    public void Typing_begins_with_a_press_and_ends_with_return()
    {
        Type("lost");
        Click(150, 120);
        Assert.True(Focus.Typing);

        Type("a");
        Type("<size=0>bc");
        InputFeed.Key(Engine.Key.Backspace, true);
        Key(Engine.Key.Backspace);   // repeats, because the key is still held
        Key(Engine.Key.Return);
        Type("lost");

        string[] expected =
        [
            "changed a", "changed a<size=0>bc", "changed a<size=0>b", "changed a<size=0>",
            "submitted a<size=0>", "end a<size=0>",
        ];
        Assert.Equal(expected, events);
        Assert.False(Focus.Typing);
        Assert.Equal(9, field.Label!.CharacterCount);
        Assert.False(field.Hint!.Enabled);
    }

    [Fact]
    public void The_first_press_selects_all_text_and_the_next_one_places_the_caret()
    {
        field.SetSilently("old");
        Click(298, 120);
        Type("new");
        Assert.Equal("new", field.Text);

        Click(101, 120);
        Type("re");
        Click(298, 120);
        Type("ed");
        Assert.Equal("renewed", field.Text);
    }

    [Fact]
    public void Losing_the_focus_ends_typing()
    {
        Focus.Set(field);
        Type("1");
        Focus.Set(Field(300));
        Click(400, 400);

        Assert.Equal(["changed 1", "end 1"], events);
        Assert.Null(Focus.Current);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Escape_ends_typing_and_is_consumed(bool isReleasedAtOnce)
    {
        Focus.Set(field);
        List<bool> seen = [];
        for (var i = 0; i < 2; i++)
        {
            InputFeed.Key(Engine.Key.Escape, true);
            if (isReleasedAtOnce) InputFeed.Key(Engine.Key.Escape, false);
            Host.Frame();
            seen.Add(Keys.Down(Engine.Key.Escape));
            InputFeed.Key(Engine.Key.Escape, false);
            Host.Frame();
        }

        Assert.Equal([false, true], seen);
        Assert.Equal(["end "], events);
    }

    [Fact]
    public void Text_set_by_code_is_not_filtered()
    {
        field.Kind = ContentKind.Integer;
        field.Text = "12a";
        field.Text = "12a";
        field.SetSilently("x");

        Assert.Equal(["changed 12a"], events);
    }

    [Fact]
    public void The_player_can_go_on_typing_after_code_has_shortened_the_text()
    {
        Focus.Set(field);
        Type("long");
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
        Key(Engine.Key.Left);
        Type("c");

        Assert.Equal("ac\r\nb", field.Text);
    }

    [Fact]
    public void Copy_cut_and_paste_use_the_clipboard_but_passwords_are_never_copied()
    {
        field.SetSilently("secret");
        Focus.Set(field);
        Command(Engine.Key.C);
        Assert.Equal("secret", App.Clipboard);

        Command(Engine.Key.X);
        Command(Engine.Key.V);
        Command(Engine.Key.V);
        Assert.Equal("secretsecret", field.Text);

        field.Kind = ContentKind.Password;
        App.Clipboard = "";
        Command(Engine.Key.A);
        Command(Engine.Key.C);
        Command(Engine.Key.X);
        Assert.Equal("", App.Clipboard);
        Assert.Equal("••••••••••••", field.Label!.Text);
        Command(Engine.Key.V);   // an empty clipboard must not delete the selection
        Assert.Equal("secretsecret", field.Text);
    }

    [Fact]
    public void Text_being_composed_is_shown_but_not_part_of_the_value_yet()
    {
        field.SetSilently("ab");
        Focus.Set(field);
        Key(Engine.Key.End);
        Key(Engine.Key.Left);

        InputFeed.Compose("ni");
        Host.Frame();
        Assert.Equal("ab", field.Text);
        Assert.Equal("anib", field.Label!.Text);

        InputFeed.Compose("");
        Type("你");
        Assert.Equal("a你b", field.Text);
        Assert.Equal("a你b", field.Label.Text);
    }

    [Fact]
    public void The_window_is_told_the_position_of_the_caret()
    {
        List<Area?> places = [];
        InputFeed.TextInputChanged += places.Add;

        Focus.Set(field);
        Type("abc");
        Focus.Set(null);

        Assert.Equal(3, places.Count);
        Assert.InRange(places[0]!.Value.X, 98, 102);
        Assert.True(places[1]!.Value.X > places[0]!.Value.X);
        Assert.Null(places[2]);
    }

    [Fact]
    public void The_caret_moves_left_through_right_to_left_text()
    {
        var places = new List<float>();
        InputFeed.TextInputChanged += caret => places.Add(caret?.X ?? 0);
        Click(150, 120);
        Type("שלום עולם");
        Key(Engine.Key.Home);

        places.RemoveRange(0, places.Count - 1);
        for (var i = 0; i < field.Text.Length; i++) Key(Engine.Key.Right);

        Assert.Equal(field.Text.Length + 1, places.Distinct().Count());
        Assert.Equal(places.OrderDescending(), places);
    }

    [Fact]
    public void In_multiline_fields_return_adds_a_line_and_the_arrows_move_between_lines()
    {
        field.Kind = ContentKind.Lines;
        field.Label!.Wrap = true;
        field.Label.Align = Align.TopLeft;
        Focus.Set(field);

        Type("first");
        Key(Engine.Key.Return);
        Key(Engine.Key.Return);
        Type("third");
        Assert.Equal("first\n\nthird", field.Text);

        Key(Engine.Key.Up);
        Type("second");
        Key(Engine.Key.Up);
        Key(Engine.Key.Home);
        Type("the ");
        Key(Engine.Key.Down);
        Key(Engine.Key.Down);
        Key(Engine.Key.End);
        Type("\r\n!");

        Assert.Equal("the first\nsecond\nthird\n!", field.Text);
        Assert.True(Focus.Typing);
        // The text has scrolled, because it is taller than the field.
        Assert.True(field.Label.Rectangle.AnchoredPosition.Y > 0);
    }

    [Fact]
    public void Dragging_selects_text_and_long_text_scrolls_with_the_caret()
    {
        field.SetSilently(new string('n', 100));
        Focus.Set(field);

        Key(Engine.Key.Home);
        Press(101, 120);
        Move(298, 120);
        Release();
        Key(Engine.Key.Delete);
        Assert.InRange(field.Text.Length, 70, 90);

        Key(Engine.Key.End);
        Assert.True(field.Label!.Rectangle.AnchoredPosition.X < 0);

        Focus.Set(null);
        Assert.Equal(0, field.Label.Rectangle.AnchoredPosition.X);
    }
}
