/*
 * Checks the building blocks of the user interface: whether copies of a template work on their
 * own, how controls react to the pointer and to being disabled, and whether colours can be read.
 * Most tests place controls on the shared Canvas, let Host run long enough for layout and
 * animation, and then read positions, colours or counts. Pointer input is fed through InputFeed
 * and takes effect in the frames that follow, so Point and Click run frames themselves.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class LookTests : PageTest
{
    /// <summary>
    /// A small popup whose component refers to its own children in three ways, as a label, an
    /// object and a rectangle, so that copying has each kind of reference to redirect.
    /// </summary>
    sealed class Question : Component
    {
        public TextLabel? Answer;
        public SceneObject? AnswerObject;
        public Rectangle? AnswerRectangle;

        void Say(string text) => Answer!.Text = text;

        public static SceneObject Build()
        {
            // The component is created first, as the calls below write straight into its fields.
            var root = Popup("Question").Add(out Question question);
            var answer = Text("")
                .Get(out question.Answer)
                .Get(out question.AnswerObject)
                .Get(out question.AnswerRectangle);
            // The handler gets the question as an argument and captures nothing. A captured
            // variable would keep pointing to the template, while the argument can be replaced
            // with the copy's own component.
            var noButton = QuietButton("No").OnClick(question, static q => q.Say("no"));
            var yesButton = MainButton("Yes").OnClick(question, static q => q.Say("yes"));
            return root.With(Title("Well?"), answer, Row(noButton, yesButton));
        }
    }

    [Fact]
    public void Copies_of_a_popup_are_independent()
    {
        var template = Question.Build();
        var below = template.Instantiate(Canvas).Get<Question>()!;
        var above = template.Instantiate(Canvas).Get<Question>()!;

        // The two copies lie at the same place, so the click reaches the one added last; the other
        // must keep its empty answer.
        Click(above.Object, "Yes");
        Assert.Equal("yes", above.Answer!.Text);
        Assert.Equal("", below.Answer!.Text);
    }

    [Fact]
    public void References_within_a_template_lead_to_the_same_object_in_a_copy()
    {
        var copy = Question.Build().Instantiate(Canvas).Get<Question>()!;
        // Comparing with the label's own object shows that the references agree with each other
        // within the copy.
        Assert.Same(copy.Answer!.Object, copy.AnswerObject);
        Assert.Same(copy.Answer.Rectangle, copy.AnswerRectangle);
    }

    [Fact]
    public void A_button_face_sinks_while_pressed_and_rises_again()
    {
        Canvas.With(MainButton("Play"));
        var face = Canvas.GetInChildren<ButtonFace>()!.Face!.Rectangle;
        Host.Frame();

        Point(Canvas, "Play");
        InputFeed.Press();
        Host.Run(0.3);
        // Down is negative. After 0.3 seconds the face must have sunk by at least half of the lip,
        // but not beyond it.
        Assert.InRange(face.AnchoredPosition.Y, -ButtonStyle.Lip, -ButtonStyle.Lip / 2);

        // Leaves the button with the pointer still held down, which lets the face rise. Coming
        // back sinks it again without a new press.
        InputFeed.Move(new(5, 5));
        Host.Run(0.3);
        Assert.Equal(0, face.AnchoredPosition.Y);
        Point(Canvas, "Play");
        Host.Run(0.3);
        Assert.InRange(face.AnchoredPosition.Y, -ButtonStyle.Lip, -ButtonStyle.Lip / 2);

        InputFeed.Release();
        Host.Run(0.3);
        Assert.Equal(0, face.AnchoredPosition.Y);
    }

    [Fact]
    public void A_button_in_a_column_grows_with_its_text()
    {
        Canvas.With(Column(MainButton("Play")));
        Host.Frame();
        var button = Canvas.GetInChildren<Button>()!;
        // Sizes are set by the layout, so a frame has to run before this is read, and another
        // after the text has changed.
        var before = button.Rectangle.Size.X;

        button.GetInChildren<TextLabel>()!.Text = "Play the next level";
        Host.Frame();
        Assert.True(button.Rectangle.Size.X > before + 100);
    }

    [Fact]
    public void A_disabled_button_regains_its_colours_when_enabled()
    {
        Canvas.With(MainButton("Play", Tiles.Coin));
        var button = Canvas.GetInChildren<Button>()!;
        Host.Frame();
        var before = Looks();

        button.Interactable = false;
        // Leaves time for the colours to fade; the same wait follows below, before the comparison
        // with the first state.
        Host.Run(0.3);
        Assert.NotEqual(before, Looks());

        button.Interactable = true;
        Host.Run(0.3);
        Assert.Equal(before, Looks());

        // Lists colour and sprite of each graphic in a fixed order, so two lists are equal only if
        // every part looks the same. Graphics other than images count with a null sprite.
        List<(Color, Sprite?)> Looks() =>
            [.. Canvas.GetAllInChildren<Graphic>().Select(static g => (g.Color, (g as Image)?.Sprite))];
    }

    [Fact]
    public void A_switch_displays_values_set_silently_by_code()
    {
        Canvas.With(Switch());
        var toggle = Canvas.GetInChildren<Toggle>()!;
        var images = toggle.GetAllInChildren<Image>();
        var green = images.Find(static i => i.Name == "On")!;
        var knob = images.Find(static i => i.Name == "Knob")!.Rectangle;

        Host.Frame();
        var off = knob.AnchoredPosition.X;
        Assert.Equal(0, green.Color.A);

        // Sets the value without telling listeners, so the switch has to notice the new state by
        // itself.
        toggle.SetSilently(true);
        Host.Run(0.3);
        Assert.True(knob.AnchoredPosition.X > off + 40);
        Assert.Equal(1, green.Color.A);
    }

    [Fact]
    public void A_switch_is_dimmed_while_it_is_disabled()
    {
        Canvas.With(Switch().Get(out Toggle toggle).Get(out CanvasGroup look));
        toggle.Interactable = false;
        Host.Frame();
        // One frame is enough here: a switch that starts out disabled is dimmed at once and does
        // not fade first.
        Assert.InRange(look.Alpha, 0, 0.5f);

        toggle.Interactable = true;
        Host.Run(0.5);
        Assert.Equal(1, look.Alpha);

        toggle.Interactable = false;
        Host.Run(0.5);
        Assert.InRange(look.Alpha, 0, 0.5f);

        // The change happens while the object is inactive and cannot animate. Once active again,
        // the switch must show its full strength in the first frame.
        toggle.Object.SetActive(false);
        toggle.Interactable = true;
        toggle.Object.SetActive(true);
        Host.Frame();
        Assert.Equal(1, look.Alpha);
    }

    [Fact]
    public void A_progress_bar_does_not_block_presses_on_the_card_behind_it()
    {
        var card = Raised(ButtonStyle.Quiet, "Plants").Size(600, 200).Get(out CorvantisButton button);
        var progress = Progress("1 / 2").Floating().Pin(Align.Center).Get(out Slider bar);
        Canvas.With(card.With(progress));
        // An interactable slider would normally take the press and move its value, so both the
        // count and the value are checked below.
        bar.Interactable = true;   // as in the widget of an active collection event
        var presses = 0;
        button.onPointerDown += () => presses++;

        Host.Frame();
        Press(Middle);
        Assert.Equal(1, presses);
        Assert.Equal(0, bar.Value);
    }

    [Fact]
    public void A_page_receives_the_clicks_on_it_instead_of_the_controls_below()
    {
        // The page is added after the button and so lies above it.
        Canvas.With(MainButton("Play").Get(out Button button), Page("Page"));
        var clicks = 0;
        button.Clicked.Add(() => clicks++);
        Host.Frame();
        Click(Middle);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_card_is_highlighted_only_while_the_pointer_is_over_it()
    {
        Canvas.With(MeadowButton("Meadow").Size(600, 300).Get(out Button card));
        var light = Canvas.GetInChildren<HoverLight>()!.Light!;

        Move(Middle);
        Assert.Equal(1, light.Color.A);

        // Switched off and on under the pointer, the card must still notice when the pointer
        // leaves, or the light would stay on.
        card.Object.SetActive(false);
        card.Object.SetActive(true);
        InputFeed.Leave();
        Host.Run(0.3);
        Assert.Equal(0, light.Color.A);
    }

    [Fact]
    public void Clickable_controls_play_a_sound()
    {
        Canvas.With(Column(
            MainButton("Play"),
            RoundButton(Icons.Back),
            MeadowButton("Meadow"),
            Switch(),
            Choice("One", "Two"),
            Stars(),
            Tab(Icons.Home, "Home"),
            PageTab(Icons.Flag, "Map"),
            ListItem("Line", 72, out Button _)));
        Host.Frame();

        var controls = Canvas.GetAllInChildren<Selectable>()
            .FindAll(static control => control.GetInChildren<Image>()!.TakesHits);
        // Assert.All also passes for an empty list, so the count makes sure that the nine controls
        // were really found.
        Assert.Equal(9, controls.Count);
        Assert.All(controls, static control => Assert.NotEqual(default, control.Get<SoundEffectPlayer>()!.playOn));
    }

    [Fact]
    public void An_idle_screen_is_not_redrawn()
    {
        Canvas.With(Page("Page").With(Column(
            MainButton("Play"),
            RoundButton(Icons.Back),
            Switch(),
            Slide(),
            Progress("1 / 2"),
            Entry("Name"),
            Choice("One", "Two"))));
        // Lets the first layout and animations end, so that the pictures counted afterwards would
        // come from an idle screen.
        Host.Run(0.5);

        var pictures = Drawing.FrameCount;
        Host.Run(1);
        Assert.Equal(pictures, Drawing.FrameCount);
    }

    [Fact]
    public void Text_has_sufficient_contrast_to_its_background()
    {
        var sand = new Color(0.937f, 0.898f, 0.816f);   // the standard background at the bottom of a page
        (Color Words, Color Ground)[] pairs =
        [
            (Ink, Paper), (Ink, sand), (Ink, Gold), (QuietInk, Paper), (QuietInk, sand),
            (Bright, Coral), (Bright, Leaf), (Leaf, Paper),
        ];
        // 4.5 is the least contrast that the WCAG guidelines ask for normal text, and 21 is the
        // greatest possible, that of black and white.
        Assert.All(pairs, static p => Assert.InRange(Contrast(p.Words, p.Ground), 4.5f, 21));
    }

    /// <summary>
    /// Divides the lighter by the darker, so the order of the colours does not matter. White has a
    /// light of 1 and black 0, which gives 1.05 / 0.05 = 21; the added 0.05 also prevents a
    /// division by zero.
    /// </summary>
    static float Contrast(Color a, Color b)
    {
        var x = Light(a) + 0.05f;
        var y = Light(b) + 0.05f;
        return Math.Max(x, y) / Math.Min(x, y);

        static float Light(Color c) => 0.2126f * Linear(c.R) + 0.7152f * Linear(c.G) + 0.0722f * Linear(c.B);
        // Turns an sRGB channel from 0 to 1 into linear light, as the weights above apply to
        // linear values.
        static float Linear(float v) => v <= 0.04045f ? v / 12.92f : MathF.Pow((v + 0.055f) / 1.055f, 2.4f);
    }

    void Click(SceneObject inside, string name)
    {
        // Lays out newly added controls, as Point reads the position of the button before it runs
        // a frame of its own.
        Host.Frame();
        Point(inside, name);
        InputFeed.Press();
        Host.Frame();
        InputFeed.Release();
        Host.Frame();
    }

    /// <summary>
    /// Moves the pointer to the first button with this name among the children of the given object.
    /// An unknown name ends the test with a NullReferenceException.
    /// </summary>
    void Point(SceneObject inside, string name)
    {
        var button = inside.GetAllInChildren<Button>().Find(b => b.Name == name)!;
        InputFeed.Move(Pixel.Of(button.Rectangle));
        Host.Frame();
    }
}
