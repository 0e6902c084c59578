using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Dims everything but one button, which the player is to press.</summary>
public sealed class OnboardingTutorialScreen : BackwardScreen<OnboardingTutorialScreenIntent>
{
    public OnboardingTutorialView view = null!;

    public static SceneObject Build()
    {
        var root = Shaded("OnboardingTutorialScreen").Add(out OnboardingTutorialScreen screen).Add(out ClosePopupOnTapBehaviour _)
            .With(OnboardingTutorialView.Build().Get(out screen.view));
        screen.Transparent = true;
        return root;
    }

    public override string ScreenName() => ScreenNames.MissionsOnboardingLobbyOverlay;
    public override Event ScreenShownEvent() => new() { ScreenName = ScreenName() };

    public override void OnScreenLoading()
    {
        view.SetupOnboardingTarget(Intent!.TargetRectTransform, Intent.BottomArrow);
        ZorvaneTutorialManager.SeeTutorial(Intent.TargetKey);
    }
}
