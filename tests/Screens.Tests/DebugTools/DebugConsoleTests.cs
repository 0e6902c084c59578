/*
 * Checks who gets the debug console, which log lines it shows, and that it keeps clear of the
 * game's controls. Whether it appears depends on the built-in server's tester flag, which the
 * tests set before starting the program.
 */
namespace Zorvane.Game.Tests;

public sealed class DebugConsoleTests : GameTest
{
    /// <summary>
    /// Searches the scene at each access, so it finds the current console even if an earlier one
    /// was replaced, and is null while there is none.
    /// </summary>
    static DebugConsole? Console => Scene.Find<DebugConsole>();

    [Fact]
    public void Regular_players_have_no_debug_console()
    {
        Program.Start();
        Assert.Null(Console);
    }

    [Fact]
    public void Testers_see_the_latest_log_lines_and_can_filter_them()
    {
        const int onlyWarnings = 1;
        Program.BuiltInServer.TreatsAllAsTesters = true;
        Program.Start();
        for (var i = 1; i <= 600; i++) Log.Info($"line {i}.");
        Log.Warning("strange <b>");

        Player.Click(Console!.handleIcon.Rectangle);
        Assert.Equal(500, Lines().Length);
        Assert.EndsWith("Warning: strange <b>", Lines()[0]);
        Assert.EndsWith("line 600.", Lines()[1]);

        Log.Warning("later");
        Host.Run(0.1);
        Assert.Contains("later", Console.text.Text);

        Console.kind.Value = onlyWarnings;
        // The two warnings logged here are all that may remain, so a warning logged during the
        // start would break this count.
        Assert.Equal(2, Lines().Length);

        static string[] Lines() => Console!.text.Text.Split('\n');
    }

    [Fact]
    public void Testers_who_return_to_the_game_still_have_a_single_console()
    {
        Program.BuiltInServer.TreatsAllAsTesters = true;
        Program.Start();
        WaitFor(static () => Console is not null);

        SDK.GameServer.ForceReinit();   // happens when the player returns
        // Leaves time for a second console to appear. Single would also fail if the only one had
        // vanished.
        Host.Run(2);
        Assert.Single(Scene.FindAll<DebugConsole>());
    }

    /// <summary>In a wide window the power-ups are beside the board.</summary>
    [Theory, InlineData(540, 960), InlineData(540, 1170), InlineData(600, 800), InlineData(1280, 800)]
    public void The_console_handle_and_a_test_banner_do_not_cover_buttons_or_counters(int width, int height)
    {
        Host.Resize(width, height);
        AdManager.ProviderOverride = AdManager.TestProvider;
        Program.BuiltInServer.TreatsAllAsTesters = true;
        Program.Start();
        SDK.Ads.Config!.EnableBanners = true;
        RunningGame.OpenClassic();
        Host.Run(4);

        var banner = Scene.FindAll<TextLabel>().Single(static label => label.Text == "Test banner");
        Component[] debugParts = [Console!.handleIcon, banner];
        // Measures the parents of the icon and the label, not the two parts themselves.
        var debugAreas = debugParts.Select(static part => part.Object.Parent!.Rectangle.WorldArea()).ToList();

        var buttons = Scene.Find<GameScreen>()!.GetAllInChildren<Button>();
        // Skips images that a fully transparent group hides. An image without any group is kept,
        // since null also fails to match the pattern.
        var counterImages = Scene.Find<CollectionEventsProgressView>()!.GetAllInChildren<Image>()
            .Where(static image => image.GetInParents<CanvasGroup>() is not { Alpha: 0 });
        Rectangle[] gameParts =
        [
            .. buttons.Select(static button => button.Rectangle),
            Scene.Find<HighScoreCounter>()!.Rectangle,
            Scene.Find<GameScoreView>()!.Rectangle,
            .. counterImages.Select(static image => image.Rectangle),
        ];
        Assert.DoesNotContain(gameParts, part => debugAreas.Any(part.WorldArea().Overlaps));
    }
}
