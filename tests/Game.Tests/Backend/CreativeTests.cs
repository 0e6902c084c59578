/*
 * Follows one creative from the closing of the shop to its end on screen, with the server running
 * in the process. Start begins to record the paths that pass the gate and then starts the game,
 * LeaveShop fires the trigger, and Show pushes the screen whose labels are read. The list of paths
 * is shared: the gate's handler fills it and Downloads counts in it.
 */
using Corvantis.LiveOps;
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

/// <summary>The offer that the server in the box sends to players who leave the shop.</summary>
public sealed class CreativeTests : GameTest
{
    readonly List<string> asked = [];

    static ILiveOps LiveOps => Scene.Container.Resolve<ILiveOps>();
    static IReadOnlyList<Creative> Waiting => LiveOps.Creatives;
    int Downloads => asked.Count(static path => path.EndsWith("/more_coins_offer", StringComparison.Ordinal));

    void Start()
    {
        // Attached before the program starts, so that requests made during start-up are counted
        // too.
        Program.Gate.Passed += exchange => { lock (asked) asked.Add(exchange.Path); };
        Program.Start();
        Host.Run(2);
    }

    void LeaveShop(double wait = 2)
    {
        Scene.Container.Resolve<ILiveOpsShopClosedTriggerController>().ShopScreenClosed(0);
        Host.Run(wait);
    }

    LiveOpsCreativeScreen Show(Creative creative)
    {
        var screen = ZorvaneNavigation.Instance!.Push<LiveOpsCreativeScreen, LiveOpsCreativeScreenIntent>(new(creative), animated: true);
        Host.Run(1);
        return screen;
    }

    /// <summary>
    /// Written without whitespace, so that a trigger can be compared with a literal, order of
    /// properties included.
    /// </summary>
    IEnumerable<string> Triggers =>
        from line in Program.Box.ReadJournal() where line["trigger"] is not null select line["trigger"]!.ToString(Formatting.None);

    [Fact]
    public void An_offer_is_downloaded_once_filled_shown_and_closed()
    {
        Start();
        LeaveShop();
        LeaveShop();
        // Each closing adds a creative, but the second one needs no further download.
        Assert.Equal((2, 1), (Waiting.Count, Downloads));
        var screen = Show(Waiting[0]);
        var texts = screen.Object.GetAllInChildren<TextLabel>().Select(static label => label.Text).ToArray();
        Assert.Contains("More coins!", texts);
        // The figures fit together: 650 and 50% more make 975.
        Assert.Contains("975", texts);
        Assert.Contains("650", texts);
        Assert.Contains("50%", texts);
        Assert.Contains("$4.99", texts);
        Assert.Contains(texts, static text => text.StartsWith("0'd "));

        Player.Click("close");
        Host.Run(1);
        Assert.False(screen.IsOpen());
        Assert.Contains("""{"key":"creative_action","arguments":{"id":1,"layout_internal_name":"close"}}""", Triggers);
        Assert.Single(Waiting);
        // The other creative still waits and needs the bundle; it is unloaded only when that one
        // is closed as well.
        Assert.Contains(Bundle.Loaded, static bundle => bundle.Name == "more_coins_offer");
        Show(Waiting[0]);
        PressEscape();
        Assert.Empty(Waiting);
        Assert.DoesNotContain(Bundle.Loaded, static bundle => bundle.Name == "more_coins_offer");
        AssertNothingFailed();
    }
}
