namespace Zorvane.Engine;

/// <summary>
/// The animations with which screens open and close: Init shows the template's pose, "Open" leads through Opening to Idle, "Close" leads
/// through Close to Off.
/// </summary>
public static class ScreenAnimations
{
    /// <summary>The graph that nearly all screens share: the screen fades, and a child named "Panel" grows into place.</summary>
    public static readonly AnimatorGraph Graph = Make();

    /// <summary>Returns a new instance of the shared opening clip, which can be extended.</summary>
    public static Clip Opening() =>
        new Clip("Opening", 0.25f).Alpha("", new(0, 0), new(0.25f, 1)).Scale("Panel", new(0, 0.94f), new(0.25f, 1));

    public static Clip Closing() => new Clip("Close", 0.15f).Alpha("", new ClipKey(0.15f, 0));

    /// <summary>Returns a graph with the same states but other clips, or with a speed that a float parameter sets.</summary>
    public static AnimatorGraph Make(Clip? opening = null, Clip? idle = null, Clip? closing = null,
        string? speedBy = null, Func<StateBehaviour>? onOpening = null)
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
