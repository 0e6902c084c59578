/*
 * Builds a popup with the list of levels and, below it, either a play button or a text saying that
 * all levels are won. When the screen loads, SetUp records that the list was seen and passes the
 * node template, the state provider and the current progress to a controller that fills the view.
 * The play button and the available node both start a game through OpenNextGame.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Lists the bonus levels with the player's progress, and lets the player start the next one.</summary>
public sealed class BonusLevelsPopup : BackwardScreen<EmptyIntent>
{
    public BonusLevelsPopupView bonusLevelsPopupView = null!;
    /// <summary>
    /// Built along with the popup but not added to its tree. It only serves as the pattern for the
    /// nodes in the list.
    /// </summary>
    public BonusLevelsNodeController nodeTemplate = null!;

    IBonusLevelsManager bonusLevelsManager = null!;
    IBonusLevelsNodeConfigProvider bonusLevelsNodeConfigProvider = null!;
    ISavedValue<BonusLevelsSavedData> bonusLevelsSavedData = null!;

    /// <summary>Whether the list has been populated.</summary>
    public bool IsInitialized { get; private set; }

    public static SceneObject Build()
    {
        var root = Popup("BonusLevelsPopup").Add(out BonusLevelsPopup popup);
        popup.Transparent = true;
        popup.nodeTemplate = BonusLevelsNodeView.Build();

        var closeButton = CloseButton().OnClick(popup, static p => p.OnBackButton());
        var title = Title("Bonus levels").Term("Bonus/Title");
        var levels = BonusLevelsPopupView.Build().Get(out popup.bonusLevelsPopupView);

        var playButton = MainButton("Play")
            .Named("PlayBonusLevel")
            .Term("Journey/PlayLevel")
            .Get(out TextLabel playText)
            .OnClick(popup, static p => p.OpenNextGame());
        var playArea = AnswerButtons(playButton);
        var allWon = Paragraph("").Width(740).Term("Bonus/AllWon").Aligned(Align.Top).Hidden();

        var view = popup.bonusLevelsPopupView;
        // The view keeps the parameters of the play button's label, so that values can be inserted
        // into its text.
        view.playButtonText = playText.Object.Add<TextParameters>();
        // The key is whether all levels are won, so the play button belongs to False.
        view.lowerContainerStateBasedOnBonusLevelsCompletion = new()
        {
            { Bool.False, playArea },
            { Bool.True, allWon },
        };

        return root.With(closeButton, title, levels, Box("Below").AsColumn().Width(740).With(playArea, allWon));
    }

    [Inject]
    void Construct(
        IBonusLevelsManager bonusLevelsManager,
        IBonusLevelsNodeConfigProvider bonusLevelsNodeConfigProvider,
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
        // Nodes call this method as well, so the check covers both ways to start a game.
        if (this.IsActive()) bonusLevelsManager.OpenNextGame(ScreenName(), placement: "");
    }

    /// <summary>Populates the list, and remembers that the player has seen it.</summary>
    void SetUp()
    {
        // If the object is inactive, nothing is recorded and a later load can still populate the
        // list. Once populated, the list is left as it is.
        if (!Object.ActiveInHierarchy || IsInitialized) return;

        // The badge on the bonus levels button listens to this saved value, and hides once the
        // flag is set.
        bonusLevelsSavedData.ChangeValue(static data => data.WasBonusLevelsPopupShown = true);

        // If all levels are won, this is the last number plus one, for example 16 after 15 levels.
        bonusLevelsManager.TryGetNextBonusLevelNumber(out var nextLevel);
        var templates = new BonusLevelsNodeTemplateProvider(nodeTemplate);
        // The namespace is needed because the class that opens this popup has the same name.
        var controller = new BonusLevels.Popup.BonusLevelsPopupController();
        // Without any levels data, the count is 0 and the list is set up empty.
        controller.Initialize(
            new(templates, bonusLevelsNodeConfigProvider, bonusLevelsPopupView),
            levelsCount: bonusLevelsManager.CurrentBonusLevelsData?.Data.Levels.Length ?? 0,
            nextLevel,
            areLevelsCompleted: bonusLevelsManager.AreBonusLevelsCompleted());
        // Set last, so the popup only counts as populated once the controller has finished its
        // setup.
        IsInitialized = true;
    }
}
