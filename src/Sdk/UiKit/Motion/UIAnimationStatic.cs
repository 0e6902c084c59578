public static partial class UIAnimationStatic
{
    /// <summary>
    /// Immediately completes the current animations on the object and its descendants. Looping ones continue.
    /// </summary>
    public static void FinishAnimationsOn(Component subject)
    {
        foreach (var animator in subject.GetAllInChildren<Animator>())
        {
            if (animator.IsActiveAndEnabled && animator.Current is { Loop: false, NormalizedTime: < 1 } state)
            {
                animator.Advance(state.Length * (1 - state.NormalizedTime));
            }
        }
        foreach (var player in subject.GetAllInChildren<ClipPlayer>())
        {
            foreach (var state in player.States)
            {
                if (state.Enabled && state.Clip.Length > 0) state.NormalizedTime = 1;
            }
            player.Sample();
        }
    }
}
