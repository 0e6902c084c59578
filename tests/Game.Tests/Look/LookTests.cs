/*
 * Tests the shared look of buttons, switches, pages and popups on a bare canvas, without starting
 * the game. The constructor sets up a camera and a canvas on an offscreen host, which Dispose
 * releases. Tests add controls built by Look, feed pointer input, and run the host so that motions
 * can play before positions and colours are read. The contrast test needs no scene, as it
 * calculates with the colours alone.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class LookTests : IDisposable
{
    /// <summary>
    /// A popup whose component keeps references to its own parts. They are filled in while the
    /// template is built, so a copy works only if Instantiate redirects them to the copied parts.
    /// </summary>
    sealed class Question : Component
    {
        public TextLabel? Answer;
        public SceneObject? Place;
        public Rectangle? Box;
        void Say(string text) => Answer!.Text = text;

        /// <summary>
        /// The click handlers are static and receive the component as an argument. This lets a copy
        /// pass its own component, where a captured variable would still point to the template.
        /// </summary>
        public static SceneObject Build() => Popup("Question").Add(out Question question).With(
            Title("Well?"),
            Text("").Get(out question.Answer).Get(out question.Place).Get(out question.Box),
            Row(
                QuietButton("No").OnClick(question, static q => q.Say("no")),
                MainButton("Yes").OnClick(question, static q => q.Say("yes"))));
    }

    readonly OffscreenHost host = new(pictures: false);
    readonly SceneObject canvas;

    public LookTests()
    {
        // Pixel.Of converts places through Camera.Main, so pointing at a control needs a camera.
        SceneObject.Create("Camera").Add<Camera>();
        canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        canvas.Add<Raycaster>();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Copies_of_a_popup_answer_for_themselves()
    {
        var template = Question.Build();
        var below = template.Instantiate(canvas).Get<Question>()!;
        var above = template.Instantiate(canvas).Get<Question>()!;
        Click(above.Object, "Yes");
        // The popup below keeps its empty text, so the click reached neither a shared component
        // nor the wrong copy.
        Assert.Equal(("", "yes"), (below.Answer!.Text, above.Answer!.Text));
        Assert.Equal((above.Answer.Object, above.Answer.Rectangle), (above.Place, above.Box));
    }

    [Fact]
    public void A_face_sinks_while_it_is_pressed_and_comes_back()
    {
        canvas.With(MainButton("Play"));
        var face = canvas.GetInChildren<GlazedFace>()!.Face!.Rectangle;
        host.Frame();
        Point(canvas, "Play");
        InputFeed.Press();
        host.Run(0.3);
        // Down is negative. The face has to sink by at least half the lip but not beyond it.
        Assert.InRange(face.AnchoredPosition.Y, -Glaze.Lip, -Glaze.Lip / 2);
        InputFeed.Release();
        host.Run(0.3);
        Assert.Equal(0, face.AnchoredPosition.Y);
    }

    [Fact]
    public void A_greyed_button_gets_its_colours_back()
    {
        canvas.With(MainButton("Play", Tiles.Coin));
        var button = canvas.GetInChildren<Button>()!;
        host.Frame();
        // Taken after one frame, when the button has its normal look, to be compared with the
        // greyed and the restored state.
        var before = Looks();
        button.Interactable = false;
        host.Run(0.3);
        Assert.NotEqual(before, Looks());
        button.Interactable = true;
        host.Run(0.3);
        Assert.Equal(before, Looks());

        // Records the colour and sprite of each graphic, with null for the sprite of one that is
        // not an image. The lists are compared element by element.
        List<(Color, Sprite?)> Looks() => [.. canvas.GetAllInChildren<Graphic>().Select(static g => (g.Color, (g as Image)?.Sprite))];
    }

    [Fact]
    public void A_switch_shows_what_code_sets_silently()
    {
        canvas.With(Switch());
        var toggle = canvas.GetInChildren<Toggle>()!;
        var images = toggle.GetAllInChildren<Image>();
        var (green, knob) = (images.Find(static i => i.Name == "On")!, images.Find(static i => i.Name == "Knob")!.Rectangle);
        host.Frame();
        var off = knob.AnchoredPosition.X;
        Assert.Equal(0, green.Color.A);
        toggle.SetSilently(true);
        host.Run(0.3);
        // The knob has to travel to the right by more than 40 units while the green image fades in
        // from 0 to 1.
        Assert.True(knob.AnchoredPosition.X > off + 40);
        Assert.Equal(1, green.Color.A);
    }

    [Fact]
    public void A_page_at_rest_draws_nothing()
    {
        canvas.With(Page("Page").With(Column(
            MainButton("Play"), RoundButton(Icons.Back), Switch(), Slide(), Progress("1 / 2"), Entry("Name"), Choice("One", "Two"))));
        // Lets motions that start with the page come to rest, so that the following second must
        // not add a single picture.
        host.Run(0.5);
        var pictures = Drawing.Pictures;
        host.Run(1);
        Assert.Equal(pictures, Drawing.Pictures);
    }

    [Fact]
    public void Words_stand_out_from_what_they_are_written_on()
    {
        var sand = new Color(0.937f, 0.898f, 0.816f);   // the darkest of the light behind pages
        (Color Words, Color Ground)[] pairs =
            [(Ink, Paper), (Ink, sand), (Ink, Gold), (QuietInk, Paper), (QuietInk, sand), (Bright, Coral), (Bright, Leaf), (Leaf, Paper)];
        // 4.5 is the minimum contrast that WCAG asks for normal text. 21 is the highest possible
        // value, black on white: 1.05 / 0.05.
        Assert.All(pairs, static p => Assert.InRange(Contrast(p.Words, p.Ground), 4.5f, 21));
    }

    /// <summary>
    /// Returns the WCAG contrast ratio. The lighter colour is divided by the darker one, so the
    /// order of the arguments does not matter.
    /// </summary>
    static float Contrast(Color a, Color b)
    {
        var (x, y) = (Light(a) + 0.05f, Light(b) + 0.05f);
        return Math.Max(x, y) / Math.Min(x, y);

        static float Light(Color c) => 0.2126f * Linear(c.R) + 0.7152f * Linear(c.G) + 0.0722f * Linear(c.B);
        // Turns an sRGB channel from 0 to 1 into linear light, which the weights above require.
        // Dark values lie on the straight part of the curve.
        static float Linear(float v) => v <= 0.04045f ? v / 12.92f : MathF.Pow((v + 0.055f) / 1.055f, 2.4f);
    }

    void Click(SceneObject inside, string name)
    {
        host.Frame();
        Point(inside, name);
        InputFeed.Press();
        // Press and release need a frame each, or the button would not see them as separate steps.
        host.Frame();
        InputFeed.Release();
        host.Frame();
    }

    void Point(SceneObject inside, string name)
    {
        InputFeed.Move(Pixel.Of(inside.GetAllInChildren<Button>().Find(b => b.Name == name)!.Rectangle));
        host.Frame();
    }
}
