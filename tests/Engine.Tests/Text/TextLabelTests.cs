/*
 * Checks how TextLabel measures, lays out and draws text, together with Markup, which separates
 * tags from characters, and Font. Layout tests build a label with Label and read its properties
 * directly after a change, without running a frame. Drawing tests also attach the label to a
 * canvas, usually run Host.Frame, and read pixels back through ColorAt. Character corners are in
 * the label's own coordinates, so they pass through Rectangle.ToWorld and Screen.ToPixel before
 * they are compared with the picture.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class TextLabelTests : HostTest
{
    /// <summary>
    /// The height is fixed at 400 and the label has no parent yet; tests that draw it must attach
    /// it to a canvas themselves.
    /// </summary>
    static TextLabel Label(string text, float size = 100, float width = 1000, bool wrap = false)
    {
        var label = new SceneObject("label").Add<TextLabel>();
        label.Rectangle.SizeDelta = new(width, 400);
        label.Size = size;
        label.Wrap = wrap;
        label.Text = text;
        return label;
    }

    /// <summary>
    /// The index counts the characters that remain after tags are removed, including spaces and
    /// line breaks. The result is relative to the middle of the label, so it is negative in the
    /// left half.
    /// </summary>
    static float Left(TextLabel label, int character) => label.Characters[character].Corners.BottomLeft.X;
    static float Right(TextLabel label, int character) => label.Characters[character].Corners.TopRight.X;

    /// <summary>
    /// One em is the text size in force at the tag: at size 100, four digits of 0.6 em and a comma
    /// of 0.3 em make 4 * 60 + 30 = 270. Text of size 0 adds no width. A size of 900 is cut to 200,
    /// so 0.5 em becomes 100 per letter.
    /// </summary>
    [Theory]
    [InlineData("<mspace=0.6em>1<mspace=0.3em>,<mspace=0.6em>234", 4 * 60 + 30)]
    [InlineData("<mspace=0.6em>8<mspace=0.3em>,<mspace=0.6em>888", 4 * 60 + 30)]
    [InlineData("<mspace=0.5em>ab</mspace><size=0>hidden</size>", 2 * 50)]
    [InlineData("<mspace=0.5em><size=900>ab", 2 * 100)]   // limited to twice the label's text size
    public void Monospace_tags_fix_the_character_width(string text, float width) =>
        Assert.Equal(width, Label(text, size: 100).TextSize.X, 1e-3f);

    /// <summary>
    /// In German the point separates thousands, so parsing with the current culture could read 0.5
    /// as 5 and make the text far too wide.
    /// </summary>
    [Fact]
    public void Tags_have_a_decimal_point_even_where_people_write_a_comma()
    {
        var original = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("de");
        var width = Label("<mspace=0.5em>ab", size: 100).TextSize.X;
        // Restored before the assertion, so that a failed comparison does not leave the German
        // culture in place.
        CultureInfo.CurrentCulture = original;
        Assert.Equal(2 * 50, width, 1e-3f);
    }

    /// <summary>
    /// What is not a valid tag stays as text: unknown names, a colour that is not in hexadecimal
    /// form, a size that is not a number, an empty link. A tab turns into a space, and characters
    /// of size 0 still count.
    /// </summary>
    [Theory]
    [InlineData("a<color=#808080>b</color><link=\"https://x.y/?a=1\">c</link>", "abc")]
    [InlineData("at Game.<Main>b__0(List<T> x) in <Program>$", "at Game.<Main>b__0(List<T> x) in <Program>$")]
    [InlineData("<color=red>1 < 2 <size=big> <link=>x</b> <", "<color=red>1 < 2 <size=big> <link=>x</b> <")]
    [InlineData("<size=0>a<size=50>b</size>c", "abc")]
    [InlineData("one\r\ntwo\tthree", "one\ntwo three")]
    public void Only_valid_tags_and_carriage_returns_are_removed_from_the_text(string text, string shown)
    {
        List<char> characters = [];
        Markup.Read(text, characters, []);
        Assert.Equal(shown, new string([.. characters]));
        Assert.Equal(shown.Length, Label(text).CharacterCount);
    }

    [Fact]
    public void A_label_that_reads_no_tags_shows_them()
    {
        var label = Label("<size=0>a</size>\r\n");
        Assert.Equal("a\n".Length, label.CharacterCount);

        // Changing the property alone is enough to lay out the text again. The count rises from 2
        // to 17, because the tags now count as characters, while the carriage return is still
        // dropped.
        label.ReadsTags = false;
        Assert.Equal("<size=0>a</size>\n".Length, label.CharacterCount);
    }

    /// <summary>
    /// A null font stands for no font tag in force. The unknown font keeps the enclosing one for
    /// "c", and its closing tag belongs to it, so the outer tag ends just before "d".
    /// </summary>
    [Fact]
    public void Font_tags_select_a_font_and_unknown_fonts_are_ignored()
    {
        var titles = Font.Default;
        Resources.Register("Titles", () => titles);
        List<StyledSpan> spans = [];
        Markup.Read("a<font=Titles>b<font=Nothing>c</font></font>d", [], spans);
        Assert.Equal([null, titles, titles, null], spans.Select(s => s.Style.Font));
    }

    /// <summary>
    /// Empty text has no line, but an empty line between breaks and the one after a final break
    /// both count, which makes four in "one\n\nthree\n". Trailing spaces neither add a line nor
    /// make the measured text wider than the label.
    /// </summary>
    [Theory]
    [InlineData("", 1000, 0)]
    [InlineData("two words", 1000, 1)]
    [InlineData("two words", 400, 2)]
    [InlineData("two words   ", 400, 2)]
    [InlineData("incomprehensibilities", 400, 3)]
    [InlineData("one\n\nthree\n", 1000, 4)]
    [InlineData("12\u00A0345\u00A0678", 400, 2)]   // with no-break spaces
    public void Lines_break_at_spaces_and_inside_words_only_if_necessary(string text, float width, int lines)
    {
        var label = Label(text, width: width, wrap: true);
        Assert.Equal(lines, label.LineCount);
        Assert.Equal(label.TextSize.Y, label.Preferred(Axis.Vertical));
        Assert.InRange(label.TextSize.X, 0, width);
    }

    /// <summary>
    /// Left-aligned text fills the first line as far as it goes. Centring must keep the number of
    /// lines but move words down, so that the widest line shrinks by at least a fifth.
    /// </summary>
    [Fact]
    public void Centred_text_is_split_into_balanced_lines()
    {
        var label = Label("one two three four five six", width: 1150, wrap: true);
        label.Align = Align.TopLeft;
        Assert.Equal(2, label.LineCount);
        var unbalancedWidth = label.TextSize.X;

        label.Align = Align.Top;
        Assert.Equal(2, label.LineCount);
        Assert.InRange(label.TextSize.X, 1, unbalancedWidth * 0.8f);
    }

    [Theory]
    [InlineData("all incomprehensibilities")]
    [InlineData("incomprehensibilities all")]
    public void Balancing_lines_does_not_break_a_long_word(string text)
    {
        var label = Label(text, width: 1150, wrap: true);
        label.Align = Align.Top;
        Assert.Equal(2, label.LineCount);

        // The letters i and s occur only in the long word, so the first i and the last s are its
        // two ends. Equal heights mean that both are on the same line.
        var start = label.Characters[text.IndexOf('i')].Corners.BottomLeft;
        var end = label.Characters[text.LastIndexOf('s')].Corners.BottomLeft;
        Assert.Equal(start.Y, end.Y);
    }

    /// <summary>
    /// The label gets exactly the width that it asked for, so the smallest rounding difference
    /// between measuring and wrapping would push the last word onto a second line.
    /// </summary>
    [Theory]
    [InlineData(13)]
    [InlineData(28)]
    [InlineData(33.3f)]
    [InlineData(44)]
    [InlineData(57.7f)]
    [InlineData(128)]
    public void A_label_as_wide_as_its_text_stays_on_one_line(float size)
    {
        var label = Label("Five words on one line", size, wrap: true);
        label.Rectangle.SetSize(Axis.Horizontal, label.Preferred(Axis.Horizontal));
        Assert.Equal(1, label.LineCount);
    }

    /// <summary>
    /// Positions count from the middle, so a width of 600 puts the edges at -300 and 300, and 800
    /// moves the right one to 400. The last step changes nothing but the width, which must be
    /// enough to align the text again.
    /// </summary>
    [Fact]
    public void Aligned_text_reaches_the_edge_of_its_label_after_every_change()
    {
        var label = Label("aaa", width: 600);
        label.Align = Align.Left;
        Assert.Equal(-300, Left(label, 0), 1e-3f);

        label.Align = Align.Right;
        Assert.Equal(300, Right(label, 2), 1e-3f);

        label.Rectangle.SetSize(Axis.Horizontal, 800);
        Assert.Equal(400, Right(label, 2), 1e-3f);
    }

    /// <summary>
    /// Reads a measurement between the changes, so a stale result from an earlier size, text or
    /// width would show up in the next assertion.
    /// </summary>
    [Fact]
    public void Text_is_measured_anew_after_every_change()
    {
        var label = Label("aaa", size: 100);
        var width = label.TextSize.X;
        label.Size = 50;
        Assert.Equal(width / 2, label.TextSize.X, 1e-3f);

        label.Text = "aaa aaa";
        Assert.Equal(7, label.CharacterCount);

        label.Rectangle.SetSize(Axis.Horizontal, 100);
        label.Wrap = true;
        Assert.Equal(2, label.LineCount);
    }

    /// <summary>
    /// Characters keep the order of the string, not of the screen: the second letter has index 1
    /// but stands to the left of the first.
    /// </summary>
    [Fact]
    public void Arabic_letters_run_from_right_to_left()
    {
        var label = Label("لعبة");
        Assert.True(Left(label, 1) < Left(label, 0));
    }

    /// <summary>
    /// Compares the characters from left to right, as they are seen. Each letter that is not Latin is shown as א, and
    /// each bracket, which may be mirrored, as a vertical line.
    /// </summary>
    [Theory]
    [InlineData("لعبة 123 من Zorvane!", "!Zorvane אא 123 אאאא")]
    [InlineData("שלום (Zorvane) 5", "5 |Zorvane| אאאא")]
    [InlineData("שלום [a, b] 50% {שלום}", "|אאאא| 50% |a, b| אאאא")]
    [InlineData("Zorvane (שלום) 5", "Zorvane |אאאא| 5")]
    [InlineData("שלום 12:30 Windows 11", "Windows 11 12:30 אאאא")]
    public void Brackets_and_numbers_stay_intact_in_mixed_direction_text(string text, string seen)
    {
        var label = Label(text, 40);
        // Sorting the indices by left edge turns string order into the order seen on screen. It
        // relies on texts without tags or carriage returns, where an index into the string is also
        // the index of the character.
        var characters = Enumerable.Range(0, text.Length).OrderBy(i => Left(label, i)).Select(i => Simplify(text[i]));
        Assert.Equal(seen, string.Concat(characters));

        static char Simplify(char character)
        {
            if ("()[]{}".Contains(character)) return '|';
            // Hebrew and Arabic letters have code points from א upwards, while the Latin letters,
            // digits and punctuation used here lie below it.
            return character >= 'א' ? 'א' : character;
        }
    }

    [Fact]
    public void Each_line_runs_in_the_direction_of_its_own_text()
    {
        // A line break takes up one index, so the three lines start at 0, 3 and 6.
        var label = Label("ab\nשל\nab");
        Assert.True(RunsToTheRight(lineStart: 0));
        Assert.False(RunsToTheRight(lineStart: 3));
        Assert.True(RunsToTheRight(lineStart: 6));

        bool RunsToTheRight(int lineStart) => Left(label, lineStart) < Left(label, lineStart + 1);
    }

    [Fact]
    public void A_space_has_a_position_but_is_not_visible()
    {
        var label = Label("a b");
        Assert.Equal([true, false, true], label.Characters.Select(c => c.Visible));
        Assert.True(Right(label, 1) > Left(label, 1));
    }

    [Fact]
    public void Installed_fonts_supply_the_characters_that_the_own_font_lacks()
    {
        const string font = "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf";
        Assert.SkipUnless(File.Exists(font), "The test needs the font DejaVu Sans.");

        Assert.Equal("", Label("").MissingCharacters("م😀"));
        // The bracket and the Arabic word may come from different fonts; their widths must add up
        // as if each were measured alone.
        Assert.Equal(Width("(") + Width("مرحبا"), Width("(مرحبا"), 0.01f);
        Assert.InRange(Width("😀"), 1, 1.5f * Width("\uE123"));   // a single character, not one for each half

        static float Width(string text) => Label(text).TextSize.X;
    }

    /// <summary>
    /// The test holds whether or not a font has the first symbol; it requires just that the second
    /// one is not reported along with it.
    /// </summary>
    [Fact]
    public void A_symbol_that_no_font_supports_does_not_affect_other_symbols()
    {
        const string font = "/usr/share/fonts/truetype/dejavu/DejaVuMathTeXGyre.ttf";
        Assert.SkipUnless(File.Exists(font), "The test needs the font DejaVu Math TeX Gyre.");

        Assert.DoesNotContain("𝒜", Label("").MissingCharacters("🪨𝒜"));
    }

    [Fact]
    public void Missing_characters_are_listed_once() =>
        Assert.Equal("\uE123", Label("").MissingCharacters("5 \uE123 €\uE123 Я"));

    [Fact]
    public void Damaged_font_files_are_rejected() => Assert.Throws<ArgumentException>(() => Font.FromBytes([1, 2, 3]));

    /// <summary>
    /// The link covers "this", indices 4 to 7 of the last visible line. Index 9 is the "n" of
    /// "now", and the last check uses the right column at a different height.
    /// </summary>
    [Fact]
    public void Links_are_found_at_their_screen_position()
    {
        var scene = AddCanvas();
        const string linesAbove = "There are two lines\nabove the last one:\n";
        const string lastLine = "see <link=\"https://x.y\">this</link> now";
        var label = Label(linesAbove + lastLine, 40);
        label.Object.SetParent(scene);

        const int start = 4;   // the "t" in the visible line "see this now"
        const int end = 7;
        Assert.Equal("https://x.y", label.LinkAt(Pixel(start)));
        Assert.Equal("https://x.y", label.LinkAt(Pixel(end)));
        Assert.Null(label.LinkAt(Pixel(0)));
        Assert.Null(label.LinkAt(Pixel(end + 2)));
        Assert.Null(label.LinkAt(Pixel(start) + new Vector2(0, 100)));

        // Adds the length of the lines above, because character indices run through the whole
        // text. The point lies half a text size below the top edge of the character.
        Vector2 Pixel(int characterInLastLine)
        {
            var corners = label.Characters[linesAbove.Length + characterInLastLine].Corners;
            var middle = (corners.TopLeft + corners.TopRight) / 2 - new Vector2(0, label.Size / 2);
            return Screen.ToPixel(label.Rectangle.ToWorld(new(middle, 0)));
        }
    }

    [Fact]
    public void A_draw_hook_can_move_a_character()
    {
        var label = Label("I I", 200, 600);
        label.Object.SetParent(AddCanvas());
        Host.Frame();
        Assert.Equal(SKColors.White, ColorAt(label, 0));

        // The hook changes what is drawn, but not label.Characters. ColorAt therefore still looks
        // at the old place, and needs this offset to find the moved letter.
        var up = new Vector2(0, 500);
        label.BeforeDraw += characters =>
        {
            Assert.Equal(label.CharacterCount, characters.Length);
            var corners = characters[0].Corners;
            characters[0].Corners = new(
                corners.BottomLeft + up,
                corners.TopLeft + up,
                corners.TopRight + up,
                corners.BottomRight + up);
        };
        // Adding a hook does not change the text, so the label is told to draw again.
        label.Redraw();
        Host.Frame();
        Assert.NotEqual(SKColors.White, ColorAt(label, 0));
        Assert.Equal(SKColors.White, ColorAt(label, 0, up));
    }

    [Fact]
    public void A_draw_hook_can_recolour_a_character_even_after_the_text_has_changed()
    {
        var label = Label("I I", 200, 600);
        label.Object.SetParent(AddCanvas());
        // Index 2 is the second I, after the space. The hook needs at least three characters, and
        // runs again on fresh ones when the text changes.
        label.BeforeDraw += static characters => characters[2].Color = new(1, 0, 0);
        Host.Frame();
        Assert.Equal(SKColors.Red, ColorAt(label, 2));

        label.Text = "I I I";
        Host.Frame();
        Assert.Equal(SKColors.Red, ColorAt(label, 2));
        Assert.Equal(SKColors.White, ColorAt(label, 4));
    }

    [Fact]
    public void Colour_tags_override_the_label_colour()
    {
        var label = Label("I<color=#FF0000>I</color>", 200, 600);
        label.FaceColor = new(0, 0, 1);
        label.Object.SetParent(AddCanvas());
        Host.Frame();
        Assert.Equal(SKColors.Blue, ColorAt(label, 0));
        Assert.Equal(SKColors.Red, ColorAt(label, 1));
    }

    /// <summary>
    /// The colour of the old text applied to index 1, which no longer exists in the new one;
    /// nothing of it may be used when the single letter is drawn.
    /// </summary>
    [Fact]
    public void A_text_with_colours_can_be_replaced_by_a_shorter_one()
    {
        var label = Label("I<color=#FF0000>I</color>I", 200, 600);
        label.Object.SetParent(AddCanvas());
        Host.Frame();

        label.Text = "I";
        Host.Frame();
        Assert.Equal(SKColors.White, ColorAt(label, 0));
    }

    [Fact]
    public void A_character_that_no_font_has_is_still_visible()
    {
        var label = Label("\uE123", 200, 600);
        label.Object.SetParent(AddCanvas());
        Assert.True(label.TextSize.X > 0);

        // Compares the pictures with and without the character, since the shape drawn for a
        // missing character is not known here. The byte arrays are compared by content.
        var picture = Drawing.Capture().ToPng();
        label.Text = "";
        Assert.NotEqual(picture, Drawing.Capture().ToPng());
    }

    /// <summary>
    /// The last letter has index 7 and lies far below the label's own area. Lines must be left out
    /// by where they are on the screen, not by their place in the label.
    /// </summary>
    [Fact]
    public void The_end_of_a_long_text_is_visible_after_scrolling_to_it()
    {
        const string text = "I\n\n\n\n\n\nI";
        var label = Label(text, 200);
        label.Object.SetParent(AddCanvas());
        label.Rectangle.AnchoredPosition = new(0, 1000);   // the first lines are above the window
        Host.Frame();
        Assert.Equal(SKColors.White, ColorAt(label, text.Length - 1));
    }

    /// <summary>
    /// The small label joins the canvas first, so the large one is drawn with whatever state the
    /// small one has left behind.
    /// </summary>
    [Fact]
    public void A_large_text_can_follow_a_small_one()
    {
        var scene = AddCanvas();
        var small = Label("I", 20);
        small.Rectangle.AnchoredPosition = new(0, 500);
        small.Object.SetParent(scene);
        var large = Label("I", 200);
        large.Object.SetParent(scene);

        Host.Frame();
        Assert.Equal(SKColors.White, ColorAt(large, 0));
    }

    [Fact]
    public void Letters_look_the_same_before_a_character_from_another_font()
    {
        var label = Label("Ж", 200, 600);
        // Left alignment keeps the first letter in place when the second one is added; centred
        // text would shift and change the picture.
        label.Align = Align.Left;
        label.Object.SetParent(AddCanvas());

        var alone = DrawLetter();
        label.Text = "Жم";
        Assert.Equal(alone, DrawLetter());

        byte[] DrawLetter()
        {
            Host.Frame();
            var corners = label.Characters[0].Corners;
            var from = Screen.ToPixel(label.Rectangle.ToWorld(new(corners.BottomLeft, 0)));
            var to = Screen.ToPixel(label.Rectangle.ToWorld(new(corners.TopRight, 0)));
            return Drawing.Capture((int)from.X, (int)from.Y, (int)(to.X - from.X), (int)(to.Y - from.Y)).ToPng();
        }
    }

    [Fact]
    public void Characters_beyond_the_visible_maximum_are_hidden()
    {
        // Letters outside the label's width are still drawn, so the limit alone decides whether
        // the third one appears. It does not reduce CharacterCount.
        var label = Label("III", 200, width: 50);   // the text extends beyond the label
        label.Object.SetParent(AddCanvas());
        label.MaxVisibleCharacters = 2;
        Host.Frame();
        Assert.Equal(3, label.CharacterCount);
        Assert.Equal(SKColors.White, ColorAt(label, 0));
        Assert.Equal(SKColors.White, ColorAt(label, 1));
        Assert.NotEqual(SKColors.White, ColorAt(label, 2));

        label.MaxVisibleCharacters = 3;
        Host.Frame();
        Assert.Equal(SKColors.White, ColorAt(label, 2));
    }

    /// <summary>
    /// Two lines, a colour tag, an outline, an underlay and optionally a hook bring many drawing
    /// steps into the measurement. The first draw may allocate; the next 100 must not add a byte on
    /// this thread.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Drawing_an_unchanged_label_allocates_nothing(bool hooked)
    {
        var label = Label("Twelve points,\n<color=#FF0000>outlined</color>", 60);
        label.OutlineWidth = 4;
        label.UnderlayColor = new(0, 0, 0, 0.5f);
        if (hooked) label.BeforeDraw += characters => characters[3].Corners = characters[0].Corners;
        label.Object.SetParent(AddCanvas());

        using var surface = SKSurface.Create(new SKImageInfo(600, 400));
        using var paint = new SKPaint { IsAntialias = true };
        var state = new DrawState(1, 1, paint);
        label.Draw(surface.Canvas, state);   // warm-up

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) label.Draw(surface.Canvas, state);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Returns the drawn colour at the middle of a character.</summary>
    static SKColor ColorAt(TextLabel label, int character, Vector2 moved = default)
    {
        var corners = label.Characters[character].Corners;
        // The middle of the box suits a letter such as I, whose stroke runs through it. In many
        // other letters this point would show the background.
        var middle = (corners.BottomLeft + corners.TopRight) / 2 + moved;
        var place = Screen.ToPixel(label.Rectangle.ToWorld(new(middle, 0)));
        using var pixel = Drawing.Capture((int)place.X, (int)place.Y, 1, 1).Image!.PeekPixels();
        return pixel.GetPixelColor(0, 0);
    }
}
