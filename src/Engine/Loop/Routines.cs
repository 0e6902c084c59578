namespace Zorvane.Engine;

/// <summary>Checks all running routines in every frame, and continues those whose wait is over.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    static Routines() => Statics.OnReset(static () =>
    {
        running.Clear();
        IsStepping = false;
    });

    public static bool IsStepping { get; private set; }

    public static void Start(Routine routine)
    {
        routine.Advance();
        if (routine.IsRunning) running.Add(routine);
    }

    public static void Step() => Resume(endOfFrame: false);

    public static void StepEndOfFrame() => Resume(endOfFrame: true);

    static void Resume(bool endOfFrame)
    {
        IsStepping = true;
        var count = running.Count;   // not including routines that are started in the meantime
        for (var i = 0; i < count; i++) running[i].Resume(endOfFrame);
        IsStepping = false;

        running.RemoveAll(static routine => !routine.IsRunning);
    }
}
