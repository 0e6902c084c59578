namespace Zorvane.Scripts.Utils;

/// <summary>Helpers for scene objects and animators.</summary>
public static class SceneObjectExtensions
{
    /// <summary>Returns the object's component of this type, adding it if it is missing.</summary>
    public static T Require<T>(this SceneObject owner) where T : Component, new() => owner.Get<T>() ?? owner.Add<T>();

    /// <summary>
    /// Counts the direct children that are active themselves, regardless of whether their parents are.
    /// </summary>
    public static int ActiveChildCount(this SceneObject parent) => parent.Children.Count(IsOn);
    public static SceneObject? GetFirstActiveChild(this SceneObject parent) => parent.Children.FirstOrDefault(IsOn);
    public static SceneObject? GetLastActiveChild(this SceneObject parent) => parent.Children.LastOrDefault(IsOn);

    public static bool IsAnimatorInState(this Animator animator, int state) => animator.Current.Hash == state;

    /// <summary>
    /// Completes when the animator has finished playing one of the given states (any state if none are given), or when
    /// it is not active. The state is first checked in the next frame, because a trigger that was just set has not
    /// changed it yet.
    /// </summary>
    public static async Task AwaitAnimationEnd(this Animator? animator, params int[] states)
    {
        while (animator is { IsActiveAndEnabled: true })
        {
            await Time.NextFrame();
            if (!animator.IsActiveAndEnabled) return;

            var current = animator.Current;
            var isExpected = states.Length == 0 || states.Contains(current.Hash);
            if (isExpected && current.NormalizedTime >= 1) return;
        }
    }

    static bool IsOn(SceneObject child) => child.ActiveSelf && child.Alive();
}
