using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>How tiles move. Every path leads back to "Idle"; the code fires the triggers by name.</summary>
static class TileGraphs
{
    const string Body = "Body";

    static readonly Clip rest = new Clip("Rest", 0.01f).Scale(Body, new ClipKey(0, 1));
    static readonly Clip closed = new Clip("Closed", 0.01f).Scale(Body, new ClipKey(0, 0));
    static readonly Clip open = new Clip("Open", 0.28f).Scale(Body, new(0, 0), new(0.18f, 1.08f), new(0.28f, 1, Ease.InOutQuad));
    static readonly Clip settle = new Clip("Settle", 0.2f).Scale(Body, new(0, 1.1f), new(0.1f, 0.95f), new(0.2f, 1, Ease.InOutQuad));
    static readonly Clip attention = new Clip("Attention", 0.24f).Turn(Body, new(0, 0), new(0.06f, 5), new(0.15f, -4, Ease.InOutQuad), new(0.24f, 0, Ease.InOutQuad));
    static readonly Clip give = new Clip("Give", 0.22f).Scale(Body, new(0, 1), new(0.07f, 1.1f), new(0.22f, 1, Ease.InOutQuad))
        .Call<TileAnimator>(0.05f, static tile => tile.DoFlyToTarget());

    /// <summary>The whole tile leaves.</summary>
    static readonly Clip leave = new Clip("Leave", 0.36f).Scale(Body, new(0, 1), new(0.07f, 1.14f))
        .Call<TileAnimator>(0.05f, static tile => tile.DoFlyToTarget());

    static readonly Clip burst = new Clip("Burst", 0.26f).Scale(Body, new(0, 1), new(0.08f, 1.16f), new(0.26f, 0, Ease.InQuad))
        .Call<TileAnimator>(0.05f, static tile => tile.DoFlyToTarget());

    static readonly Clip swell = new Clip("Swell", 0.2f).Scale(Body, new(0, 1), new(0.2f, 1.08f));

    /// <summary>A tile that is there at once and leaves as a whole.</summary>
    public static readonly AnimatorGraph Plain = Looks(new AnimatorGraph("Idle")).Trigger("PlaceOnBoard").Trigger("Merge")
        .State("Idle", rest).State("Place", settle).State("Merge", leave)
        .Go(AnimatorGraph.Any, "Merge", When.Trigger("Merge")).Go("Merge", "Idle")
        .Go("Idle", "Place", When.Trigger("PlaceOnBoard")).Go("Place", "Idle");

    /// <summary>A tile that opens on a new board and gives what it holds.</summary>
    public static readonly AnimatorGraph Giving = Opening(give);

    /// <summary>A tile that opens on a new board and bursts.</summary>
    public static readonly AnimatorGraph Bursting = Opening(burst);

    static AnimatorGraph Opening(Clip merge) => Looks(new AnimatorGraph("Closed"))
        .Bool("QuickOpen").Trigger("Open").Trigger("Attention").Trigger("Merge").Int("CollectibleCount").Bool("IncreaseSize").Bool("CollectedStateClosed")
        .State("Closed", closed).State("Opening", open).State("Idle", rest).State("Attention", attention).State("Merge", merge).State("Swell", swell)
        .Go(AnimatorGraph.Any, "Merge", When.Trigger("Merge")).Go("Merge", "Idle")
        .Go("Closed", "Opening", When.Trigger("Open")).Go("Opening", "Idle").Go("Closed", "Idle", When.Is("QuickOpen"))
        .Go("Idle", "Attention", When.Trigger("Attention")).Go("Attention", "Idle");

    /// <summary>Lit, greyed and hinted lie over every state.</summary>
    static AnimatorGraph Looks(AnimatorGraph graph) => graph.Bool("Highlighted").Bool("Inactive").Bool("Hint");
}
