/*
 * Covers the playing tips that the game shows where a rewarded video is requested. One test
 * follows a tip from the request through the locked game to the reward and the next cached tip;
 * the other instantiates tip templates directly and inspects their tiles after the tip has played.
 */
namespace Zorvane.Game.Tests;

public sealed class PlayingTipTests : GameTest
{
    /// <summary>Longer than any playing tip, in seconds.</summary>
    const double WholeTip = 15;

    static IAdManager Ads => ZorvaneAdManager.Instance!;
    static bool IsGameLocked => !ZorvaneNavigation.Instance!.InputEnabled;

    [Fact]
    public void Watching_a_playing_tip_earns_the_reward_and_the_next_one_is_ready()
    {
        Program.Start();
        Host.Run(5);
        Assert.True(AdStateListener.RewardedAdAvailable.Value);
        Assert.False(AdStateListener.InterstitialAvailable.Value);

        var show = Ads.ShowRewardedVideo("ad");
        Host.Run(1);
        Assert.True(IsGameLocked);
        // Escape must not end the tip early: the task stays open until Continue is clicked after
        // the whole tip.
        PressEscape();
        Assert.False(show.Task.IsCompleted);

        Host.Run(WholeTip);
        Player.Click("Continue");
        Assert.True(show.Task.Result);
        Assert.False(IsGameLocked);

        Host.Run(1);
        Assert.True(Ads.HasCachedRewardedVideo);
        AssertNothingFailed();
    }

    [Theory, InlineData("TwoAtOnce"), InlineData("Boxes"), InlineData("RoomForLong"), InlineData("MoveAfterMove")]
    public void The_last_figure_of_a_playing_tip_clears_tiles(string name)
    {
        Program.Start();
        var tip = Templates.Find(name)!.Instantiate(AdBlocker.Instance!.Object);
        Host.Run(WholeTip);

        var layers = tip.GetInChildren<PlayingTipEffects>()!.Object.Children;
        var figures = layers.Single(static layer => layer.Name == "Figures");
        // The last child is the last figure. A tile scaled to zero width has been cleared, and one
        // such tile is enough.
        Assert.Contains(figures.Children[^1].Children, static tile => tile.Rectangle.LocalScale.X == 0);
    }
}
