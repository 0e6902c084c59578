namespace Zorvane.Scripts.Game;

/// <summary>Reveals three pictures one after another, controlled by a clip.</summary>
public sealed partial class CollectXStateAnimator : Component
{
    const string ResetState = "Reset";

    public Animator stateAnimator = null!;

    /// <param name="stage">1 to 3; any other value resets the view.</param>
    public void SetStage(int stage)
    {
        if (stage is 1 or 2 or 3) stateAnimator.Trigger(Stage(stage));
        else Reset();
    }

    public void Reset() => stateAnimator.Trigger(ResetState);

    static string Stage(int stage) => $"Stage_{stage}";
}
