using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class TextLabelTests : HostTest
{
    static TextLabel Label(string text, float size = 100, float width = 1000, bool wrap = false)
    {
        var label = new SceneObject("label").Add<TextLabel>();
        label.Rectangle.SizeDelta = new(width, 400);
        label.Size = size;
        label.Wrap = wrap;
        label.Text = text;
        return label;
    }

    static float Left(TextLabel label, int character) => label.Characters[character].Corners.BottomLeft.X;

    [Theory]
    [InlineData("<mspace=0.6em>1<mspace=0.3em>,<mspace=0.6em>234", 270)]
    [InlineData("<mspace=0.6em>8<mspace=0.3em>,<mspace=0.6em>888", 270)]
    [InlineData("<mspace=0.5em>ab</mspace><size=0>hidden</size>", 100)]
    [InlineData("<mspace=0.5em><size=900>ab", 200)]   // limited to twice the label's text size
    public void Monospace_tags_fix_the_character_width_in_every_language(string text, float width)
    {
        var original = CultureInfo.CurrentCulture;
        foreach (var language in (string[])["en", "de"])
        {
            CultureInfo.CurrentCulture = new(language);
            var shown = Label(text).TextSize.X;
            CultureInfo.CurrentCulture = original;
            Assert.Equal(width, shown, 1e-3f);
        }
    }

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

        var label = Label(text);
        Assert.Equal(shown.Length, label.CharacterCount);
        label.ReadsTags = false;
        Assert.Equal(text.Replace("\r", "").Length, label.CharacterCount);
    }

    [Fact]
    public void Font_tags_select_a_font_and_unknown_fonts_are_ignored()
    {
        var titles = Font.Default;
        Resources.Register("Titles", () => titles);
        List<StyledSpan> spans = [];
        Markup.Read("a<font=Titles>b<font=Nothing>c</font></font>d", [], spans);
        Assert.Equal([null, titles, titles, null], spans.Select(s => s.Style.Font));
    }

    [Theory]
    [InlineData("", 1000, 0)]
    [InlineData("two words", 1000, 1)]
    [InlineData("two words", 400, 2)]
    [InlineData("two words   ", 400, 2)]
    [InlineData("incomprehensibilities", 400, 3)]
    [InlineData("one\n\nthree\n", 1000, 4)]
    [InlineData("12\u00A0345\u00A0678", 400, 2)]
    public void Lines_break_at_spaces_and_inside_words_only_if_necessary(string text, float width, int lines)
    {
        var label = Label(text, width: width, wrap: true);
        Assert.Equal(lines, label.LineCount);
        Assert.Equal(label.TextSize.Y, label.Preferred(Axis.Vertical));
        Assert.True(label.TextSize.X <= width);
    }

    [Fact]
    public void Centred_text_is_split_into_balanced_lines_without_breaking_words()
    {
        var label = Label("one two three four five six", width: 1150, wrap: true);
        label.Align = Align.TopLeft;
        var lines = label.LineCount;
        var wide = label.TextSize.X;

        label.Align = Align.Top;
        Assert.Equal((2, 2), (lines, label.LineCount));
        Assert.InRange(label.TextSize.X, 1, wide * 0.8f);

        const string longWord = "incomprehensibilities";
        foreach (var text in (string[])[$"all {longWord}", $"{longWord} all"])
        {
            label.Text = text;
            Assert.Equal(2, label.LineCount);

            var start = text.IndexOf(longWord);
            var end = start + longWord.Length - 1;
            Assert.Equal(label.Characters[start].Corners.BottomLeft.Y, label.Characters[end].Corners.BottomLeft.Y);
        }
    }

    [Fact]
    public void A_label_as_wide_as_its_text_stays_on_one_line()
    {
        foreach (var size in (ReadOnlySpan<float>)[13, 28, 33.3f, 44, 57.7f, 128])
        {
            var label = Label("Five words on one line", size, wrap: true);
            label.Rectangle.SetSize(Axis.Horizontal, label.Preferred(Axis.Horizontal));
            Assert.Equal(1, label.LineCount);
        }
    }

    [Fact]
    public void Measurements_are_up_to_date_after_every_change()
    {
        var label = Label("aaa", width: 600);
        label.Align = Align.Left;
        Assert.Equal(-300, Left(label, 0), 1e-3f);
        label.Align = Align.Right;
        Assert.Equal(300, label.Characters[2].Corners.TopRight.X, 1e-3f);

        label.Rectangle.SetSize(Axis.Horizontal, 800);
        Assert.Equal(400, label.Characters[2].Corners.TopRight.X, 1e-3f);

        var width = label.TextSize.X;
        label.Size = 50;
        Assert.Equal(width / 2, label.TextSize.X, 1e-3f);

        label.Text = "aaa aaa";
        label.Rectangle.SetSize(Axis.Horizontal, 100);
        label.Wrap = true;
        Assert.Equal((7, 2), (label.CharacterCount, label.LineCount));
    }

    [Fact]
    public void Numbers_and_Latin_names_run_left_to_right_in_right_to_left_text()
    {
        const string text = "لعبة 123 من Zorvane!";
        var label = Label(text, 40);
        var number = text.IndexOf('1');
        var name = text.IndexOf('Z');

        // Some characters, in the order in which they are seen.
        int[] leftToRight = [text.Length - 1, name, name + 1, name + 5, name + 6, number, number + 1, number + 2, 1, 0];
        for (var i = 1; i < leftToRight.Length; i++)
        {
            var character = leftToRight[i - 1];
            var next = leftToRight[i];
            Assert.True(Left(label, character) < Left(label, next), $"{character} is not left of {next}");
        }
    }

    [Theory]
    [InlineData("שלום (Zorvane) 5", "5 |Zorvane| אאאא")]
    [InlineData("שלום [a, b] 50% {שלום}", "|אאאא| 50% |a, b| אאאא")]
    [InlineData("Zorvane (שלום) 5", "Zorvane |אאאא| 5")]
    [InlineData("שלום 12:30 Windows 11", "Windows 11 12:30 אאאא")]
    public void Brackets_and_numbers_stay_intact_in_mixed_direction_text(string text, string seen)
    {
        var label = Label(text, 40);
        var characters = Enumerable.Range(0, text.Length).OrderBy(i => Left(label, i)).Select(i => Simplify(text[i]));
        Assert.Equal(seen, string.Concat(characters));

        static char Simplify(char character)
        {
            if ("()[]{}".Contains(character)) return '|';
            return character >= 'א' ? 'א' : character;
        }
    }

    [Fact]
    public void Each_line_runs_in_the_direction_of_its_own_text()
    {
        var label = Label("ab\nשל\nab");
        int[] lineStarts = [0, 3, 6];
        Assert.Equal([true, false, true], lineStarts.Select(start => Left(label, start) < Left(label, start + 1)));
    }

    [Fact]
    public void A_space_has_a_position_but_is_not_visible()
    {
        var label = Label("a b");
        Assert.Equal([true, false, true], label.Characters.Select(c => c.Visible));
        Assert.True(label.Characters[1].Corners.BottomRight.X > Left(label, 1));
    }

    [Fact]
    public void Installed_fonts_supply_the_characters_that_the_own_font_lacks()
    {
        const string font = "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf";
        Assert.SkipUnless(File.Exists(font), "The test needs the font DejaVu Sans.");

        Assert.Equal("", Label("").MissingCharacters("م😀"));
        Assert.Equal(Width("(") + Width("مرحبا"), Width("(مرحبا"), 0.01f);
        Assert.True(Width("😀") < 1.5f * Width("\uE123"));   // a single character

        static float Width(string text) => Label(text).TextSize.X;
    }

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

    [Fact]
    public void Links_are_found_at_their_screen_position()
    {
        var scene = AddCanvas();
        const string linesAbove = "There are two lines\nabove the last one:\n";
        const string lastLine = "see <link=\"https://x.y\">this</link> now";
        var label = Label(linesAbove + lastLine, 40);
        label.Object.SetParent(scene);

        Assert.Null(label.LinkAt(Pixel(0)));
        Assert.Equal("https://x.y", label.LinkAt(Pixel(4)));
        Assert.Equal("https://x.y", label.LinkAt(Pixel(7)));
        Assert.Null(label.LinkAt(Pixel(9)));
        Assert.Null(label.LinkAt(Pixel(5) + new Vector2(0, 100)));

        Vector2 Pixel(int characterInLastLine)
        {
            var corners = label.Characters[linesAbove.Length + characterInLastLine].Corners;
            var middle = (corners.TopLeft + corners.TopRight) / 2 - new Vector2(0, label.Size / 2);
            return Screen.ToPixel(label.Rectangle.ToWorld(new(middle, 0)));
        }
    }

    [Fact]
    public void A_draw_hook_can_move_and_recolour_characters()
    {
        var label = Label("I I", 200, 600);
        label.Object.SetParent(AddCanvas());
        Host.Frame();
        Assert.Equal(SKColors.White, ColorAt(label, 0));

        var move = Vector2.Zero;
        label.BeforeDraw += characters =>
        {
            Assert.Equal(label.CharacterCount, characters.Length);
            var corners = characters[0].Corners;
            characters[0].Corners = new(
                corners.BottomLeft + move,
                corners.TopLeft + move,
                corners.TopRight + move,
                corners.BottomRight + move);
            characters[2].Color = new(1, 0, 0);
        };
        move = new(0, 500);
        label.Redraw();
        Host.Frame();
        Assert.NotEqual(SKColors.White, ColorAt(label, 0));
        Assert.Equal(SKColors.White, ColorAt(label, 0, move));
        Assert.Equal(SKColors.Red, ColorAt(label, 2));

        label.Text = "I I I";
        Host.Frame();
        Assert.Equal((SKColors.Red, SKColors.White), (ColorAt(label, 2), ColorAt(label, 4)));
    }

    [Fact]
    public void Colour_tags_override_the_label_colour_and_missing_glyphs_are_visible()
    {
        var label = Label("I<color=#FF0000>I</color>\uE123", 200, 600);
        label.FaceColor = new(0, 0, 1);
        label.Object.SetParent(AddCanvas());
        Host.Frame();
        Assert.Equal((SKColors.Blue, SKColors.Red), (ColorAt(label, 0), ColorAt(label, 1)));

        label.Text = "\uE123";
        var width = label.TextSize.X;
        var picture = Drawing.Capture().ToPng();
        label.Text = "";
        Assert.True(width > 0);
        Assert.NotEqual(picture, Drawing.Capture().ToPng());
    }

    [Fact]
    public void Letters_look_the_same_before_a_character_from_another_font()
    {
        var label = Label("Ж", 200, 600);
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
        var label = Label("III", 200, width: 50);   // the text extends beyond the label
        label.Object.SetParent(AddCanvas());
        label.MaxVisibleCharacters = 2;
        Host.Frame();
        Assert.Equal((3, SKColors.White, SKColors.White), (label.CharacterCount, ColorAt(label, 0), ColorAt(label, 1)));
        Assert.NotEqual(SKColors.White, ColorAt(label, 2));

        label.MaxVisibleCharacters = 3;
        Host.Frame();
        Assert.Equal(SKColors.White, ColorAt(label, 2));
    }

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
        var pixel = PixelOf(label, character, moved);
        using var picture = SKBitmap.Decode(Drawing.Capture().ToPng());
        return picture.GetPixel((int)pixel.X, Screen.Height - 1 - (int)pixel.Y);
    }

    /// <summary>Returns the middle of a character, in pixels from the lower left corner.</summary>
    static Vector2 PixelOf(TextLabel label, int character, Vector2 moved = default)
    {
        var corners = label.Characters[character].Corners;
        var middle = (corners.BottomLeft + corners.TopRight) / 2 + moved;
        return Screen.ToPixel(label.Rectangle.ToWorld(new(middle, 0)));
    }
}
