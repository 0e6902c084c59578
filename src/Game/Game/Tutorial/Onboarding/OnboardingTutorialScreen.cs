using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>An overlay that dims the screen and points at one button.</summary>
public sealed class OnboardingTutorialScreen : BackwardScreen<OnboardingTutorialScreenIntent>
{
    /// <summary>
    /// The distance between the text and the bottom of the screen, which leaves room for the arrow and the button.
    /// </summary>
    const float TextBottomMargin = 372;

    public OnboardingTutorialView view = null!;

    public static SceneObject Build()
    {
        var root = DimmedScreen("OnboardingTutorialScreen")
            .Add(out OnboardingTutorialScreen screen)
            .Add(out ClosePopupOnTapBehaviour _);
        screen.Transparent = true;

        var text = Title("Your missions are here!", Normal).Term("Tutorial/Missions/New");
        var card = Card("Words")
            .AsRow()
            .Padded(36, 36, 24, 24)
            .With(text)
            .Pin(Align.BottomRight, Edge, TextBottomMargin);
        var target = OnboardingTutorialView.Build().Get(out screen.view);
        return root.With(card, target);
    }

    public override string ScreenName() => ScreenNames.MissionsOnboardingLobbyOverlay;
    public override Event ScreenShownEvent() => new() { ScreenName = ScreenName() };

    public override void OnScreenLoading()
    {
        view.SetupOnboardingTarget(Intent!.TargetRectTransform, Intent.BottomArrow);
        ZorvaneTutorialManager.SeeTutorial(Intent.TargetKey);
    }
}
