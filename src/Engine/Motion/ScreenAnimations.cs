namespace Zorvane.Engine;

/// <summary>
/// The animations for opening and closing screens. In the Init state, a screen looks as defined by its template. From
/// there, the trigger "Open" plays Opening and then leads to Idle. In any state, the trigger "Close" plays Close and
/// then leads to Off.
/// </summary>
public static class ScreenAnimations
{
    /// <summary>The default graph. The screen fades, and a child named "Panel" scales up as it opens.</summary>
    public static readonly AnimatorGraph Graph = Make();

    /// <summary>Creates the default opening clip.</summary>
    public static Clip Opening() =>
        new Clip("Opening", length: 0.25f)
            .Alpha("", new(0, 0), new(0.25f, 1))
            .Scale("Panel", new(0, 0.94f), new(0.25f, 1));

    public static Clip Closing() => new Clip("Close", length: 0.15f).Alpha("", new ClipKey(0.15f, 0));

    /// <summary>
    /// Creates a graph with the same states but custom clips. A float parameter can control the speed.
    /// </summary>
    public static AnimatorGraph Make(
        Clip? opening = null,
        Clip? idle = null,
        Clip? closing = null,
        string? speedBy = null,
        Func<StateBehaviour>? onOpening = null)
    {
        opening ??= Opening();
        closing ??= Closing();

        var graph = new AnimatorGraph("Init").Trigger("Open").Trigger("Close");
        if (speedBy is not null) graph.Float(speedBy);

        return graph
            .State("Init")
            .State("Opening", opening, speedBy, onOpening)
            .State("Idle", idle, speedBy)
            .State("Close", closing, speedBy)
            .State("Off")
            .Go("Init", "Opening", When.Trigger("Open"))
            .Go("Opening", "Idle")
            .Go(AnimatorGraph.Any, "Close", When.Trigger("Close"))
            .Go("Close", "Off");
    }
}
