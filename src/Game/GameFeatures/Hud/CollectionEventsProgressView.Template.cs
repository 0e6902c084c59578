using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class CollectionEventsProgressView
{
    const string View = "Place/View";
    const string Short = "Short";
    const string IsLow = "IsLow";
    const string Away = "Away";
    const string Behind = "Behind";
    /// <summary>How far above its place the view is when it is hidden.</summary>
    const float HiddenOffset = 190;

    /// <summary>Slides the view in when items are collected, and out again a moment later.</summary>
    static readonly AnimatorGraph onProgress = new AnimatorGraph(Away)
        .Trigger(Open)
        .Trigger(Close)
        .State(Away, Hidden(Away, 0))
        .State(Open, Shown(Open, 0.32f))
        .State(Close, Hidden(Close, 0.22f))
        .Go(Away, Away, When.Trigger(Close))
        .Go(Away, Open, When.Trigger(Open))
        .Go(Close, Open, When.Trigger(Open))
        .Go(Open, Close, When.Trigger(Close));

    /// <summary>
    /// Keeps the view visible for the whole game and enlarges it slightly while the bar fills. In short windows, where
    /// it would cover the goal, the compact view is shown instead.
    /// </summary>
    static readonly AnimatorGraph alwaysOn = new AnimatorGraph(Away)
        .Trigger(Open)
        .Trigger(Close)
        .Bool(IsLow)
        .State(Away, Hidden(Away, 0))
        .State(Open, Shown(Open, 0.2f).Scale(View, new ClipKey(0.2f, 1.06f)))
        .State(Close, Shown(Close, 0.32f).Scale(View, new ClipKey(0.32f, 1, Ease.InOutQuad)))
        .State(Behind, Hidden(Behind, 0.22f).Alpha(Short, new ClipKey(0.22f, 1, Ease.InQuad)))
        .Go(AnimatorGraph.Any, Open, When.Trigger(Open))
        .Go(AnimatorGraph.Any, Behind, When.Trigger(Close), When.Is(IsLow))
        .Go(AnimatorGraph.Any, Close, When.Trigger(Close))
        .Go(Close, Behind, When.Is(IsLow))
        .Go(Behind, Close, When.Is(IsLow, false));

    static readonly Clip caughtClip = new Clip("Caught", 0.24f)
        .Scale("", new(0, 1), new(0.08f, 1.25f), new(0.24f, 1, Ease.InOutQuad));

    /// <summary>
    /// Builds the view, which sits between the buttons in the upper corners if the window is tall enough.
    /// </summary>
    public static SceneObject Build(CollectionEventsViewConfigProvider.ViewType type)
    {
        const float side = 92;
        const float width = 600;

        var root = Box($"EventProgress{type}").Fill().Hidden();
        root.Add(out CollectionEventsProgressView view).Add(out view.animator);
        view.animator.Graph = type == CollectionEventsViewConfigProvider.ViewType.AlwaysOn ? alwaysOn : onProgress;
        view.animator.KeepState = true;   // so that it does not reset when another screen covers the game

        var ground = Card("Ground").Fill(-18, -18, -14, -22).Get(out view.ground);
        var icon = Art(Tiles.CollectionEventItems[0], "Icon").Fill(10).Get(out view.icon);
        var tile = Art(Tiles.Plain, "Tile").Size(side, side).Pin(Align.Left).Add(out view.tile).With(icon);

        var bar = ProgressBarWithDividers.Build(width - side - 60).Pin(Align.TopRight, 30, 6).Get(out view.progressBar);
        // Keep the animation short, because the end-of-game flow waits until the bar has filled.
        view.progressBar.animationTime = 0.4f;
        view.progressBar.particleDuration = 0.2f;

        var fullView = Box("View").Fill().Add(out CanvasGroup group).With(ground, tile, bar);
        group.TakesHits = false;

        var place = Box("Place").Size(width, side).Pin(Align.Top).Get(out view.place);
        return root.With(place.With(fullView, BuildParticles(view)), BuildCompactView(view));
    }

    /// <summary>Builds the particles that carry collected items to the view.</summary>
    static SceneObject BuildParticles(CollectionEventsProgressView view)
    {
        var particles = Sparks(40).Pin(Align.Center).Add(out view.particles).Get(out ParticleSystem system);
        view.particles.particleSystem = system;
        system.Bursts = [];
        system.InWorld = true;
        system.Spin = 0;
        system.Randomness = 0.2f;
        system.StartSize = 76;
        system.StartSpeed = 260;
        system.StartLifetime = 1;
        system.SizeOverLife = null;
        system.AlphaOverLife = null;

        particles.Add(out view.attractor);
        view.attractor.Emitter = system;
        view.attractor.Target = view.tile.Rectangle;
        view.attractor.MaxSpeed = 11;
        view.attractor.Arrived.Wire(view, static v => v.OnItemArrived());
        return particles;
    }

    /// <summary>Builds the compact view, which shows the amount as text.</summary>
    static SceneObject BuildCompactView(CollectionEventsProgressView view)
    {
        var icon = Art(Tiles.CollectionEventItems[0], "Icon").Fill(6).Get(out view.compactIcon);
        var tile = Art(Tiles.Plain, "Tile").Size(52, 52).Add(out view.compactTile).With(icon);
        var amount = Title("", Small).Get(out view.compactText);

        var compactView = Column(tile, amount).AsColumn(spacing: 0).Named(Short).Pin(Align.Center);
        compactView.Add(out CanvasGroup group).Get(out view.compactPlace);
        group.TakesHits = false;
        group.Alpha = 0;
        return compactView;
    }

    static Clip Shown(string name, float seconds) => new Clip(name, seconds)
        .Y(View, new ClipKey(seconds, 0))
        .Alpha(View, new ClipKey(seconds / 2, 1))
        .Alpha(Short, new ClipKey(seconds / 2, 0));

    static Clip Hidden(string name, float seconds) => new Clip(name, seconds)
        .Y(View, new ClipKey(seconds, HiddenOffset, Ease.InQuad))
        .Alpha(View, new ClipKey(seconds, 0, Ease.InQuad));
}
