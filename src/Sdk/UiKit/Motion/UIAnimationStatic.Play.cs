/// <summary>Plays clips on objects that may not have a clip player, and completes running animations.</summary>
public static partial class UIAnimationStatic
{
    const int ClipEndMilliseconds = 10;

    /// <summary>
    /// Plays the clip on each item in turn, <paramref name="delay"/> seconds apart, and calls back afterwards.
    /// Destroyed items are skipped.
    /// </summary>
    public static void PlayAnimationOn(IEnumerable<Component> items, Clip? clip, float delay, Action? callback) =>
        TaskExtensions.RunTask(() => PlayOnAll([.. items], clip, delay, callback));

    public static void PlayAnimationOn(Component item, Clip? clip, Action? callback) =>
        PlayAnimationOn([item], clip, delay: 0, callback);

    static async Task PlayOnAll(Component[] items, Clip? clip, float delay, Action? callback)
    {
        var played = false;
        foreach (var item in items)
        {
            if (clip is null || !item.Alive()) continue;

            item.Object.Require<ClipPlayer>().Queue(clip);
            played = true;
            if (delay > 0) await Time.DelaySeconds(delay);
        }

        if (played) await Time.Delay((int)(clip!.Length * 1000) + ClipEndMilliseconds);
        callback?.Invoke();
    }
}

/// <summary>
/// A clip to play on several items, each starting <paramref name="delayEachItem"/> seconds after the previous one.
/// </summary>
public sealed record UIAnimationForSet(Clip? clipItem, float delayEachItem = 0)
{
    public void PlayOn(IEnumerable<Component> items, Action? callback = null) =>
        UIAnimationStatic.PlayAnimationOn(items, clipItem, delayEachItem, callback);

    public void PlayOn(Component item, Action? callback = null) => PlayOn([item], callback);
}
