namespace Zorvane.Scripts.DebugTools;

/// <summary>
/// The catalogue of all screens, each with prepared data, so that nobody has to play up to them. The debug menu opens them from it, the
/// gallery draws them, and a test opens each one. One may have several variants.
/// </summary>
public static class DebugNavigationOpenScreen
{
    /// <summary>One way to open a screen; ends when the screen is on the stack.</summary>
    public sealed record Variant(Type Screen, Func<Task<UIScreenWithoutIntent>> Open);

    const string CloseGesture = "CloseScreen";

    static readonly List<Variant> variants = [];

    static DebugNavigationOpenScreen() => Statics.OnReset(variants.Clear);

    /// <summary>In the order in which they were bound.</summary>
    public static IReadOnlyList<Variant> Variants => variants;

    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    /// <summary>Adds a variant. Its data is prepared each time when it opens.</summary>
    public static void BindScreen<TScreen, TIntent>(Func<TIntent> getIntent, bool animated) where TScreen : UIScreen<TIntent> =>
        BindScreen(() => Task.FromResult(Navigation.Push<TScreen, TIntent>(getIntent(), animated)));

    public static void BindScreen<TScreen>(bool animated) where TScreen : UIScreen<EmptyIntent> =>
        BindScreen(() => Task.FromResult(Navigation.Push<TScreen, EmptyIntent>(null, animated)));

    /// <summary>For data that takes time to prepare, a running game for instance.</summary>
    public static void BindScreen<TScreen, TIntent>(Func<Task<TIntent>> getIntent, bool animated) where TScreen : UIScreen<TIntent> =>
        BindScreen(async () => Navigation.Push<TScreen, TIntent>(await getIntent(), animated));

    /// <summary>For screens that the game itself opens.</summary>
    public static void BindScreen<TScreen>(Func<Task<TScreen>> open) where TScreen : UIScreenWithoutIntent =>
        variants.Add(new(typeof(TScreen), async () => await open()));

    /// <summary>The names of all screens that have variants.</summary>
    public static IReadOnlyList<string> GetScreensTypes() => [.. variants.Select(static variant => variant.Screen.Name).Distinct()];

    /// <summary>Shows the screen of this name, or else the first one whose name contains it.</summary>
    public static Task ShowScreen(string screenType, float autoCloseTime) => ShowScreen(
        (variants.Find(variant => variant.Screen.Name == screenType)
            ?? variants.Find(variant => variant.Screen.Name.Contains(screenType, StringComparison.Ordinal))
            ?? throw new ArgumentException($"No screen named '{screenType}' can be opened with prepared data", nameof(screenType))).Screen,
        autoCloseTime);

    /// <summary>Shows every variant of a screen, each when the one before has closed.</summary>
    /// <param name="autoCloseTime">The seconds after which a variant closes by itself; 0 or less leaves that to the tester.</param>
    public static async Task ShowScreen(Type screenType, float autoCloseTime)
    {
        var gestures = Scene.Container.Resolve<IDebugGesturesDetector>();
        foreach (var variant in variants.FindAll(variant => variant.Screen == screenType))
        {
            var screen = await variant.Open();
            gestures.GestureSymbolDetected += CloseByGesture;
            if (autoCloseTime > 0 && !await TaskUtils.WaitUntil(() => screen.CloseTask.IsCompleted, autoCloseTime))
                for (; screen.IsOpen(); await Time.NextFrame()) screen.Close();
            await screen.CloseTask;
            await Time.NextFrame();
            gestures.GestureSymbolDetected -= CloseByGesture;

            void CloseByGesture(string gesture)
            {
                if (gesture == CloseGesture) screen.Close();
            }
        }
    }
}
