/*
 * The tests start the program once and walk through the variants that DebugNavigationOpenScreen
 * offers, checking that each opened screen reports no failure and can be left with Escape.
 * Coverage is checked the other way round too, from the screen templates back to the variants.
 * Time passes just when Host.Run or PressEscape lets it.
 */
namespace Zorvane.Game.Tests;

public sealed class PreparedScreenTests : GameTest
{
    /// <summary>Cards come one after the other, each with an Escape of its own.</summary>
    const int MostPresses = 15;

    [Fact]
    public void Every_screen_opens_with_prepared_data_and_Escape_leads_out()
    {
        Program.Start();
        foreach (var variant in DebugNavigationOpenScreen.Variants)
        {
            var screen = Program.Open(variant);
            Host.Run(0.5);
            // The loop ends as soon as the screen is inactive, so 15 is an upper bound and not an
            // expected count.
            for (var i = 0; i < MostPresses && screen.IsActive(); i++) PressEscape(wait: 2);
            // A screen that is still open passes only if its AndroidBackClosesScreen is false.
            Assert.True(!screen.IsActive() || !screen.AndroidBackClosesScreen, $"Escape and {variant.Screen.Name}");
            Assert.True(ZorvaneNavigation.Instance!.InputEnabled, $"No input after {variant.Screen.Name}");
            Assert.True(!Program.Failures.Any(), $"{variant.Screen.Name}: {string.Join("; ", Program.Failures)}");
            ZorvaneNavigation.Instance.PopToRoot(animated: false);
            Host.Run(0.5);
        }
    }

    [Fact]
    public void No_screen_lacks_prepared_data()
    {
        Program.Start();
        var prepared = DebugNavigationOpenScreen.Variants.Select(static variant => variant.Screen).ToHashSet();
        // IsInstanceOfType lets a variant of a base class cover the screens derived from it.
        Assert.All(
            Templates.NamesOf<UIScreenWithoutIntent>().Select(static name => Templates.Find(name)!.Get<UIScreenWithoutIntent>()!),
            screen => Assert.Contains(prepared, type => type.IsInstanceOfType(screen)));
    }

    /// <summary>The tester closes one variant; the next one comes at once and closes in its time.</summary>
    [Fact]
    public void Variants_of_a_screen_follow_each_other()
    {
        Program.Start();
        DebugNavigationOpenScreen.BindScreen<SettingsScreen>(animated: true);
        var showing = DebugNavigationOpenScreen.ShowScreen("Settings", autoCloseTime: 2);
        // One second is less than the automatic 2, so Escape closes the first variant; the later
        // 2.5 seconds exceed 2, so the second closes by itself.
        Host.Run(1);
        var first = Assert.IsType<SettingsScreen>(RunningGame.Shown);
        PressEscape();
        Assert.NotSame(first, Assert.IsType<SettingsScreen>(RunningGame.Shown));
        Host.Run(2.5);
        Assert.IsType<HomeScreen>(RunningGame.Shown);
        Assert.True(showing.IsCompletedSuccessfully);
    }
}
