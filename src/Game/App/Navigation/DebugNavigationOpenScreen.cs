namespace Zorvane.Scripts.DebugTools;

/// <summary>
/// A catalogue of screens with sample data, so that they can be opened directly. Used by the debug menu, the gallery
/// and the tests. A screen may have several variants.
/// </summary>
public static class DebugNavigationOpenScreen
{
    /// <summary>
    /// A screen with one set of sample data. <paramref name="Open"/> opens the screen and returns it.
    /// </summary>
    public sealed record Variant(Type Screen, Func<Task<UIScreenWithoutIntent>> Open);

    const string CloseGesture = "CloseScreen";

    static readonly List<Variant> variants = [];

    static DebugNavigationOpenScreen() => Statics.OnReset(variants.Clear);

    /// <summary>All variants in registration order.</summary>
    public static IReadOnlyList<Variant> Variants => variants;

    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    /// <summary>Registers a variant. A new intent is created each time the screen is opened.</summary>
    public static void BindScreen<TScreen, TIntent>(Func<TIntent> getIntent, bool animated)
        where TScreen : UIScreen<TIntent> =>
        BindScreen(() => Task.FromResult(Navigation.Push<TScreen, TIntent>(getIntent(), animated)));

    public static void BindScreen<TScreen>(bool animated) where TScreen : UIScreen<EmptyIntent> =>
        BindScreen(() => Task.FromResult(Navigation.Push<TScreen, EmptyIntent>(null, animated)));

    /// <summary>Registers a variant whose intent takes time to prepare, such as a running game.</summary>
    public static void BindScreen<TScreen, TIntent>(Func<Task<TIntent>> getIntent, bool animated)
        where TScreen : UIScreen<TIntent> =>
        BindScreen(async () => Navigation.Push<TScreen, TIntent>(await getIntent(), animated));

    /// <summary>Registers a variant that is opened by calling <paramref name="open"/>.</summary>
    public static void BindScreen<TScreen>(Func<Task<TScreen>> open) where TScreen : UIScreenWithoutIntent =>
        variants.Add(new(typeof(TScreen), async () => await open()));

    /// <summary>Returns the names of all registered screens.</summary>
    public static IReadOnlyList<string> GetScreensTypes() =>
        [.. variants.Select(static variant => variant.Screen.Name).Distinct()];

    /// <summary>Shows the screen with this name, or the first one whose name contains it.</summary>
    public static Task ShowScreen(string screenType, float autoCloseTime)
    {
        var found = variants.Find(variant => variant.Screen.Name == screenType)
            ?? variants.Find(variant => variant.Screen.Name.Contains(screenType, StringComparison.Ordinal));
        if (found is null)
        {
            throw new ArgumentException($"There is no mock data for a screen named '{screenType}'", nameof(screenType));
        }
        return ShowScreen(found.Screen, autoCloseTime);
    }

    /// <summary>Shows all variants of a screen one after the other.</summary>
    /// <param name="autoCloseTime">
    /// How long each variant stays open, in seconds. If 0 or less, the tester must close it.
    /// </param>
    public static async Task ShowScreen(Type screenType, float autoCloseTime)
    {
        var gestures = Scene.Container.Resolve<IDebugGesturesDetector>();
        foreach (var variant in variants.FindAll(variant => variant.Screen == screenType))
        {
            var screen = await variant.Open();
            gestures.GestureSymbolDetected += CloseByGesture;

            if (autoCloseTime > 0) await CloseAfter(screen, autoCloseTime);
            await screen.CloseTask;
            await Time.NextFrame();

            gestures.GestureSymbolDetected -= CloseByGesture;

            void CloseByGesture(string gesture)
            {
                if (gesture == CloseGesture) screen.Close();
            }
        }
    }

    /// <summary>Closes the screen if it is still open after this many seconds.</summary>
    static async Task CloseAfter(UIScreenWithoutIntent screen, float seconds)
    {
        var wasClosed = await TaskUtils.WaitUntil(() => screen.CloseTask.IsCompleted, seconds);
        if (wasClosed) return;

        while (screen.IsOpen())
        {
            screen.Close();
            await Time.NextFrame();
        }
    }
}
