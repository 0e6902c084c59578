/*
 * Opens screens with the sample data that the debug tools prepare for them, and checks that they
 * can be left again. The main test walks through all variants in one session and returns to the
 * root after each, so a leftover of one screen would disturb the next. Other tests check that no
 * screen lacks a variant and that sequences of screens advance when one is closed.
 */
namespace Zorvane.Game.Tests;

public sealed class PreparedScreenTests : GameTest
{
    /// <summary>Some screens only close after several presses of Escape.</summary>
    const int MaxPresses = 15;

    [Fact]
    public void Every_screen_opens_with_prepared_data_and_closes_on_Escape_if_allowed()
    {
        Program.Start();
        // The score of 77 marks the tester's own game, and the last assertion looks for it after
        // all samples were shown.
        PreparedGame.OpenClassic(score: 77, PreparedGame.EmptyBoard, "1", "1", "1");
        Host.Run(2);
        PressEscape();

        foreach (var variant in DebugNavigationOpenScreen.Variants)
        {
            var name = variant.Screen.Name;
            var screen = Program.Open(variant);
            Host.Run(0.5);
            Assert.False(HidesDimmedScreen(screen), $"The screen behind {name} disappears");

            for (var i = 0; i < MaxPresses && screen.IsActive(); i++) PressEscape(wait: 2);

            // A screen may stay open only if it does not allow Escape to close it.
            Assert.False(screen.IsActive() && screen.AndroidBackClosesScreen, $"Escape and {name}");
            Assert.True(ZorvaneNavigation.Instance!.InputEnabled, $"No input after {name}");
            Assert.False(Program.Failures.Any(), $"{name}: {string.Join("; ", Program.Failures)}");

            ZorvaneNavigation.Instance.PopToRoot(animated: false);
            Host.Run(0.5);
        }

        // The samples leave the tester's own game alone.
        Assert.Equal(77, Scene.Container.Resolve<ISavedValue<GameStateVexo>>().Value!.Score);
    }

    [Fact]
    public void The_plant_is_half_grown_however_often_its_room_is_opened()
    {
        Program.Start();
        DebugCollectionEvents.RoomIntent();
        // The second call must not add to the first, or the plant would have grown beyond half of
        // its target.
        DebugCollectionEvents.RoomIntent();

        var plant = Scene.Container.Resolve<ICollectionEventsManager>().GetFirstAvailableObjective()!;
        Assert.Equal(plant.Target / 2, plant.Collected);
    }

    /// <summary>Whether the screen below is hidden although this one only dims it.</summary>
    static bool HidesDimmedScreen(UIScreenWithoutIntent screen)
    {
        // A screen without an image, or with an opaque one, does not count as dimming and may hide
        // what is below.
        var isDimming = screen.Get<Image>() is { Color.A: < 1 };
        // The last screen before this one in the list is the one directly below; there is none if
        // this one comes first.
        var below = RunningGame.Screens.TakeWhile(other => other != screen).LastOrDefault();
        return isDimming && below is { Object.ActiveInHierarchy: false };
    }

    [Fact]
    public void Every_screen_has_prepared_data()
    {
        Program.Start();
        var prepared = DebugNavigationOpenScreen.Variants.Select(static variant => variant.Screen).ToHashSet();
        var screens = Templates.NamesOf<UIScreenWithoutIntent>()
            .Select(static name => Templates.Find(name)!.Get<UIScreenWithoutIntent>()!);
        // A variant for a base type also covers the screens derived from it.
        Assert.All(screens, screen => Assert.Contains(prepared, type => type.IsInstanceOfType(screen)));
    }

    /// <summary>
    /// The first variant is closed by the tester. The second one opens immediately and closes automatically.
    /// </summary>
    [Fact]
    public void Variants_of_a_screen_are_shown_one_after_another()
    {
        Program.Start();
        DebugNavigationOpenScreen.BindScreen<SettingsScreen>(animated: true);

        var showing = DebugNavigationOpenScreen.ShowScreen("Settings", autoCloseTime: 2);
        Host.Run(1);
        var first = Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen);

        PressEscape();
        // Still a settings screen but another instance, so the second variant has replaced the
        // first.
        Assert.NotSame(first, Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen));

        // Longer than the automatic closing time of 2 seconds, so the second variant closes
        // without a key press.
        Host.Run(2.5);
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        Assert.True(showing.IsCompletedSuccessfully);
    }

    [Fact]
    public void Templates_of_screens_are_shown_one_after_another()
    {
        Program.Start();
        string[] names = [nameof(DebugScreen), nameof(SettingsScreen)];

        var showing = Scene.Container.Resolve<DebugScreensTemplates>().DebugScreens(names);
        PressEscape();
        // One Escape closes one template, so the task must wait for the second name.
        Assert.False(showing.IsCompleted);

        PressEscape();
        Assert.True(showing.IsCompletedSuccessfully);
    }
}
