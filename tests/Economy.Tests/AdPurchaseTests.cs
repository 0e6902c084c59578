/*
 * Tests purchases that are paid with a video when the network or the video is missing, when it is
 * not watched, and when none is required. The Video controller reports each ad as not shown, while
 * its availability comes from an observed value. The button's test changes that value and the
 * network, and reads the labels after each step.
 */
namespace Zorvane.Game.Tests;

public sealed class AdPurchaseTests : GameTest
{
    /// <summary>A video that the player does not watch to its end.</summary>
    sealed class Video(BoolObserved available) : AdPurchaseController(available)
    {
        protected override AdShowResult ShowAd() => AdShowResult.NotShown;
    }

    [Fact]
    public void The_continue_button_says_why_no_video_is_available()
    {
        Program.Start();
        var root = PlayOnButton.Build();
        ScreenManager.Instance!.Object.With(root);
        Scene.Container.Inject(root);

        var available = new BoolObserved(false);
        root.Get<PlayOnButton>()!.SetupPurchaseController(new Video(available));

        // Both reasons apply here, as no video is available either, and the missing connection is
        // the one shown.
        Device.Network = Engine.Network.None;
        AssertShows(isEnabled: false, "Keep playing", "No connection");

        Device.Network = Engine.Network.Local;
        AssertShows(isEnabled: false, "Keep playing", "No video right now");

        available.Value = true;
        AssertShows(isEnabled: true, "Keep playing");

        void AssertShows(bool isEnabled, params string[] texts)
        {
            // The button gets two frames to show the change. The texts are then compared as a
            // whole, so with a video available no reason may be left.
            Host.Frames(2);
            var button = root.GetInChildren<Button>()!;
            Assert.Equal(texts, button.GetAllInChildren<TextLabel>().Select(static label => label.Text));
            Assert.Equal(isEnabled, button.Interactable);
        }
    }

    /// <summary>
    /// The video is available here, so the failure comes from ShowAd.
    /// </summary>
    [Fact]
    public void A_purchase_fails_if_its_video_is_not_watched() =>
        Assert.False(new Video(new(true)).Buy().Result.PurchaseSuccessful);

    [Fact]
    public void Purchases_that_need_no_video_complete_immediately()
    {
        var controller = new AdNotRequiredPurchaseController();
        Assert.True(controller.CanPurchase());
        Assert.True(controller.Buy().Result.PurchaseSuccessful);
        Assert.Equal(AdSurfacingState.AdNotRequired, controller.GetAdSurfacingState());
    }
}
