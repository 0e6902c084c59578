using Newtonsoft.Json.Linq;
using static Zorvane.Scripts.Managers.CollectionEvents.CollectionEventsViewConfigProvider;

namespace Zorvane.Gallery.Scenes;

/// <summary>What follows the last move of a game.</summary>
static class ResultScenes
{
    const string Played = "wait 4; play; wait 1; picture board; wait 4; picture";

    [Demo("result/record", Script = Played)]
    static void Record() => RunningGame.OpenClassic();

    /// <summary>
    /// A game followed by three screens: the growing plant, the progress of the missions, and the result.
    /// </summary>
    [Demo("result/plant", Script = "wait 4; play; wait 4; picture plant; wait 3.5; picture missions; wait 4; picture")]
    static void Plant()
    {
        PreparedEvent.Begin(ViewType.AlwaysOn, 3, 20);
        RunningGame.OpenClassic();
    }

    [Demo("result/level-won", Script = "wait 4; play well; wait 1; picture board; wait 4; picture")]
    static void Won() => RunningGame.OpenLevel("Gems");

    [Demo("result/level-lost", Script = Played)]
    static void Lost()
    {
        ShowOrlwinAndOffer();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.DailyChallenge);
    }

    /// <summary>A level with a score goal and a gem goal, from the start to the result.</summary>
    [Demo("result/both-goals", Script = """
        wait 1.2; picture start; wait 0.9; picture flight; wait 2; play well 2; play; wait 9; picture
        """)]
    static void BothGoals() => RunningGame.OpenLevel("Crown", GameLogic.GameMode.Journey);

    [Demo("result/picture", Script = "wait 4; play well 8; picture board; play well; wait 4; picture")]
    static void Picture() => Scene.Container.Resolve<IMinigamesManager>().OpenNext();

    /// <summary>The result screen with some optional elements.</summary>
    [Demo("result/extras", Script = "wait 9; picture")]
    static void Extras() => TaskExtensions.RunTask(static async () =>
    {
        var screen = await DebugGame.End(GameLogic.ScoreMode.TargetScore, win: true, mode: GameLogic.GameMode.Journey);
        screen.socialValidationSticker!.Initialize(new() { LevelNumber = 8, NumberOfPeople = 1234, ShouldShow = true });
        foreach (var badge in screen.bestLevelBadges) badge.RefreshState(new(7, BestLevelBadgeState.BestEver));
    });

    /// <summary>The result screen with Orlwin and the offer to play today's challenge.</summary>
    [Demo("result/challenge-offer", Script = "wait 9; picture")]
    static void Offer()
    {
        ShowOrlwinAndOffer();
        PreparedGame.SetBestScores(allTime: 4210, 960, 1100, 2380, 3150);
        TaskExtensions.RunTask(static () =>
            DebugGame.End(GameLogic.ScoreMode.Basic, win: false, ScoreInfo.ScoreType.ThisWeek));
    }

    /// <summary>A lost level that is continued for coins.</summary>
    [Demo("result/play-on", Script = """
        wait 4; play well 2; play; wait 8; picture offer; click PlayOn; wait 0.6; picture paid; wait 4; picture rocket
        wait 1.2; picture aims; wait 1; picture lands; wait 0.8; picture crackles; wait 2.5; picture goes-on
        """)]
    static void PlayOn()
    {
        ShowOrlwinAndOffer();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
    }

    /// <summary>Makes Orlwin appear, and offers today's challenge, wherever the game allows it.</summary>
    static void ShowOrlwinAndOffer() => SDK.RemoteConfig.NewValuesFetched(new()
    {
        ["orw_end_popup_probabilities"] = new JObject
        {
            ["classic"] = 1,
            ["journey_win"] = 1,
            ["journey_lose"] = 1,
            ["dc_win"] = 1,
            ["dc_lose"] = 1,
        },
        ["dc_surface_after"] = 0,
        ["dc_surface_persists"] = true,
    });

    /// <summary>A purchase that is paid for by watching a video ad, with a fixed ad state.</summary>
    sealed class Video(AdSurfacingState state) : AdPurchaseController(new(state == AdSurfacingState.ActiveAd))
    {
        public override AdSurfacingState GetAdSurfacingState() => state;
        protected override AdShowResult ShowAd() => AdShowResult.NotShown;
    }

    /// <summary>
    /// The button for continuing by watching a video: with a video, offline, without a video, and free of charge.
    /// </summary>
    [Demo("result/play-on-video", Script = "wait 1; picture")]
    static void PlayOnVideo()
    {
        var column = Look.Column().AsColumn(spacing: 60).Pin(Align.Center);
        foreach (var state in Enum.GetValues<AdSurfacingState>())
        {
            column.With(PlayOnButton.Build().Get(out PlayOnButton button));
            button.playOnButtonState.SetState(PlayOnType.Rocket);

            var isFree = state == AdSurfacingState.AdNotRequired;
            button.SetupPurchaseController(isFree ? new AdNotRequiredPurchaseController() : new Video(state));
        }

        var page = Look.Page("Videos").With(column);
        ScreenManager.Instance!.Object.With(page);
        Scene.Container.Inject(page);
    }

    /// <summary>
    /// The states of the button for continuing by watching a video. Other buttons switch between them.
    /// </summary>
    [Demo("result/play-on-looks", Script = """
        wait 0.5; picture; click Toggle; click Change; wait 0.3; picture offline
        click Change; wait 0.3; picture no-video
        click Icon; click Timer; click Change; wait 0.3; picture timer
        """)]
    static void PlayOnLooks()
    {
        var playOn = PlayOnButton.Build()
            .Get(out PlayOnButton button)
            .Get(out AdPurchaseView adverts)
            .Add(out PlayOnButtonAdStates looks)
            .Add(out looks.group);

        var column = Look.Column(
            playOn,
            Switcher("Toggle", "Toggle PlayOn Button", static l => l.PlayOnButtonToggleActive()),
            Switcher("Icon", "Toggle Ad Icon", static l => l.TogglePlayOnAdIcon()),
            Switcher("Change", "Change bubble states", ShowNextBubble),
            Switcher("Timer", "Setup timer", static l => l.SetupTimer()));
        var page = Look.Page("Looks").With(column.AsColumn(spacing: 60).Pin(Align.Center));

        button.playOnButtonState.SetState(PlayOnType.Rocket);
        button.SetupPurchaseController(new Video(AdSurfacingState.ActiveAd));

        looks.adGroupContainer = adverts.objectsToShow[0];
        looks.adIconState = new() { { Bool.True, looks.adGroupContainer }, { Bool.False, [] } };
        looks.timerView = button.cooldownTimerView.timerView;
        looks.adBubbleStates = new()
        {
            { PlayOnButtonAdStates.BubbleStates.None },
            { PlayOnButtonAdStates.BubbleStates.NoInternet, ReasonFor(AdSurfacingState.Offline) },
            { PlayOnButtonAdStates.BubbleStates.SandTimer, ReasonFor(AdSurfacingState.NoAd) },
            { PlayOnButtonAdStates.BubbleStates.UnlockTimer, looks.timerView.Object },
        };

        ScreenManager.Instance!.Object.With(page);
        Scene.Container.Inject(page);

        SceneObject Switcher(string name, string text, Action<PlayOnButtonAdStates> change) =>
            Look.QuietButton(text).Named(name).OnClick(looks, change);

        SceneObject? ReasonFor(AdSurfacingState state)
        {
            var index = adverts.adsState.keys.IndexOf(state);
            return adverts.adsState.values[index].Objects[0];
        }
    }

    static void ShowNextBubble(PlayOnButtonAdStates looks)
    {
        var next = ((int)looks.bubbleStates + 1) % looks.adBubbleStates.keys.Count;
        looks.bubbleStates = (PlayOnButtonAdStates.BubbleStates)next;
        looks.PlayOnBubbleStatesToggle();
    }
}
