using System.Globalization;
using Zorvane.Scripts.Orlwin;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows how a game ended, and asks what to do next.</summary>
public sealed partial class EndGameScreen : PopupWithCollectibles<GameFinalResult>, IEndGameScreenActions, IBoardScreen
{
    const double TickSeconds = 0.06;
    /// <summary>Until the choices appear: a press before is meant for the figures that were there, or to hurry the end.</summary>
    const int UnseenMilliseconds = 500;

    /// <summary>One of these terms, a different one each time.</summary>
    public string[] headerMessages = [];
    public Localized headerText = null!;
    /// <summary>Seen after levels only.</summary>
    public TextParameters levelText = null!;
    public CorvantisValueLabel? scoreText;
    public BoardSnapshot snapshotHolder = null!;
    public BoardTravel boardTravel = null!;
    public TilesCollectCounterPanel? tilesCollectPanel;
    public TargetScoreSlider? targetScoreSlider;
    /// <summary>Only after lost games that can go on.</summary>
    public PlayOnButton? playOnButton;
    public ShareButtonUI shareButton = null!;
    public OrlwinPopupUIStates presenter = null!;
    public ParticleSystem sparks = null!;
    public UIState<SpecialLevelConfig.StyleVariant> specialStyleState = new();
    /// <summary>How long the player may look at the board before anything moves, where no animation has shown the end.</summary>
    public float lookSeconds;

    double lastTick;
    int ticks;
    bool isUnseen, isPresenterShown;
    IOrlwinDataProvider presenterChances = null!;

    [Inject]
    void Construct(IOrlwinDataProvider presenterChances) => this.presenterChances = presenterChances;

    public event Action? OnNewGame, OnRetry, OnBack, OnPlayOnUse;

    public Rectangle Board => snapshotHolder.Rectangle;

    public override string ScreenName() => ScreenNames.GameEndScreen;

    public override Event ScreenShownEvent()
    {
        var game = Intent!.Game.GameIntent;
        var level = Intent.GameMode == GameLogic.GameMode.Journey ? game.Info!.LevelInfo : null;
        var isRecord = SavesManager.StatsInfo.Value.LastBestScoreType != ScoreInfo.ScoreType.None;
        var payload = new Dictionary<string, string?> { ["source"] = SDK.Analytics.LastShownScreenName };
        if (game.PlayOnIsAvailable) payload["option"] = "play_on";
        payload["orw_shown"] = $"{isPresenterShown}";
        return new()
        {
            GameType = ZorvaneAnalytics.GetLoggingGameMode(Intent.GameMode, game.Tutorial),
            ScreenName = ScreenName(),
            ArgumentType = isRecord ? "type" : level is null ? null : "event_id",
            ArgumentValue = isRecord ? "high_score" : level?.Id.ToString(CultureInfo.InvariantCulture),
            PayloadString = payload,
        };
    }

    public override void OnScreenLoading()
    {
        var game = Intent!.Game;
        specialStyleState.SetState(game.GameIntent.SpecialLevelConfig.GamePopups);
        headerText.Term = headerMessages.GetRandomElement(RandomExtensions.Random);
        var level = game.GameInfo.LevelInfo;
        levelText.Object.SetActive(level is not null);
        levelText["NUM"] = level?.Number.ToString(CultureInfo.InvariantCulture);
        game.SetFieldAnimatorsState(false);
        snapshotHolder.Take(game.screen.Board);
        boardTravel.SetOutFrom(game.screen.Board);
        var goals = game.GameInitDataMap;
        tilesCollectPanel?.Initialize(game.TileCreator, goals.gemCounterData ?? [], game.GemsCollected(), showStartAnimation: false);
        targetScoreSlider?.Initialize(game.Score, goals.TargetScoreData?.ScoreToWin ?? 0, showStartAnimation: false);
        ShowPresenter();
        if (playOnButton is not null) playOnButton.PlayOnPurchased += () => OnPlayOnUse?.Invoke();
    }

    /// <summary>He keeps away from fire.</summary>
    void ShowPresenter()
    {
        var chance = presenterChances.GetShowProbability(new(Intent!.GameMode, Intent.Success));
        isPresenterShown = RandomExtensions.Random.NextDouble() < chance
            && Intent.Game.GameIntent.SpecialLevelConfig.GamePopups != SpecialLevelConfig.StyleVariant.Fire;
        if (isPresenterShown) presenter.SetEndPopupImageState(GetPresenterPose(Intent));
        presenter.SetVisible(isPresenterShown);
    }

    static OrlwinPopupUIStates.EndPopup GetPresenterPose(GameFinalResult result) => (result.GameMode, result.Mode, result.Success) switch
    {
        (GameLogic.GameMode.DailyChallenge, _, false) => OrlwinPopupUIStates.EndPopup.DailyChallengeLose,
        (_, GameLogic.ScoreMode.TargetScore, true) => OrlwinPopupUIStates.EndPopup.TargetScoreWin,
        (_, GameLogic.ScoreMode.TargetScore, false) => OrlwinPopupUIStates.EndPopup.TargetScoreLose,
        (_, GameLogic.ScoreMode.TilesCollect, true) => OrlwinPopupUIStates.EndPopup.MultiGemWin,
        (_, GameLogic.ScoreMode.TilesCollect, false) => OrlwinPopupUIStates.EndPopup.MultiGemLose,
        _ => OrlwinPopupUIStates.EndPopup.ClassicDefault,
    };

    /// <summary>What the game has earned is shown and booked before the player chooses.</summary>
    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        OnCollectClick();
    }

    protected override uint? GetPendingId() => Intent!.PendingRewardId;

    public override async Task StartOpenAnimation()
    {
        var animator = Get<Animator>()!;
        (animator.Speed, isUnseen) = (0, true);
        var opening = base.StartOpenAnimation();
        await Time.Delay((int)(lookSeconds * 1000));
        animator.Speed = 1;
        await Time.Delay(UnseenMilliseconds);
        isUnseen = false;
        await opening;
    }

    public override void OnClose()
    {
        base.OnClose();
        snapshotHolder.GiveBack();
    }

    public override void OnAndroidBackPressed() => OnBackButton();
    public override void OnBackButton() => Choose(OnBack);

    /// <summary>The score counts up from nothing.</summary>
    public void CountScore() => scoreText?.SetValue(Intent!.Score, animate: true);

    public void TickCount()
    {
        if (!Time.Passed(lastTick, TickSeconds)) return;
        lastTick = Time.NowExact;
        Sounds.CountTick(ticks++).Play();
    }

    public void Celebrate()
    {
        sparks.Play();
        (Intent!.Success ? Sounds.Unfold : Sounds.Record).Play();
    }

    public void OnClickNewGame() => Choose(OnNewGame);
    public void OnClickRetry() => Choose(OnRetry);

    void Choose(Action? choice)
    {
        if (!isUnseen && this.IsActive()) choice?.Invoke();
    }
}
