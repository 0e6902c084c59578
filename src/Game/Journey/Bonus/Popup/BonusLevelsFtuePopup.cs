/*
 * Combines a dimmed screen, a tutorial view and a card of text, and closes on a tap. The intent
 * says which object the tutorial view should point at, so the same button the player sees on the
 * map can be highlighted. Loading the screen also records that the introduction was shown.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Introduces the bonus levels while they are still locked, dimming everything except their button.</summary>
public sealed class BonusLevelsFtuePopup : BackwardScreen<OnboardingTutorialScreenIntent>
{
    ISavedValue<BonusLevelsSavedData> bonusLevelsSavedData = null!;

    public static SceneObject Build()
    {
        var root = DimmedScreen("BonusLevelsFtuePopup")
            .Add(out BonusLevelsFtuePopup popup)
            .Add(out ClosePopupOnTapBehaviour _);
        popup.Transparent = true;

        var title = Title("There is more to find").Term("Bonus/Intro/Title");
        var message = Paragraph("").Width(740).Term("Bonus/Intro/Message").Aligned(Align.Top);
        var card = Card("Words").AsColumn(spacing: 18, around: 48).Width(860).Pin(Align.Center).With(title, message);
        return root.With(OnboardingTutorialView.Build(), card);
    }

    [Inject]
    void Construct(ISavedValue<BonusLevelsSavedData> bonusLevelsSavedData) =>
        this.bonusLevelsSavedData = bonusLevelsSavedData;

    public override string ScreenName() => ScreenNames.BonusLevelsIntroPopup;
    public override Event ScreenShownEvent() => new() { ScreenName = ScreenName() };

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        // Recorded on loading rather than on closing, so the introduction counts as shown however
        // the player leaves it.
        bonusLevelsSavedData.ChangeValue(static data => data.WasFtuePopupShown = true);
        GetInChildren<OnboardingTutorialView>()!.SetupOnboardingTarget(Intent!.TargetRectTransform, Intent.BottomArrow);
        // Marks the tutorial as seen under the key that came with the target.
        ZorvaneTutorialManager.SeeTutorial(Intent.TargetKey);
    }
}
