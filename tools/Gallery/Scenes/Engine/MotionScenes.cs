using System.Numerics;
using SkiaSharp;

namespace Zorvane.Gallery.Scenes;

/// <summary>What tweens, clips, screens and particles do in the course of time.</summary>
static class MotionScenes
{
    const string Series =
        "picture 1; wait 0.1; picture 2; wait 0.1; picture 3; wait 0.1; picture 4; wait 0.2; picture 5; wait 0.4; picture 6";
    static readonly Color ink = new(0.137f, 0.267f, 0.235f), leaf = new(0.271f, 0.749f, 0.647f);
    static readonly Color sun = new(0.949f, 0.663f, 0.2f), card = new(1, 0.996f, 0.98f);

    /// <summary>Begins a demo in its first frame.</summary>
    sealed class Begin : Component
    {
        public Action Now = static () => { };
        protected override void OnFirstFrame() => Now();
    }

    /// <summary>Takes the calls of the clip.</summary>
    sealed class Counter : Component
    {
        public TextLabel? Label;
        public void Note(string text) => Label!.Text += text + " ";
    }

    /// <summary>Each dot is where the tween stood a tenth of a second after the one before.</summary>
    [Demo("motion/eases", Script = "wait 1.3; picture")]
    static SceneObject Eases()
    {
        var root = Root();
        var y = 780f;
        foreach (var ease in Enum.GetValues<Ease>()) Row(ease.ToString(), t => t.Ease(ease));
        Row("Curve", static t => t.Ease(new Curve(new(0, 0, Out: 3), new(0.6f, 1.15f), new(1, 1))));
        return root;

        void Row(string name, Func<Tween, Tween> eased)
        {
            Label(root, name, -380, y);
            var dot = Dot(root, -220, y, 36, leaf).Rectangle;
            dot.Object.Add<Begin>().Now = () => eased(Tweens.MoveAnchoredX(dot, 410, 1.2f)).OnUpdate(t =>
            {
                if (Time.Frame % 6 == 0) Dot(root, dot.AnchoredPosition.X, dot.AnchoredPosition.Y, 24, leaf with { A = 0.45f });
            });
            y -= 110;
        }
    }

    [Demo("motion/sequences", Script = Series)]
    static SceneObject Sequences()
    {
        var root = Root();
        Label(root, "falling in one after another, shaking", 0, 780);
        Label(root, "punched", -270, 380);
        Label(root, "shaken", 270, 380);
        Label(root, "on a path, looking at its middle", 0, -60);
        root.Add<Begin>().Now = () =>
        {
            var falls = Tweens.Sequence(root);
            for (var i = 0; i < 6; i++)
            {
                var item = Box(root, -375 + 150 * i, 600, 100, sun);
                var start = i / 12f;
                falls.Insert(start, Tweens.ShakeAnchored(item.Rectangle, 1 / 12f, new(10, 10)))
                    .Insert(start, Tweens.MoveAnchoredY(item.Rectangle, 600, 1 / 6f).From(700))
                    .Insert(start, Tweens.Fade(item, 1, 1 / 12f).From(0));
            }
            Tweens.PunchScale(Box(root, -270, 200, 140, leaf).Rectangle, new(0.5f, 0.5f, 0), 1, 5, 1);
            Tweens.ShakeAnchored(Box(root, 270, 200, 140, leaf).Rectangle, 1, new(30, 30));
            var runner = Box(root, 0, 0, 60, sun).Rectangle;
            var middle = root.Rectangle.ToWorld(new(0, -420, 0));
            Vector3[] corners = [new(-350, -670, 0), new(350, -670, 0), new(350, -170, 0), new(-350, -170, 0), new(-350, -670, 0)];
            Tweens.Path(runner, PathKind.Line, [.. corners.Select(root.Rectangle.ToWorld)], 1, middle).Ease(Ease.Linear).OnUpdate(_ =>
                Dot(root, runner.AnchoredPosition.X, runner.AnchoredPosition.Y, 12, leaf));
        };
        return root;
    }

    [Demo("motion/clip", Script = Series)]
    static SceneObject ClipWithCalls()
    {
        var root = Root();
        var view = Box(root, 0, 200, 420, card).Object;
        Box(view, 0, 0, 200, leaf).Object.Name = "Icon";
        view.Add<Counter>().Label = Label(root, "", 0, -150);
        var player = view.Add<ClipPlayer>();
        player.PlayOnEnable = true;
        player.Clips.Add(new Clip("pop", 0.8f)
            .Scale("Icon", new(0, 0), new(0.3f, 1.2f), new(0.45f, 1))
            .Turn("Icon", new(0.3f, 0), new(0.8f, 90, Ease.InOutQuad))
            .Tint("Icon", (0.3f, leaf), (0.8f, sun))
            .Call<Counter>(0, static c => c.Note("start"))
            .Call<Counter>(0.3f, static c => c.Note("large"))
            .Call<Counter>(0.8f, static c => c.Note("end")));
        return root;
    }

    [Demo("motion/screen", Script = """
        picture 1; wait 0.05; picture 2; wait 0.07; picture 3; wait 0.5; picture 4; wait 0.43; picture 5; wait 0.2; picture 6
        """)]
    static SceneObject ScreenOpensAndCloses()
    {
        var root = Root();
        var screen = new SceneObject("Screen", root);
        screen.Rectangle.SizeDelta = root.Rectangle.SizeDelta;
        screen.Add<CanvasGroup>();
        Box(screen, 0, 0, 1080, ink with { A = 0.5f }).Rectangle.SizeDelta = new(1080, 1920);
        var panel = Box(screen, 0, 0, 800, card).Object;
        panel.Name = "Panel";
        Label(panel, "Panel", 0, 300);
        Box(panel, 0, 0, 300, leaf);
        var animator = screen.Add<Animator>();
        (animator.Graph, animator.KeepState) = (ScreenMotion.Graph, true);
        screen.Add<Begin>().Now = () =>
        {
            animator.Trigger("Open");
            Tweens.After(screen, 1, () => animator.Trigger("Close"));
        };
        return root;
    }

    [Demo("motion/particles", Script = Series)]
    static SceneObject Particles()
    {
        var root = Root();
        Label(root, "a burst", -270, 850);
        Label(root, "a trail that stays behind", 250, 850);
        Label(root, "drawn to a place", 0, 180);

        var burst = Emitter(root, -270, 560, sun);
        (burst.StartSpeed, burst.Gravity, burst.Spin, burst.Variety, burst.StartSize) = (500, 700, 200, 0.6f, 46);
        burst.AlphaOverLife = new(new(0, 1), new(0.6f, 1), new(1, 0));
        burst.Object.Add<Begin>().Now = () => burst.Emit(60);

        var trail = Emitter(root, 60, 480, leaf);
        (trail.InWorld, trail.Rate, trail.Loop, trail.PlayOnEnable, trail.StartSpeed) = (true, 120, true, true, 30);
        trail.SizeOverLife = new(new(0, 1, Out: -1), new(1, 0, In: -1));
        trail.Object.Add<Begin>().Now = () => Tweens.Path(trail.Rectangle, PathKind.Smooth,
            [.. new Vector3[] { new(60, 480, 0), new(200, 700, 0), new(330, 480, 0), new(470, 700, 0) }.Select(root.Rectangle.ToWorld)], 1);

        var coins = Emitter(root, -350, -650, sun);
        (coins.Box, coins.StartSpeed, coins.StartLifetime, coins.Variety) = (new(160, 160), 500, 0.8f, 0.5f);
        var goal = Box(root, 350, 0, 120, leaf);
        var attractor = goal.Object.Add<ParticleAttractor>();
        (attractor.Emitter, attractor.MaxSpeed) = (coins, 7);
        attractor.Arrived.Wire(goal, static g => g.Rectangle.SizeDelta += new Vector2(2));
        coins.Object.Add<Begin>().Now = () => coins.Emit(30);
        return root;
    }

    static ParticleSystem Emitter(SceneObject parent, float x, float y, Color color)
    {
        var o = Place(parent, "Particles", x, y, 10, 10);
        o.Add<ParticleSystemCanvasRenderer>();
        var system = o.Get<ParticleSystem>()!;
        (system.StartColor, system.StartSize, system.Sheet.Sprite) = (color, 40, round);
        return system;
    }

    static readonly Sprite round = Sprite.Draw(64, 64, static canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(32, 32, 30, paint);
    });

    static SceneObject Root()
    {
        var root = new SceneObject("Motion");
        root.Rectangle.SizeDelta = new(1080, 1920);
        return root;
    }

    static SceneObject Place(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var o = new SceneObject(name, parent);
        (o.Rectangle.AnchoredPosition, o.Rectangle.SizeDelta) = (new(x, y), new(width, height));
        return o;
    }

    static Image Box(SceneObject parent, float x, float y, float side, Color color)
    {
        var image = Place(parent, "Box", x, y, side, side).Add<Image>();
        image.Color = color;
        return image;
    }

    static Image Dot(SceneObject parent, float x, float y, float side, Color color)
    {
        var image = Box(parent, x, y, side, color);
        image.Sprite = round;
        return image;
    }

    static TextLabel Label(SceneObject parent, string text, float x, float y)
    {
        var label = Place(parent, "Label", x, y, 900, 60).Add<TextLabel>();
        (label.Text, label.Size, label.FaceColor, label.Align) = (text, 36, ink, Align.Center);
        return label;
    }
}
