/*
 * Shows tweens and particles on a sheet of fixed size whose coordinates start at its centre. The
 * demo methods first build the whole tree and hand the motion to a FirstFrameAction, so that it
 * starts with the first frame and not during the build. Some moving dots call LeaveTrace on each
 * update or every few frames, which makes their speed visible in a single picture. Follow turns
 * places on the sheet into world positions, so an object needs a parent before it is called.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Tweens and particles over time.</summary>
static class MotionScenes
{
    /// <summary>
    /// The six pictures come about 0, 0.1, 0.2, 0.3, 0.5 and 0.9 seconds after the first, so the
    /// last one still falls within the tweens that take one second.
    /// </summary>
    const string Series = """
        picture 1; wait 0.1; picture 2; wait 0.1; picture 3
        wait 0.1; picture 4; wait 0.2; picture 5; wait 0.4; picture 6
        """;

    /// <summary>Runs an action in the first frame.</summary>
    sealed class FirstFrameAction : Component
    {
        /// <summary>
        /// The empty default lets the component run its first frame even when nobody has set an
        /// action.
        /// </summary>
        public Action Now = static () => { };
        protected override void OnFirstFrame() => Now();
    }

    /// <summary>All easing curves. Dots mark the position of each tween every tenth of a second.</summary>
    [Demo("motion/eases", Script = "wait 1.3; picture")]
    static SceneObject Eases()
    {
        var sheet = Sheet();
        var y = 780f;
        foreach (var ease in Enum.GetValues<Ease>()) Line(ease.ToString(), t => t.Ease(ease));
        // The curve rises above its end value, to 1.15 at 60% of the time, so this dot runs past
        // its goal and comes back.
        Line("Curve", static t => t.Ease(new Curve(new(0, 0, Out: 3), new(0.6f, 1.15f), new(1, 1))));
        return sheet;

        void Line(string name, Func<Tween, Tween> eased)
        {
            var runner = Dot(Leaf, 36, -220, y);
            sheet.With(Text(name).Pin(Align.Center, -380, y), runner);
            y -= 110;

            // The height is read from the runner, because y has already moved on to the next line
            // by now. The dot travels 630 units, from -220 to 410.
            var end = new Vector2(410, runner.Rectangle.AnchoredPosition.Y);
            runner.Add<FirstFrameAction>().Now = () =>
            {
                var move = Tweens.MoveAnchored(runner.Rectangle, end, 1.2f);
                eased(move).OnUpdate(_ =>
                {
                    // Six frames are a tenth of a second at 60 frames per second. The frame number
                    // is common to the whole scene, so the lines leave their dots in the same
                    // frames and can be compared column by column.
                    if (Time.Frame % 6 == 0) LeaveTrace(runner, 24);
                });
            };
        }
    }

    [Demo("motion/sequences", Script = Series)]
    static SceneObject Sequences()
    {
        var punched = Dot(Leaf, 140, -270, 200);
        var shaken = Dot(Leaf, 140, 270, 200);
        var runner = Dot(Gold, 60, 0, 0);

        var sheet = Sheet().With(
            Text("falling in one after another, shaking").Pin(Align.Center, 0, 780),
            Text("punched").Pin(Align.Center, -270, 380),
            punched,
            Text("shaken").Pin(Align.Center, 270, 380),
            shaken,
            Text("on a path").Pin(Align.Center, 0, -60),
            runner);
        sheet.Add<FirstFrameAction>().Now = () =>
        {
            DropInSequence(sheet);
            Tweens.PunchScale(punched.Rectangle, new(0.5f, 0.5f, 0), 1, 5, 1);
            Tweens.ShakeAnchored(shaken.Rectangle, 1, new(30, 30));

            // The first corner is repeated at the end to close the rectangle. With linear easing
            // the dots lie evenly along its sides.
            Vector3[] corners =
                [new(-350, -670, 0), new(350, -670, 0), new(350, -170, 0), new(-350, -170, 0), new(-350, -670, 0)];
            Follow(runner, PathKind.Line, corners).Ease(Ease.Linear).OnUpdate(_ => LeaveTrace(runner, 12));
        };
        return sheet;
    }

    /// <summary>Makes six dots fall in, one after another. Each of them shakes.</summary>
    static void DropInSequence(SceneObject sheet)
    {
        var falls = Tweens.Sequence(sheet);
        for (var i = 0; i < 6; i++)
        {
            var item = Dot(Gold, 100, -375 + 150 * i, 600);
            sheet.With(item);

            // A new dot starts every twelfth of a second but falls for a sixth, so two are falling
            // at a time. The last starts at 5/12 and lands at 7/12 of a second. Shaking and fading
            // in take only the first half of a fall.
            var start = i / 12f;
            falls.Insert(start, Tweens.ShakeAnchored(item.Rectangle, 1 / 12f, new(10, 10)))
                .Insert(start, Tweens.MoveAnchoredY(item.Rectangle, 600, 1 / 6f).From(700))
                .Insert(start, Tweens.Fade(item.Get<Image>()!, 1, 1 / 12f).From(0));
        }
    }

    [Demo("motion/particles", Script = Series)]
    static SceneObject Particles()
    {
        var sheet = Sheet().With(
            Text("a burst").Pin(Align.Center, -270, 850),
            Emitter(Gold, -270, 560).Get(out ParticleSystem burst),
            Text("a trail that stays behind").Pin(Align.Center, 250, 850),
            Emitter(Leaf, 60, 480).Get(out ParticleSystem trail),
            Text("drawn to a place").Pin(Align.Center, 0, 180),
            Emitter(Gold, -350, -650).Get(out ParticleSystem coins),
            Dot(Leaf, 120, 350, 0).Add(out ParticleAttractor attractor).Get(out Rectangle goal));

        // The burst gets its 60 particles from the Emit call in the first frame. They keep full
        // opacity for 60% of their life and then fade out.
        burst.StartSpeed = 500;
        burst.Gravity = 700;
        burst.Spin = 200;
        burst.Randomness = 0.6f;
        burst.StartSize = 46;
        burst.AlphaOverLife = new(new(0, 1), new(0.6f, 1), new(1, 0));

        // Particles live in world space, so those already emitted stay where they are while the
        // emitter moves along its path.
        trail.InWorld = true;
        trail.Rate = 120;
        trail.Loop = true;
        trail.PlayOnEnable = true;
        trail.StartSpeed = 30;
        trail.SizeOverLife = new(new(0, 1, Out: -1), new(1, 0, In: -1));

        coins.Box = new(160, 160);
        coins.StartSpeed = 500;
        coins.StartLifetime = 0.8f;
        coins.Randomness = 0.5f;

        attractor.Emitter = coins;
        attractor.MaxSpeed = 7;
        // The goal grows by 2 units each time the event fires: 30 times would take it from 120 to
        // 180.
        attractor.Arrived.Wire(goal, static g => g.SizeDelta += new Vector2(2));

        sheet.Add<FirstFrameAction>().Now = () =>
        {
            burst.Emit(60);
            coins.Emit(30);

            // The first point is where the emitter was pinned, so the trail starts without a jump.
            Vector3[] curve = [new(60, 480, 0), new(200, 700, 0), new(330, 480, 0), new(470, 700, 0)];
            Follow(trail.Object, PathKind.Bezier, curve);
        };
        return sheet;
    }

    static SceneObject Emitter(Color color, float x, float y)
    {
        var emitter = Box().Size(10, 10).Pin(Align.Center, x, y)
            .Add(out ParticleSystem system)
            .Add(out ParticleSystemCanvasRenderer _);
        system.StartColor = color;
        system.StartSize = 40;
        system.Sheet.Sprite = Tiles.Coin;
        return emitter;
    }

    /// <summary>
    /// Children pinned to the centre fit between -540 and 540 across and between -960 and 960 up,
    /// which is the range the positions in these demos are chosen from.
    /// </summary>
    static SceneObject Sheet() => Box("Sheet").Size(1080, 1920);

    static SceneObject Dot(Color color, float side, float x, float y) =>
        Art(Tiles.Coin).Tinted(color).Size(side, side).Pin(Align.Center, x, y);

    /// <summary>
    /// The runner needs a parent, and has to be pinned to the centre like the dots: its anchored
    /// position is used unchanged for the trace, and with other anchors the two would not coincide.
    /// </summary>
    static void LeaveTrace(SceneObject runner, float side)
    {
        var place = runner.Rectangle.AnchoredPosition;
        runner.Parent!.With(Dot(Leaf with { A = 0.45f }, side, place.X, place.Y));
    }

    /// <summary>Moves an object along a path in the coordinates of its parent.</summary>
    static Tween Follow(SceneObject o, PathKind kind, params Vector3[] places) =>
        Tweens.Path(o.Rectangle, kind, [.. places.Select(o.Parent!.Rectangle.ToWorld)], 1);
}
