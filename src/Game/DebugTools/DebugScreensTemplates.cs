namespace Zorvane.Scripts.DebugTools;

/// <summary>Shows screens as they are made, before anything is loaded into them.</summary>
public sealed class DebugScreensTemplates(IUIScreenFactory factory)
{
    const float LongestTap = 0.3f;

    /// <summary>Of all templates that have a screen.</summary>
    public static IReadOnlyList<string> Names => Templates.NamesOf<UIScreenWithoutIntent>();

    /// <summary>Shows these templates one after another. A tap or Escape leads to the next; whoever looks on may hold the button.</summary>
    public async Task DebugScreens(IReadOnlyCollection<string> screenNames)
    {
        var navigation = ZorvaneNavigation.Instance!;
        using var locked = navigation.LockInput(nameof(DebugScreensTemplates));
        foreach (var name in Names.Where(screenNames.Contains))
        {
            var screen = factory.Create(Templates.Find(name)!, navigation.Content)!;
            foreach (var part in screen.GetAllInChildren<Component>(inactive: true).Where(AsksForData)) part.Enabled = false;
            await Tap();
            screen.Object.Destroy();
            await Time.NextFrame();
        }
    }

    /// <summary>What belongs to the game, and is no mere control, counts on what a screen is opened with.</summary>
    static bool AsksForData(Component part) =>
        part.GetType() is var type && type.Assembly == typeof(DebugScreensTemplates).Assembly;

    static async Task Tap()
    {
        for (; !Keys.Down(Key.Escape); await Time.NextFrame())
        {
            if (!Pointer.Down) continue;
            var end = Time.RealExact + LongestTap;
            while (!Pointer.Up) await Time.NextFrame();
            if (Time.RealExact < end) return;
        }
    }
}
