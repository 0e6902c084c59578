using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Lists the bonus levels with the player's progress, and lets the player start the next one.</summary>
public sealed class BonusLevelsPopup : BackwardScreen<EmptyIntent>
{
    public BonusLevelsPopupView bonusLevelsPopupView = null!;
    public BonusLevelsNodeController nodeTemplate = null!;

    IBonusLevelsManager bonusLevelsManager = null!;
    IBonusLevelsNodeConfigProvider bonusLevelsNodeConfigProvider = null!;
    ISavedValue<BonusLevelsSavedData> bonusLevelsSavedData = null!;
    BonusLevels.Popup.BonusLevelsPopupController? controller;

    public bool IsInitialized => controller is { IsInitialized: true };

    public static SceneObject Build()
    {
        var root = Popup("BonusLevelsPopup").Add(out BonusLevelsPopup popup).With(
            CloseButton().OnClick(popup, static p => p.OnBackButton()),
            Title("Bonus levels").Term("Bonus/Title"),
            BonusLevelsPopupView.Build().Get(out popup.bonusLevelsPopupView),
            Box("Below").AsColumn().Width(740).With(
                AnswerButtons(MainButton("Play").Named("PlayBonusLevel").Term("Journey/PlayLevel").Get(out TextLabel play)
                    .OnClick(popup, static p => p.OpenNextGame())).Get(out SceneObject next),
                Paragraph("").Width(740).Term("Bonus/AllWon").Aligned(Align.Top).Hidden().Get(out SceneObject allWon)));
        var view = popup.bonusLevelsPopupView;
        view.playButtonText = play.Object.Add<TextParameters>();
        view.lowerContainerStateBasedOnBonusLevelsCompletion = new() { { Bool.False, next }, { Bool.True, allWon } };
        popup.nodeTemplate = BonusLevelsNodeView.Build();
        popup.Transparent = true;
        return root;
    }

    [Inject]
    void Construct(
        IBonusLevelsManager bonusLevelsManager, IBonusLevelsNodeConfigProvider bonusLevelsNodeConfigProvider,
        ISavedValue<BonusLevelsSavedData> bonusLevelsSavedData)
    {
        this.bonusLevelsManager = bonusLevelsManager;
        this.bonusLevelsNodeConfigProvider = bonusLevelsNodeConfigProvider;
        this.bonusLevelsSavedData = bonusLevelsSavedData;
    }

    public override string ScreenName() => ScreenNames.BonusLevelsPopup;
    public override Event ScreenShownEvent() => new() { ScreenName = ScreenName() };

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();
        SetUp();
    }

    public void OpenNextGame()
    {
        if (this.IsActive()) bonusLevelsManager.OpenNextGame(ScreenName(), placement: "");
    }

    void SetUp()
    {
        if (!Object.ActiveInHierarchy || IsInitialized) return;
        bonusLevelsSavedData.ChangeValue(static data => data.WasBonusLevelsPopupShown = true);
        var levelsCount = bonusLevelsManager.CurrentBonusLevelsData?.Data.Levels.Length ?? 0;
        bonusLevelsManager.TryGetNextBonusLevelNumber(out var next);
        controller = new();
        controller.Initialize(
            new(new BonusLevelsNodeTemplateProvider(nodeTemplate), bonusLevelsNodeConfigProvider, bonusLevelsPopupView),
            levelsCount, next, bonusLevelsManager.AreBonusLevelsCompleted());
    }
}
