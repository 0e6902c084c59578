namespace Zorvane.Scripts.Game;

/// <summary>
/// The animator graphs for tiles. Every path returns to the "Idle" state, which keeps all values as the previous clip
/// left them. Tile animators set the parameters by name.
/// </summary>
static class TileGraphs
{
    public const string Body = "Body";

    static readonly Clip closed = new Clip("Closed", 0).Scale(Body, new ClipKey(0, 0));
    static readonly Clip shown = new Clip("Shown", 0).Scale(Body, new ClipKey(0, 1));
    static readonly Clip open = new Clip("Open", 0.3f)
        .Scale(Body, new(0, 0), new(0.18f, 1.1f), new(0.3f, 1, Ease.InOutQuad))
        .Call<TileAnimator>(0, static tile => tile.PlayOpenSound());

    /// <summary>The tile is squashed as it lands, then stretches and settles.</summary>
    static readonly Clip place = new Clip("Place", 0.24f)
        .Float<Image>(
            Body, Width, SetWidth,
            new(0.07f, 1.07f), new(0.15f, 0.97f, Ease.InOutQuad), new(0.24f, 1, Ease.InOutQuad))
        .Float<Image>(
            Body, Height, SetHeight,
            new(0.07f, 0.9f), new(0.15f, 1.04f, Ease.InOutQuad), new(0.24f, 1, Ease.InOutQuad));

    static readonly Clip attention = Swing("Attention", 5);

    /// <summary>The tile shakes but stays on the board.</summary>
    static readonly Clip resist = Swing("Resist", 7);

    /// <summary>The tile ejects an item.</summary>
    static readonly Clip give = new Clip("Give", 0.24f)
        .Scale(Body, new(0.05f, 0.92f), new(0.12f, 1.08f), new(0.24f, 1, Ease.InOutQuad))
        .Call<TileAnimator>(0.05f, static tile => tile.DoFlyToTarget());

    /// <summary>The whole tile leaves the board: it lifts off, then flies away or shrinks.</summary>
    static readonly Clip leave = new Clip("Leave", 0.35f)
        .Scale(Body, new ClipKey(0.05f, 1.12f))
        .Call<TileAnimator>(0.04f, static tile => tile.DoFlyToTarget());

    static readonly Clip burst = new Clip("Burst", 0.24f)
        .Scale(Body, new(0.08f, 1.15f), new(0.24f, 0, Ease.InQuad))
        .Call<TileAnimator>(0.08f, static tile => tile.TriggerParticles());

    static readonly Clip giveAndBurst = new Clip("GiveAndBurst", 0.36f)
        .Scale(Body, new(0.08f, 1.15f), new(0.24f, 0, Ease.InQuad))
        .Call<TileAnimator>(0.05f, static tile => tile.DoFlyToTarget())
        .Call<TileAnimator>(0.08f, static tile => tile.TriggerParticles());

    static readonly Clip close = new Clip("Close", 0.24f)
        .Float<Image>(
            Body, Height, SetHeight,
            new(0.08f, 0.85f, Ease.InQuad), new(0.16f, 1.05f), new(0.24f, 1, Ease.InOutQuad))
        .Active($"{Body}/Letter", (0.08f, false))
        .Active($"{Body}/Closed", (0.08f, true));

    static readonly Clip swell = new Clip("Swell", 0.3f)
        .Scale($"{Body}/Bubble", new(0.18f, 1.06f), new(0.3f, 1, Ease.InOutQuad));

    /// <summary>A 2x2 tile fills with colour as it appears.</summary>
    static readonly Clip appearBig = new Clip("Appear", 0.35f)
        .Scale(Body, new(0, 0.85f), new(0.2f, 1.04f), new(0.35f, 1, Ease.InOutQuad))
        .Float<MultiCollect2X2TileAnimator>(
            "", static tile => tile.fillProgress, static (tile, v) => tile.fillProgress = v,
            new(0, 0), new(0.24f, 1))
        .Call<MultiCollect2X2TileAnimator>(0.05f, static tile => tile.EmitStartParticles());

    /// <summary>The animations of tiles that have no entrance animation.</summary>
    public static readonly AnimatorGraph Plain = AddStateFlags(new AnimatorGraph("Idle"))
        .Trigger("PlaceOnBoard")
        .Trigger("Merge")
        .State("Idle")
        .State("Place", place)
        .State("Merge", leave)
        .Go(AnimatorGraph.Any, "Merge", When.Trigger("Merge"))
        .Go("Merge", "Idle")
        .Go("Idle", "Place", When.Trigger("PlaceOnBoard"))
        .Go("Place", "Idle");

    /// <summary>The animations of tiles that release one item per merge, and burst when they are empty.</summary>
    public static readonly AnimatorGraph Counting = Opening(give, afterMerge: "Given")
        .Int("CollectibleCount")
        .State("Given")
        .State("Burst", burst)
        .Go("Given", "Burst", When.Is("CollectibleCount", 0))
        .Go("Given", "Idle")
        .Go("Burst", "Idle");

    public static readonly AnimatorGraph LetterBox = Opening(give)
        .Trigger("CollectedStateClosed")
        .State("Closing", close)
        .Go("Idle", "Closing", When.Trigger("CollectedStateClosed"))
        .Go("Closing", "Idle");

    public static readonly AnimatorGraph Blocker = Opening(resist);

    public static readonly AnimatorGraph Ice = Opening(burst);

    public static readonly AnimatorGraph Bubble = Opening(giveAndBurst)
        .Trigger("IncreaseSize")
        .State("Swell", swell)
        .Go("Idle", "Swell", When.Trigger("IncreaseSize"))
        .Go("Swell", "Idle");

    /// <summary>The animations of 2x2 tiles. Items on the tile are animated separately.</summary>
    public static readonly AnimatorGraph Big = Opening(burst, appearBig);

    /// <summary>
    /// Creates the graph for a tile that is closed at first. "Open" opens it with an animation, "QuickOpen" without.
    /// </summary>
    static AnimatorGraph Opening(Clip merge, Clip? appear = null, string afterMerge = "Idle") =>
        AddStateFlags(new AnimatorGraph("Closed"))
            .Bool("QuickOpen")
            .Trigger("Open")
            .Trigger("Attention")
            .Trigger("Merge")
            .State("Closed", closed)
            .State("Opening", appear ?? open)
            .State("Shown", shown)
            .State("Idle")
            .State("Attention", attention)
            .State("Merge", merge)
            .Go(AnimatorGraph.Any, "Merge", When.Trigger("Merge"))
            .Go("Merge", afterMerge)
            .Go("Closed", "Opening", When.Trigger("Open"))
            .Go("Opening", "Idle")
            .Go("Closed", "Shown", When.Is("QuickOpen"))
            .Go("Shown", "Idle")
            .Go("Idle", "Attention", When.Trigger("Attention"))
            .Go("Attention", "Idle");

    /// <summary>
    /// Adds the parameters that are set on highlighted, greyed-out and hinted tiles. They cause no state transitions.
    /// </summary>
    static AnimatorGraph AddStateFlags(AnimatorGraph graph) => graph.Bool("Highlighted").Bool("Inactive").Bool("Hint");

    static Clip Swing(string name, float degrees) => new Clip(name, 0.28f).Turn(
        Body,
        new(0.06f, degrees),
        new(0.14f, -0.7f * degrees, Ease.InOutQuad),
        new(0.21f, 0.3f * degrees, Ease.InOutQuad),
        new(0.28f, 0, Ease.InOutQuad));

    static float Width(Image body) => body.Rectangle.LocalScale.X;
    static void SetWidth(Image body, float v) => body.Rectangle.LocalScale = body.Rectangle.LocalScale with { X = v };
    static float Height(Image body) => body.Rectangle.LocalScale.Y;
    static void SetHeight(Image body, float v) => body.Rectangle.LocalScale = body.Rectangle.LocalScale with { Y = v };
}
