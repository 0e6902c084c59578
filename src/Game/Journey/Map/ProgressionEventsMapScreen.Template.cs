/*
 * Builds the page's tree of objects in code and fills the fields through which the rest of the
 * screen drives it. Build creates the map, the heading, the play button and the cards, then enters
 * them in two tables. ShowState picks from eventStates whether the map or a card is shown, and
 * StartTimer picks from timerState the texts and timers within them. The helpers store the
 * components they create in the screen, so their order matters: the play button needs the map
 * view, and the timer table needs the journey's name.
 */
using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;
using EndPopup = Zorvane.Scripts.Orlwin.OrlwinPopupUIStates.EndPopup;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventsMapScreen
{
    /// <summary>
    /// Shared by the clock and the level marks, so that the signs in the heading's row of details
    /// are equally large.
    /// </summary>
    const float SignSize = 44;

    public static SceneObject Build()
    {
        var page = Box("ProgressionEventsMapScreen")
            .Fill()
            .Add(out CanvasGroup _)
            .Add(out GroupFadeLayer _)
            .Add(out ProgressionEventsMapScreen screen);

        // Must come before PlayButton, which reads the mist from screen.mapView.
        var map = ProgressionEventMapView.Build().Get(out screen.mapView).Get(out screen.swipe);
        screen.swipe.onSwipe.Wire(screen, static (s, direction) => s.OnSwipe(direction));
        // SetUpMap falls back on this for whatever a journey without its own configuration lacks,
        // such as the line, and takes the path's segments from it for all journeys.
        screen.buildInConfig = ProgressionEventDefaultConfig.Create();

        var heading = Heading(screen, out var nextTitle, out var time);
        var play = PlayButton(screen);
        var plants = CollectionEventWidgetView.BuildSmall()
            .Pin(Align.BottomLeft, Edge, Edge)
            .Get(out screen.collectionEventWidgetView);

        var challengesLeft = ChallengesLeftView.Build().Get(out screen.challengesLeftView);
        var nextIn = Message("The next journey begins in", "NextIn").Hidden();
        var opensIn = Message("Your journey begins in", "OpensIn").Hidden();
        // A second timer is needed because the heading's one is hidden along with the map.
        // StartTimer gives both the same target.
        var waitingTime = TimerView.Build(Large).Hidden().Get(out screen.secondaryTimeLeftView);
        var waitingCard = Notice(EndPopup.ClassicDefault, challengesLeft, nextIn, opensIn, waitingTime);

        var downloadCard = DownloadCard(screen);
        var updateCard = UpdateCard(screen);
        var noJourney = Message("There’s no journey right now. Come back soon!", "Nothing");
        var noJourneyCard = Notice(EndPopup.DailyChallengeLose, noJourney);

        // Not added to the page below: it is only a template, which GetSharing passes on to the
        // map.
        screen.shareButtonContainerTemplate = ShareButtonContainer.Build();
        // Countdown and Locked share one card. Which of its messages appears is left to
        // timerState.
        screen.eventStates = new()
        {
            { EventStates.None, noJourneyCard },
            { EventStates.Countdown, waitingCard },
            { EventStates.Locked, waitingCard },
            { EventStates.NoAssets, downloadCard },
            { EventStates.WaitForUpdate, updateCard },
            { EventStates.Active, map, heading, plants, play },
        };

        // Set by Heading, which must have run by now.
        var journeyName = screen.journeyName.Object;
        // An entry may name parts of both the heading and the waiting card, because eventStates
        // shows only one of the two. In Countdown, an active journey's page thus has the next
        // title and the timer in its heading, while the card has its message and the second timer.
        // Completed lists no timer, as no journey follows.
        screen.timerState = new()
        {
            { TimerState.Active, journeyName, time },
            { TimerState.Countdown, nextTitle, time, nextIn, waitingTime },
            { TimerState.Locked, opensIn, waitingTime },
            { TimerState.Completed, journeyName },
        };

        // Both sounds are handed to the map's nodes in CreateMap. They are also added to the page,
        // so that they belong to its tree.
        screen.levelCompleteSoundEffect = Sound("Bloom", Sounds.Bloom);
        screen.bannerCompleteSoundEffect = Sound("Arrival", Sounds.Win);

        return page.With(
            map,
            heading,
            plants,
            play,
            waitingCard,
            downloadCard,
            updateCard,
            noJourneyCard,
            screen.levelCompleteSoundEffect.Object,
            screen.bannerCompleteSoundEffect.Object);
    }

    /// <summary>Builds the heading with the journey's name, its remaining time and the level to beat.</summary>
    /// <param name="nextTitle">Receives the text that replaces the name while the next journey has not begun.</param>
    /// <param name="time">Receives the timer.</param>
    static SceneObject Heading(ProgressionEventsMapScreen screen, out SceneObject nextTitle, out SceneObject time)
    {
        time = TimerView.Build().Get(out screen.timeLeftView).Add(out JourneyTimerHideShowAbTest hider);
        hider.timerView = screen.timeLeftView;
        var clock = Art(Icons.Clock).Size(SignSize, SignSize);
        time.With(clock);
        // With has put the clock after the timer's own parts, so it is moved in front of them.
        clock.MoveFirst();

        // SetUpMap replaces this text with the journey's own title once the map is created.
        var journeyName = HeadingTitle("Journey", "Journey/Title").Get(out screen.journeyName);
        nextTitle = HeadingTitle("Next journey", "Journey/Map/Next").Hidden();
        var bestLevel = BestLevel(screen);
        var details = Row(time, bestLevel).AsRow(spacing: 0);
        return Column(journeyName, nextTitle, details)
            .Named("Heading")
            .AsColumn(spacing: 0)
            .Pin(Align.Top, y: 178)
            .Hidden();
    }

    static SceneObject HeadingTitle(string text, string term) =>
        Title(text, Medium).Term(term).Fitted().Width(760).Aligned(Align.Center);

    /// <summary>
    /// Builds the badge for the level to beat: the one reached in the previous journey, then the best of all journeys.
    /// </summary>
    static SceneObject BestLevel(ProgressionEventsMapScreen screen)
    {
        var previousBest = LevelMark(Icons.Flag, "Last time: level {NUM}", "LastTime");
        var bestEver = LevelMark(Icons.Crown, "Best: level {NUM}", "Best");
        var whole = Row(previousBest, bestEver).Named("BestLevel").AsRow(spacing: 0).Add(out BestLevelBadge badge);

        // Both marks are still hidden here, so without withInactive the search would miss their
        // texts and the badge could not fill in the level numbers.
        badge.levelParamsTexts = [.. whole.GetAllInChildren<TextParameters>(withInactive: true)];
        // None lists no objects, so neither mark is shown.
        badge.bestLevelBadgeState = new()
        {
            { BestLevelBadgeState.None },
            { BestLevelBadgeState.PreviousBest, previousBest },
            { BestLevelBadgeState.BestEver, bestEver },
        };
        screen.bestLevelBadges = [badge];
        return whole;
    }

    static SceneObject LevelMark(Sprite icon, string text, string term)
    {
        var picture = Art(icon).Size(SignSize, SignSize);
        var label = Title(text, Normal).Term($"Journey/Map/{term}").Add(out TextParameters _);
        // The gap of 36 belongs to the mark, while the rows around it have a spacing of 0. A
        // hidden mark therefore leaves no gap behind.
        return Row(picture, label).AsRow(spacing: 12).Padded(left: 36, right: 0, top: 0, bottom: 0).Hidden();
    }

    static SceneObject PlayButton(ProgressionEventsMapScreen screen)
    {
        var button = ProgressionEventsPlayButtonView.Build()
            .Pin(Align.Bottom, y: Edge)
            .Get(out screen.playButtonView)
            .OnClick(screen, static s => s.OnClickPlayLevelButton());
        // The mist at the map's lower edge comes and goes with the button, although it is part of
        // the map view.
        screen.playButtonView.playButtonVisibleState = new()
        {
            { Bool.True, screen.playButtonView.playButton.Object, screen.mapView.bottomMist.Object },
            { Bool.False },
        };
        return button;
    }

    /// <summary>
    /// The term is only the last part of the translation key: "NextIn" becomes
    /// "Journey/Map/NextIn".
    /// </summary>
    static SceneObject Message(string text, string term) =>
        Paragraph(text).Aligned(Align.Top).Width(740).Term($"Journey/Map/{term}");

    /// <summary>Builds a card with a picture of Orlwin, which is shown instead of the map.</summary>
    static SceneObject Notice(EndPopup pose, params ReadOnlySpan<SceneObject> parts)
    {
        // Hidden until eventStates selects the card. Parts that were passed in hidden are governed
        // by timerState instead.
        var card = Card("Notice").Width(860).AsColumn(spacing: 30, around: 60).Pin(Align.Center).Hidden();
        return card.With(OrlwinPicture.Of(pose)).With(parts);
    }

    static SceneObject DownloadCard(ProgressionEventsMapScreen screen)
    {
        var message = Message("Planting the garden…", "Coming");
        // OnScreenLoading connects this view to OnNewEventDownloaded, which moves the page on from
        // this card.
        var progress = ProgressionEventsDownloadView.Build().Get(out screen.downloadProgressView);
        return Notice(EndPopup.MultiGemLose, message, progress);
    }

    static SceneObject UpdateCard(ProgressionEventsMapScreen screen)
    {
        var message = Message("This journey needs the latest version of the game.", "Outdated");
        var update = MainButton("Update")
            .Term("Journey/Map/Update")
            .OnClick(screen, static s => s.OnClickUpdateButton());
        // Where there is no store page to open, the card shows its message without a button.
        update.SetActive(StorePage.Exists);
        return Notice(EndPopup.TargetScoreLose, message, update);
    }

    /// <summary>
    /// With Occurrence.None, no event of the object sets off the sound, so it is heard only when
    /// code plays it. WithSound supplies the player that Get then finds.
    /// </summary>
    static SoundEffectPlayer Sound(string name, SoundEffect sound) =>
        Box(name).WithSound(sound, on: SoundEffectPlayer.Occurrence.None).Get<SoundEffectPlayer>()!;
}
