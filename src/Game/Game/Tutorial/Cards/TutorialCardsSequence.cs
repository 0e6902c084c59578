namespace Zorvane.Scripts.Screens;

/// <summary>Shows a sequence of cards, one at a time. Each card is created when it is first shown.</summary>
public sealed class TutorialCardsSequence : Component
{
    public SceneObject parent = null!;

    ISettingsManager settingsManager = null!;
    IScoreChangingManager scores = null!;

    string openSource = "";
    TutorialConfig.TutorialCardConfig[] cards = [];
    Action onClickCloseButton = null!;
    TutorialCard.TutorialCardButtons buttonsState;
    DottedScrollbar? scrollbar;
    Action<string>? onCardShowed;
    bool closeButtonUsesContinueBehaviour;

    /// <summary>The views of the cards shown so far, by index. All others are null.</summary>
    TutorialCard?[] cardViews = [];
    int currentCardIndex;

    [Inject]
    void Construct(ISettingsManager settingsManager, IScoreChangingManager scores)
    {
        this.settingsManager = settingsManager;
        this.scores = scores;
    }

    public TutorialCard CurrentCard => cardViews[currentCardIndex]!;

    /// <summary>
    /// Shows the first card whose key is in <paramref name="keys"/>. If there is none, calls
    /// <paramref name="onClickCloseButton"/>.
    /// </summary>
    /// <param name="openSource">The screen from which the cards were opened, for analytics.</param>
    /// <param name="onCardShowed">Called with the key of each card that is shown.</param>
    /// <param name="closeButtonUsesContinueBehaviour">
    /// Whether the close button only closes the last card, and shows the next card on all others.
    /// </param>
    public void Initialize(
        string openSource,
        IReadOnlySet<string> keys,
        Action onClickCloseButton,
        TutorialCard.TutorialCardButtons buttonsState,
        DottedScrollbar? scrollbar,
        Action<string>? onCardShowed,
        bool closeButtonUsesContinueBehaviour)
    {
        this.openSource = openSource;
        this.buttonsState = buttonsState;
        this.scrollbar = scrollbar;
        this.onClickCloseButton = onClickCloseButton;
        this.onCardShowed = onCardShowed;
        this.closeButtonUsesContinueBehaviour = closeButtonUsesContinueBehaviour;

        cards = [.. settingsManager.Tutorial.Value.Config.Where(card => keys.Contains(card.Key))];
        cardViews = new TutorialCard?[cards.Length];
        scrollbar?.Initialize(cards.Length);

        if (cards.Length > 0) ChangeCard(next: 0, animated: false);
        else onClickCloseButton();
    }

    void ChangeCard(int next, bool animated)
    {
        cardViews[next] ??= CreateCard(next);
        var card = cardViews[next]!;
        if (animated)
        {
            var isForward = next >= currentCardIndex;
            CurrentCard.HideCard(isForward ? TutorialCard.Direction.Left : TutorialCard.Direction.Right);
            card.ShowCard(isForward ? TutorialCard.Direction.Right : TutorialCard.Direction.Left);
        }

        currentCardIndex = next;
        card.SetPreviousButtonState(next > 0);
        card.SetNextButtonState(next < cards.Length - 1);
        scrollbar?.EnableElement(next);

        LogCardShown(cards[next]);
        onCardShowed?.Invoke(cards[next].Key);
    }

    void LogCardShown(TutorialConfig.TutorialCardConfig card) => SDK.Analytics.LogScreenShown(new()
    {
        GameType = ZorvaneAnalytics.TryGetLoggingGameMode(),
        Subgame = SDK.Analytics.Subgame,
        ScreenName = ScreenNames.TutorialCard,
        ArgumentType = "mechanic",
        ArgumentValue = card.AnalyticsName,
        PayloadString = new Dictionary<string, string?> { ["source"] = openSource },
    });

    TutorialCard CreateCard(int index)
    {
        var card = cards[index].Card.Instantiate(parent);
        card.Initialize(
            index,
            onPrevious: i => ChangeCard(i - 1, animated: true),
            onNext: i => ChangeCard(i + 1, animated: true),
            onContinue: Continue,
            onClose: closeButtonUsesContinueBehaviour ? Continue : onClickCloseButton,
            buttonsState,
            scores.IsDefaultBadgeStyle);
        return card;
    }

    /// <summary>Shows the next card, or closes the sequence after the last one.</summary>
    void Continue()
    {
        if (currentCardIndex < cards.Length - 1) ChangeCard(currentCardIndex + 1, animated: true);
        else onClickCloseButton();
    }
}
