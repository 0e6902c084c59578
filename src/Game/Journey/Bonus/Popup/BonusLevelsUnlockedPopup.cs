using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Announces that the bonus levels are unlocked, and lets the player choose between them and the next journey level.</summary>
public sealed class BonusLevelsUnlockedPopup : BackwardScreen<EmptyIntent>, IEndGameScreenActions
{
    IBonusLevelsManager bonusLevelsManager = null!;

    public event IEndGameScreenActions.NextProgressionEventDelegate? OnNextProgressionEvent;

    public static SceneObject Build()
    {
        var root = Popup("BonusLevelsUnlockedPopup").Add(out BonusLevelsUnlockedPopup popup).With(
            Box("Prize").Size(360, 300).With(
                Rays(440).Pin(Align.Center),
                GoldenStar(230).Pin(Align.Center),
                Sparks(24).Pin(Align.Center)),
            Title("Bonus levels unlocked").Width(740).Wrapped().Term("Bonus/Unlocked/Title"),
            Paragraph("").Width(740).Term("Bonus/Unlocked/Message").Aligned(Align.Top),
            AnswerButtons(
                QuietButton("Next level").Named("NextLevel").Term("Bonus/Unlocked/NextLevel")
                    .OnClick(popup, static p => p.OnNextLevelButtonClicked()),
                MainButton("Show me").Named("OpenBonusLevels").Term("Bonus/Unlocked/Open")
                    .OnClick(popup, static p => p.OnOpenBonusLevelsClicked())));
        popup.Transparent = true;
        return root;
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
        if (OnNextProgressionEvent is null) base.OnBackButton();
        else OnNextLevelButtonClicked();
    }

    public void OnNextLevelButtonClicked() => Choose(shouldShowMap: false);

    public void OnOpenBonusLevelsClicked()
    {
        bonusLevelsManager.IsCheckingOutBonusLevelPopupRequested = true;
        Choose(shouldShowMap: true);
    }

    void Choose(bool shouldShowMap)
    {
        if (this.IsActive()) OnNextProgressionEvent?.Invoke(shouldShowMap);
    }
}
