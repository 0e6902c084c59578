/*
 * Builds a popup with a prize, two texts and two buttons, and reports the player's choice through
 * OnNextProgressionEvent. Both buttons end in Choose, which raises that event with false for the
 * next level and true for the map. The bonus button first leaves a request in the injected
 * manager.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Announces that the bonus levels are unlocked, and lets the player choose between them and the next journey level.
/// </summary>
public sealed class BonusLevelsUnlockedPopup : BackwardScreen<EmptyIntent>, IEndGameScreenActions
{
    const float TextWidth = 740;

    IBonusLevelsManager bonusLevelsManager = null!;

    public event IEndGameScreenActions.NextProgressionEventDelegate? OnNextProgressionEvent;

    public static SceneObject Build()
    {
        var root = Popup("BonusLevelsUnlockedPopup").Add(out BonusLevelsUnlockedPopup popup);
        popup.Transparent = true;

        var prize = Box("Prize").Size(360, 300).With(
            Rays(440).Pin(Align.Center),
            GoldenStar(230).Pin(Align.Center),
            Sparks(24).Pin(Align.Center));
        var title = Title("Bonus levels unlocked").Width(TextWidth).Wrapped().Term("Bonus/Unlocked/Title");
        var message = Paragraph("").Width(TextWidth).Term("Bonus/Unlocked/Message").Aligned(Align.Top);
        var nextLevelButton = QuietButton("Next level")
            .Named("NextLevel")
            .Term("Bonus/Unlocked/NextLevel")
            .OnClick(popup, static p => p.OnNextLevelButtonClicked());
        var bonusLevelsButton = MainButton("Show me")
            .Named("OpenBonusLevels")
            .Term("Bonus/Unlocked/Open")
            .OnClick(popup, static p => p.OnOpenBonusLevelsClicked());

        return root.With(prize, title, message, AnswerButtons(nextLevelButton, bonusLevelsButton));
    }

    [Inject]
    void Construct(IBonusLevelsManager bonusLevelsManager) => this.bonusLevelsManager = bonusLevelsManager;

    public override string ScreenName() => ScreenNames.BonusLevelsUnlockPopup;
    public override Event ScreenShownEvent() => new() { ScreenName = ScreenName() };

    public override async Task StartOpenAnimation()
    {
        GetInChildren<ParticleSystem>()!.Play();
        Sounds.Win.Play();
        await base.StartOpenAnimation();
    }

    /// <summary>After a journey level, the back button opens the next level.</summary>
    public override void OnBackButton()
    {
        // Having a subscriber is what marks the popup as shown after a level, so the subscription
        // must be in place before the back button can take the next-level path. Without one,
        // Choose would raise nothing and the button would seem dead, hence the base behaviour.
        var isAfterLevel = OnNextProgressionEvent is not null;
        if (isAfterLevel) OnNextLevelButtonClicked();
        else base.OnBackButton();
    }

    public void OnNextLevelButtonClicked() => Choose(shouldShowMap: false);

    public void OnOpenBonusLevelsClicked()
    {
        // Set before Choose, because subscribers run inside Invoke and would otherwise not see the
        // request yet.
        bonusLevelsManager.IsCheckingOutBonusLevelPopupRequested = true;
        Choose(shouldShowMap: true);
    }

    void Choose(bool shouldShowMap)
    {
        // Raises nothing if the popup is not active or nobody has subscribed.
        if (this.IsActive()) OnNextProgressionEvent?.Invoke(shouldShowMap);
    }
}
