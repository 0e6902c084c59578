/*
 * Switches debug options of the game and sets the number of rotates. Most toggles just store a
 * flag, but "Single Cell" and "Rotates enabled" also use ChangeGame to update a game in progress.
 * The badge preview works through the static GameScoringController.DebugScoreChanging, which
 * outlives this page.
 */
using ScoreType = Zorvane.Scripts.Game.ScoreInfo.ScoreType;

namespace Zorvane.Scripts.DebugTools;

public sealed class GameDebugCategory(
    IZorvaneNavigation navigation,
    GameControllerWrapper game,
    LazyInject<EconomyManager> economy,
    IRemoteConfig remoteConfig)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Game";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("All shapes placeable", DebugOptions.AllShapesPlaceable),
        DebugItem.Toggle(
            "Tutorial completed",
            static () => ZorvaneTutorialManager.OnboardingTutorialCompleted,
            static on => ZorvaneTutorialManager.OnboardingTutorialCompleted = on),
        DebugItem.Action("Reset Tutorials", ZorvaneTutorialManager.Reset),
        DebugItem.Toggle("Disable OfflineGames Rule", DebugOptions.DisableOfflineGamesRule),
        DebugItem.Toggle(
            "Single Cell", DebugOptions.DebugSingleCell, _ => ChangeGame(static game => game.DebugRefreshFigures())),
        DebugItem.Toggle("Debug Score Changing in loop", DebugOptions.DebugScoreChangingInLoop),
        DebugItem.Action("Debug ScoreChanging view", ChooseShownRecord),
        DebugItem.Toggle("New badge style enabled", DebugOptions.NewBadgeStyleEnabled),
        DebugItem.Toggle("Force enable PlayOn", DebugOptions.ForceEnablePlayOn),
        DebugItem.Toggle(
            "Rotates enabled",
            DebugOptions.RotatesEnabled,
            _ => ChangeGame(static game => game.gameScreenBottomContainer.InitLayout(game))),
        DebugItem.Integer(
            "Rotates",
            $"{economy.Value!.GetItemAmount<RotatePowerUpData>()}",
            economy.Value!.DebugSetAmount<RotatePowerUpData>),
    ];

    /// <summary>Applies a change to the current game, if there is one.</summary>
    void ChangeGame(Action<GameControllerVexo> change)
    {
        if (game.Instance.Alive()) change(game.Instance);
    }

    void ChooseShownRecord()
    {
        // GetNames sorts by value, so this offers the types that come before AllTime. With None =
        // 0, Today = 1 and AllTime = 2, say, the list would be None and Today. None must stay
        // below AllTime, or testers could not choose it to end the preview.
        var names = Enum.GetNames<ScoreType>().TakeWhile(static name => name != nameof(ScoreType.AllTime));
        Choose(names, name => ShowRecordOnEveryMove(Enum.Parse<ScoreType>(name)));
    }

    /// <summary>
    /// Shows the badge for this high score on every move, until called with <see cref="ScoreType.None"/>.
    /// </summary>
    void ShowRecordOnEveryMove(ScoreType record)
    {
        if (record == ScoreType.None)
        {
            GameScoringController.DebugScoreChanging = null;
            return;
        }
        // The initializer runs after the constructor, so these values win over any that the
        // constructor takes from the remote config. Choosing another record replaces the whole
        // object, so there is no need to choose None in between.
        GameScoringController.DebugScoreChanging = new(clearsScoreMultiplier: 1, remoteConfig)
        {
            BadgesConfig = GameScoringController.CreateDebugBadges(),
            AreBadgesEnabled = true,
            BeatenScoreType = record,
            IsHighScore = true,
        };
    }
}
