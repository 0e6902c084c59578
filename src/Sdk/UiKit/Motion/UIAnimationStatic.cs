public static partial class UIAnimationStatic
{
    /// <summary>
    /// Immediately completes the current animations on the object and its descendants. Looping ones continue.
    /// </summary>
    public static void FinishAnimationsOn(Component subject)
    {
        foreach (var animator in subject.GetAllInChildren<Animator>())
        {
            if (!animator.IsActiveAndEnabled) continue;
            if (animator.Current is not { Loop: false, NormalizedTime: < 1 } state) continue;

            var remainingSeconds = state.Length * (1 - state.NormalizedTime);
            animator.Advance(remainingSeconds);
        }

        foreach (var player in subject.GetAllInChildren<ClipPlayer>()) player.SkipToEnd();
    }
}
