/*
 * Tests purchases that are paid for by watching a video, and those that need none. The button test
 * builds a real PlayOnButton on a screen and reads its state after each change of network or
 * availability, while the others call the controllers directly.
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

        // The video keeps this object, so setting its value later reaches the button without
        // another setup.
        var available = new BoolObserved(false);
        root.Get<PlayOnButton>()!.SetupPurchaseController(new Video(available));

        // No video is available here either, so this shows that the missing connection takes
        // precedence as the reason.
        Device.Network = Engine.Network.None;
        Assert.Equal((false, "Keep playing, No connection"), See());
        Device.Network = Engine.Network.Local;
        Assert.Equal((false, "Keep playing, No video right now"), See());
        available.Value = true;
        Assert.Equal((true, "Keep playing"), See());

        (bool, string) See()
        {
            // Lets the button take in the change before its state is read.
            Host.Frames(2);
            var button = root.GetInChildren<Button>()!;
            var labels = button.GetAllInChildren<TextLabel>().Select(static label => label.Text);
            return (button.Interactable, string.Join(", ", labels));
        }
    }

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
