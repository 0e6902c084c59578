namespace Zorvane.Scripts.Game;

/// <summary>Leads a view of a collection event through its three stages. Clips and buttons of templates call it.</summary>
public sealed partial class CollectXStateAnimator : Component
{
    const string Beginning = "Reset";

    public Animator stateAnimator = null!;

    /// <param name="stage">From 1 to 3; any other leads back to the beginning.</param>
    public void SetStage(int stage)
    {
        if (stage is 1 or 2 or 3) stateAnimator.Trigger(Stage(stage));
        else Reset();
    }

    public void Reset() => stateAnimator.Trigger(Beginning);

    static string Stage(int stage) => $"Stage_{stage}";
}
