namespace Zorvane.Scripts.Utils;

/// <summary>What screens and widgets often ask of objects and animators.</summary>
public static class SceneObjectExtensions
{
    /// <summary>The object's component of this type, which is added when it is missing.</summary>
    public static T Require<T>(this SceneObject owner) where T : Component, new() => owner.Get<T>() ?? owner.Add<T>();

    /// <summary>Direct children that are switched on themselves, whatever is above them.</summary>
    public static int ActiveChildCount(this SceneObject parent) => parent.Children.Count(IsOn);
    public static SceneObject? GetFirstActiveChild(this SceneObject parent) => parent.Children.FirstOrDefault(IsOn);
    public static SceneObject? GetLastActiveChild(this SceneObject parent) => parent.Children.LastOrDefault(IsOn);

    public static bool IsAnimatorInState(this Animator animator, int state) => animator.Current.Hash == state;

    /// <summary>
    /// Ends when the animator has played one of these states to its end, without any named the present one, or when it stops
    /// working. The first look is in the next frame, since a trigger set just now has moved nothing yet.
    /// </summary>
    public static async Task AwaitAnimationEnd(this Animator? animator, params int[] states)
    {
        while (animator is { IsActiveAndEnabled: true })
        {
            await Time.NextFrame();
            if (!animator.IsActiveAndEnabled) return;
            var current = animator.Current;
            if ((states.Length == 0 || states.Contains(current.Hash)) && current.NormalizedTime >= 1) return;
        }
    }

    static bool IsOn(SceneObject child) => child.ActiveSelf && child.Alive();
}
