namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Starts the animator of its object after a random delay, so that several copies do not move in sync.
/// </summary>
[Requires(typeof(Animator))]
public sealed class UIAnimatorRandomDelayHelper : Component
{
    public float minDelayBeforePlayEndGameFxInSec = 0.1f;
    public float maxDelayBeforePlayEndGameFxInSec = 0.2f;

    protected override void OnFirstFrame() => TaskExtensions.RunTask(async () =>
    {
        var animator = Get<Animator>()!;
        animator.Enabled = false;

        var delay = float.Lerp(
            minDelayBeforePlayEndGameFxInSec, maxDelayBeforePlayEndGameFxInSec, GlobalRandom.Value);
        await Time.DelaySeconds(delay);
        if (animator.Alive()) animator.Enabled = true;
    });
}
