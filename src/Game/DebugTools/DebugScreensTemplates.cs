namespace Zorvane.Scripts.DebugTools;

/// <summary>Shows screen templates without any data.</summary>
public sealed class DebugScreensTemplates(IUIScreenFactory factory)
{
    const float MaxTapSeconds = 0.3f;

    /// <summary>The names of all screen templates.</summary>
    public static IReadOnlyList<string> Names => Templates.NamesOf<UIScreenWithoutIntent>();

    /// <summary>
    /// Shows the given templates one after the other. A quick tap or Escape moves on to the next one.
    /// </summary>
    public async Task DebugScreens(IReadOnlyCollection<string> screenNames)
    {
        var navigation = ZorvaneNavigation.Instance!;
        using var locked = navigation.LockInput(nameof(DebugScreensTemplates));
        foreach (var name in Names.Where(screenNames.Contains))
        {
            var screen = factory.Create(Templates.Find(name)!, navigation.Content)!;
            foreach (var part in screen.GetAllInChildren<Component>(withInactive: true))
            {
                if (RequiresData(part)) part.Enabled = false;
            }

            await WaitForTap();
            screen.Object.Destroy();
            await Time.NextFrame();
        }
    }

    /// <summary>
    /// Whether a component may depend on the screen's data. True for the game's own components, but not for generic
    /// controls.
    /// </summary>
    static bool RequiresData(Component part) => part.GetType().Assembly == typeof(DebugScreensTemplates).Assembly;

    /// <summary>Waits for a quick tap or Escape.</summary>
    static async Task WaitForTap()
    {
        while (!Keys.Down(Key.Escape))
        {
            if (Pointer.Down)
            {
                var end = Time.RealExact + MaxTapSeconds;
                while (!Pointer.Up) await Time.NextFrame();
                if (Time.RealExact < end) return;
            }
            await Time.NextFrame();
        }
    }
}
