using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Base class for screens that show the result of a game and the final state of its board.</summary>
public abstract class PopupGameResult : PopupWithCollectibles<GameFinalResult>, IBoardScreen
{
    public BoardSnapshot snapshotHolder = null!;
    public BoardTravel boardTravel = null!;
    public BankSnapshot? shapeBankParent;
    public CorvantisValueLabel? scoreText;
    public TilesCollectCounterPanel? tilesCollectPanel;
    public TargetScoreSlider? targetScoreSlider;
    public TextParameters? levelText;
    /// <summary>Disabled until the result's pending reward, if any, has been collected.</summary>
    public Button[] interactionButtons = [];

    public Rectangle Board => snapshotHolder.Rectangle;
    protected GameControllerVexo Game => Intent!.Game;

    public override string ScreenName() => ScreenNames.GameEndScreen;

    public override void OnScreenLoading()
    {
        Game.SetFieldAnimatorsState(false);
        snapshotHolder.Take(Game.screen.Board);
        boardTravel.SetOtherBoard(Game.screen.Board);
        shapeBankParent?.Take(Game.figureControllers);

        var goals = Game.GameInitDataMap;
        var targetScore = goals.TargetScoreData?.ScoreToWin ?? 0;
        levelText?["NUM"] = Game.GameInfo.LevelInfo?.Number.ToString(CultureInfo.InvariantCulture);
        tilesCollectPanel?.Initialize(
            Game.TileCreator, goals.gemCounterData ?? [], Game.GemsCollected(), showStartAnimation: false);
        targetScoreSlider?.Initialize(
            Math.Clamp(Intent!.Score, 0, targetScore), targetScore, showStartAnimation: false);
    }

    /// <summary>Collects the result's pending reward, if any, before the player can choose what to do next.</summary>
    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        TaskExtensions.RunTask(CollectBeforeChoices);
    }

    public override void OnClose()
    {
        base.OnClose();
        snapshotHolder.ShowOriginal();
    }

    /// <summary>Counts the score up from zero.</summary>
    public void CountScore() => scoreText?.SetValue(Intent!.Score, animate: true);

    protected override uint? GetPendingId() => Intent!.PendingRewardId;

    async Task CollectBeforeChoices()
    {
        foreach (var button in interactionButtons) button.Interactable = false;
        await CollectPendingRewards();
        foreach (var button in interactionButtons)
        {
            if (button.Alive()) button.Interactable = true;
        }
    }
}
