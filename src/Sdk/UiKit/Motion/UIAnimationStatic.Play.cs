/// <summary>Plays clips on things that have no animation of their own, and ends animations.</summary>
public static partial class UIAnimationStatic
{
    const int ClipEndMilliseconds = 10;

    /// <summary>
    /// Plays the clip on one item after the other, so many seconds apart, and calls back after the last. Items that are gone are left out.
    /// </summary>
    public static void PlayAnimationOn(IEnumerable<Component> items, Clip? clip, float delay, Action? callback) =>
        TaskExtensions.RunTask(() => PlayOnAll([.. items], clip, delay, callback));

    public static void PlayAnimationOn(Component item, Clip? clip, Action? callback) => PlayAnimationOn([item], clip, 0, callback);

    static async Task PlayOnAll(Component[] items, Clip? clip, float delay, Action? callback)
    {
        var played = false;
        foreach (var item in items)
        {
            if (clip is null || !item.Alive()) continue;
            item.Object.Require<ClipPlayer>().Knowing(clip).Queue(clip.Name);
            played = true;
            if (delay > 0) await Time.Seconds(delay);
        }
        if (played) await Time.Delay((int)(clip!.Length * 1000) + ClipEndMilliseconds);
        callback?.Invoke();
    }
}

public static class AnimationExtensions
{
    /// <summary>Plays a clip that the player may not know yet.</summary>
    public static void PlayAnimationClip(this ClipPlayer animation, Clip clip) => animation.Knowing(clip).Play(clip.Name);

    internal static ClipPlayer Knowing(this ClipPlayer animation, Clip clip)
    {
        if (!animation.Has(clip.Name)) animation.Add(clip);
        return animation;
    }
}

/// <summary>A clip for the items of a set, which begin so many seconds after each other.</summary>
public sealed record UIAnimationForSet(Clip? clipItem, float delayEachItem = 0)
{
    public void PlayOn(IEnumerable<Component> items, Action? callback = null) =>
        UIAnimationStatic.PlayAnimationOn(items, clipItem, delayEachItem, callback);
    public void PlayOn(Component item, Action? callback = null) => PlayOn([item], callback);
}
