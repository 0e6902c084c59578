using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;
using EndPopup = Zorvane.Scripts.Orlwin.OrlwinPopupUIStates.EndPopup;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventsMapScreen
{
    const float SignSize = 44;

    public static SceneObject Build()
    {
        var page = Box("ProgressionEventsMapScreen").Fill().Add(out CanvasGroup _)
            .Add(out GroupFadeLayer _).Add(out ProgressionEventsMapScreen screen);
        var map = ProgressionEventMapView.Build().Get(out screen.mapView).Get(out screen.swipe);
        screen.swipe.onSwipe.Wire(screen, static (s, direction) => s.OnSwipe(direction));
        screen.buildInConfig = ProgressionEventDefaultConfig.Create();
        var heading = Heading(screen, out var next, out var time);
        var name = screen.journeyName.Object;
        var play = ProgressionEventsPlayButtonView.Build().Pin(Align.Bottom, 0, Edge).Get(out screen.playButtonView)
            .OnClick(screen, static s => s.OnClickPlayLevelButton());
        screen.playButtonView.playButtonVisibleState =
            new() { { Bool.True, screen.playButtonView.playButton.Object, screen.mapView.bottomMist.Object }, { Bool.False } };
        var plants = CollectionEventWidgetView.BuildSmall().Pin(Align.BottomLeft, Edge, Edge).Get(out screen.collectionEventWidgetView);
        var waitingCard = Notice(EndPopup.ClassicDefault,
            ChallengesLeftView.Build().Get(out screen.challengesLeftView),
            Message("The next journey begins in", "NextIn").Hidden().Get(out SceneObject nextIn),
            Message("Your journey begins in", "OpensIn").Hidden().Get(out SceneObject opensIn),
            TimerView.Build(Large).Hidden().Get(out screen.secondaryTimeLeftView).Get(out SceneObject waitingTime));
        var downloadCard = Notice(EndPopup.MultiGemLose,
            Message("Planting the garden…", "Coming"), ProgressionEventsDownloadView.Build().Get(out screen.downloadProgressView));
        var updateCard = Notice(EndPopup.TargetScoreLose,
            Message("This journey needs the latest version of the game.", "Outdated"),
            MainButton("Update").Term("Journey/Map/Update")
                .OnClick(screen, static s => s.OnClickUpdateButton()).Get(out SceneObject update));
        update.SetActive(StorePage.Exists);
        var noJourneyCard = Notice(EndPopup.DailyChallengeLose, Message("There’s no journey right now. Come back soon!", "Nothing"));
        screen.shareButtonContainerTemplate = ShareButtonContainer.Build();
        screen.eventStates = new()
        {
            { EventStates.None, noJourneyCard }, { EventStates.Countdown, waitingCard }, { EventStates.Locked, waitingCard },
            { EventStates.NoAssets, downloadCard }, { EventStates.WaitForUpdate, updateCard },
            { EventStates.Active, map, heading, plants, play },
        };
        screen.timerState = new()
        {
            { TimerState.Active, name, time }, { TimerState.Countdown, next, time, nextIn, waitingTime },
            { TimerState.Locked, opensIn, waitingTime }, { TimerState.Completed, name },
        };
        (screen.levelCompleteSoundEffect, screen.bannerCompleteSoundEffect) = (Sound("Bloom", Sounds.Bloom), Sound("Arrival", Sounds.Win));
        return page.With(
            map, heading, plants, play, waitingCard, downloadCard, updateCard, noJourneyCard,
            screen.levelCompleteSoundEffect.Object, screen.bannerCompleteSoundEffect.Object);
    }

    /// <summary>Builds the heading with the journey's name, its remaining time and the level to beat.</summary>
    static SceneObject Heading(ProgressionEventsMapScreen screen, out SceneObject next, out SceneObject time)
    {
        const float width = 760;
        TimerView.Build().Get(out screen.timeLeftView).Get(out time).Add(out JourneyTimerHideShowAbTest hider)
            .With(Art(Icons.Clock).Size(SignSize, SignSize).Get(out SceneObject clock));
        clock.MoveFirst();
        hider.timerView = screen.timeLeftView;
        return Column(
            Title("Journey", Medium).Term("Journey/Title").Get(out screen.journeyName).Fitted().Width(width).Aligned(Align.Center),
            Title("Next journey", Medium).Term("Journey/Map/Next").Fitted().Width(width).Aligned(Align.Center).Hidden().Get(out next),
            Row(time, BestLevel(screen)).AsRow(spacing: 0)).Named("Heading").AsColumn(spacing: 0).Pin(Align.Top, 0, 178).Hidden();
    }

    /// <summary>Builds the badge for the level to beat: the one reached in the previous journey, then the best of all journeys.</summary>
    static SceneObject BestLevel(ProgressionEventsMapScreen screen)
    {
        var whole = Row(
            Mark(Icons.Flag, "Last time: level {NUM}", "LastTime", out var last),
            Mark(Icons.Crown, "Best: level {NUM}", "Best", out var best)
        ).Named("BestLevel").AsRow(spacing: 0).Add(out BestLevelBadge badge);
        badge.levelParamsTexts = [.. whole.GetAllInChildren<TextParameters>(withInactive: true)];
        badge.bestLevelBadgeState = new()
        {
            { BestLevelBadgeState.None }, { BestLevelBadgeState.PreviousBest, last }, { BestLevelBadgeState.BestEver, best },
        };
        screen.bestLevelBadges = [badge];
        return whole;

        static SceneObject Mark(Sprite icon, string text, string term, out SceneObject mark) => mark = Row(
            Art(icon).Size(SignSize, SignSize), Title(text, Normal).Term($"Journey/Map/{term}").Add(out TextParameters _)
        ).AsRow(spacing: 12).Padded(36, 0, 0, 0).Hidden();
    }

    /// <summary>Builds a card with a picture of Orlwin, which is shown instead of the map.</summary>
    static SceneObject Notice(EndPopup pose, params ReadOnlySpan<SceneObject> parts) =>
        Card("Notice").Width(860).AsColumn(spacing: 30, around: 60).Pin(Align.Center).Hidden()
            .With(OrlwinPicture.Of(pose)).With(parts);

    static SceneObject Message(string text, string term) => Paragraph(text).Aligned(Align.Top).Width(740).Term($"Journey/Map/{term}");

    static SoundEffectPlayer Sound(string name, SoundEffect sound) => Box(name).WithSound(sound, default).Get<SoundEffectPlayer>()!;
}
