using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows the result of a game and lets the player choose what to do next.</summary>
public sealed partial class EndGameScreen : PopupGameResult, IEndGameScreenActions
{
    const double TickSeconds = 0.06;
    /// <summary>
    /// How long input is ignored at first, because anything pressed before the choices appear was meant for the game.
    /// </summary>
    const int InputDelayMilliseconds = 500;

    /// <summary>Translation keys, one of which is selected at random.</summary>
    public string[] headerMessages = [];
    public Localized headerText = null!;
    /// <summary>Parent objects for images of the month's gem.</summary>
    public SceneObject[] gemParents = [];
    public ButtonDailyChallenge? dailyChallengeButton;
    public UIStateBool dailyChallengeButtonState = [];
    /// <summary>Whether the main button after a won level opens the map instead of the next level.</summary>
    public UIStateBool continuationButtonsState = [];
    /// <summary>Only present after lost games that can be continued.</summary>
    public PlayOnButton? playOnButton;
    public BestLevelBadge[] bestLevelBadges = [];
    public SocialValidationSticker? socialValidationSticker;
    public ShareButtonUI? shareButtonUI;
    public OrlwinPopupUIStates presenter = null!;
    /// <summary>
    /// The place where Orlwin peeks over the edge of the board. Used when the choices leave no space for him in his
    /// usual corner.
    /// </summary>
    public SceneObject boardEdge = null!;
    public ParticleSystem sparks = null!;
    public UIState<SpecialLevelConfig.StyleVariant> specialStyleState = [];

    IOrlwinDataProvider presenterChances = null!;
    LazyInject<IBonusLevelsManager> bonusLevels = null!;
    LazyInject<IJourneyManager> journey = null!;

    readonly List<Gem> gems = [];
    double lastTick;
    int ticks;
    bool ignoresInput;
    bool isPresenterShown;
    bool isRetried;
    bool isPlayOnPurchased;

    [Inject]
    void Construct(
        IOrlwinDataProvider presenterChances,
        LazyInject<IBonusLevelsManager> bonusLevels,
        LazyInject<IJourneyManager> journey)
    {
        this.presenterChances = presenterChances;
        this.bonusLevels = bonusLevels;
        this.journey = journey;
    }

    SpecialLevelConfig.StyleVariant StyleVariant => Game.GameIntent.SpecialLevelConfig.GamePopups;
    int GemMonth => (Game.GameIntent.Challenge?.Date ?? Time.Local.Date).Month;

    public bool TryGetPlayOnButton([NotNullWhen(true)] out PlayOnButton? button)
    {
        button = playOnButton;
        return button is not null;
    }

    public bool TryGetShareButton([NotNullWhen(true)] out ShareButtonUI? button)
    {
        button = shareButtonUI;
        return button is not null;
    }

    public bool TryGetSocialValidationSticker([NotNullWhen(true)] out SocialValidationSticker? sticker)
    {
        sticker = socialValidationSticker;
        return sticker is not null;
    }

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();
        headerText.Term = headerMessages.RandomElement();
        specialStyleState.SetState(StyleVariant);
        playOnButton?.PlayOnPurchased += () =>
        {
            isPlayOnPurchased = true;
            OnPlayOnUse?.Invoke();
        };

        // Guard each part on its own, so that one that fails does not affect the others.
        Log.Guard(ShowGems);
        Log.Guard(OfferDailyChallenge);
        Log.Guard(ShowContinuationButtons);
        Log.Guard(ShowPresenter);
    }

    /// <summary>Shows the gem for the month of the challenge that was played.</summary>
    void ShowGems()
    {
        if (Game.GameIntent.GemsConfig is not { } config) return;
        foreach (var parent in gemParents) gems.Add(config.CreateInGameGem(GemMonth, parent, addSocket: true));
    }

    void OfferDailyChallenge()
    {
        if (!dailyChallengeButton.Alive()) return;

        var isDue = ZorvaneDailyChallengeManager.ShowDCButtonOnEndGame();
        dailyChallengeButtonState.SetState(isDue);
        if (isDue) dailyChallengeButton.Initialize(GemMonth);
    }

    void ShowContinuationButtons()
    {
        foreach (var badge in bestLevelBadges) badge.RefreshState(Game.GameInfo.GetBestLevelBadgeData());
        if (continuationButtonsState.keys.Count > 0) continuationButtonsState.SetState(GetContinuationButtonState());
    }

    /// <summary>
    /// Logs that the screen was shown. Done here rather than when the screen is pushed, because features that affect
    /// the event are set up after that.
    /// </summary>
    protected override void OnFirstFrame() => SDK.Analytics.LogScreenShown(CreateScreenShownEvent());

    public override Event? ScreenShownEvent() => null;

    Event CreateScreenShownEvent()
    {
        var isPlayerCountShown = socialValidationSticker is { Intent.ShouldShow: true };
        var payload = new Dictionary<string, string?> { ["source"] = OpenSource };
        if (Game.GameIntent.PlayOnIsAvailable) payload["option"] = "play_on";
        payload["social_validation_label_shown"] = isPlayerCountShown ? "Yes" : "No";
        payload["orw_shown"] = $"{isPresenterShown}";

        var (argumentType, argumentValue) = GetAnalyticsArgument();
        return new()
        {
            GameType = ZorvaneAnalytics.GetLoggingGameMode(Intent!.GameMode, Game.GameIntent.Tutorial),
            ScreenName = ScreenName(),
            Subgame = SDK.Analytics.Subgame,
            ArgumentType = argumentType,
            ArgumentValue = argumentValue,
            PayloadString = payload,
        };
    }

    (string? Type, string? Value) GetAnalyticsArgument()
    {
        var isRecord = Game.IsHighScoresRecorded()
            && SavesManager.StatsInfo.Value.LastBestScoreType != ScoreInfo.ScoreType.None;
        if (isRecord) return ("type", "high_score");

        var level = Intent!.GameMode == GameLogic.GameMode.Journey ? Game.GameInfo.LevelInfo : null;
        return level is null ? (null, null) : ("event_id", level.Id.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Shows Orlwin with a configured probability, but never on levels with the fire style.</summary>
    void ShowPresenter()
    {
        var chance = presenterChances.GetShowProbability(new(Intent!.GameMode, Intent.Success));
        var roll = RandomExtensions.Random.NextDouble();
        isPresenterShown = roll < chance && StyleVariant != SpecialLevelConfig.StyleVariant.Fire;

        if (isPresenterShown) presenter.SetEndPopupImageState(GetPresenterPose(Intent));
        presenter.SetVisible(isPresenterShown);
        if (isPresenterShown && dailyChallengeButton is { Object.ActiveSelf: true }) presenter.PeekOver(boardEdge);
        if (isPresenterShown && playOnButton is not null) presenter.MakeSmaller();
        ZorvaneLogger.Log(
            $"PopupName: ({Name}), Popup show probability: [Roll {roll}, GS probability ({chance})], "
            + $"Should show based on probability ({isPresenterShown}))",
            ZorvaneLogger.Context.Orlwin);
    }

    static OrlwinPopupUIStates.EndPopup GetPresenterPose(GameFinalResult result) =>
        (result.GameMode, result.Mode, result.Success) switch
        {
            (GameLogic.GameMode.DailyChallenge, _, false) => OrlwinPopupUIStates.EndPopup.DailyChallengeLose,
            (_, GameLogic.ScoreMode.TargetScore, true) => OrlwinPopupUIStates.EndPopup.TargetScoreWin,
            (_, GameLogic.ScoreMode.TargetScore, false) => OrlwinPopupUIStates.EndPopup.TargetScoreLose,
            (_, GameLogic.ScoreMode.TilesCollect, true) => OrlwinPopupUIStates.EndPopup.MultiGemWin,
            (_, GameLogic.ScoreMode.TilesCollect, false) => OrlwinPopupUIStates.EndPopup.MultiGemLose,
            _ => OrlwinPopupUIStates.EndPopup.ClassicDefault,
        };

    public override async Task StartOpenAnimation()
    {
        var animator = Get<Animator>()!;
        animator.Speed = 0;
        ignoresInput = true;

        var opening = base.StartOpenAnimation();
        await Time.NextFrame();   // the current frame is still creating the screen
        animator.Speed = 1;

        await Time.Delay(InputDelayMilliseconds);
        ignoresInput = false;
        await opening;
    }

    public override void OnClose()
    {
        base.OnClose();
        if (isPlayOnPurchased) Game.screen.PlayReturnAnimation(Board);
        if (isRetried) playOnButton?.GetInChildren<CoinsPurchaseView>()?.HideWallet();
    }

    public void PlayCountTick()
    {
        if (!Time.HasPassed(lastTick, TickSeconds)) return;
        lastTick = Time.NowExact;
        Sounds.CountTick(ticks).Play();
        ticks++;
    }

    public void Celebrate()
    {
        sparks.Play();
        foreach (var gem in gems) gem.AwardGem();
        var sound = Intent!.Success ? Sounds.Unfold : Sounds.Record;
        sound.Play();
    }
}
