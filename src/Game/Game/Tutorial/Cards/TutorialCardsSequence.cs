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

    /// <summary>The cards created so far, by index.</summary>
    TutorialCard?[] cardsPool = [];
    int currentCardIndex;

    [Inject]
    void Construct(ISettingsManager settingsManager, IScoreChangingManager scores)
    {
        this.settingsManager = settingsManager;
        this.scores = scores;
    }

    public TutorialCard CurrentCard => cardsPool[currentCardIndex]!;

    /// <summary>
    /// Shows the first card whose key is in <paramref name="keys"/>. If there is none, calls
    /// <paramref name="onClickCloseButton"/>.
    /// </summary>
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
        cardsPool = new TutorialCard?[cards.Length];
        scrollbar?.Initialize(cards.Length);

        if (cards.Length > 0) ChangeCard(currentCardIndex, animated: false);
        else onClickCloseButton();
    }

    void ChangeCard(int next, bool animated)
    {
        cardsPool[next] ??= CreateCard(next);
        var card = cardsPool[next]!;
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

        SDK.Analytics.LogScreenShown(new()
        {
            GameType = ZorvaneAnalytics.TryGetLoggingGameMode(),
            Subgame = SDK.Analytics.Subgame,
            ScreenName = ScreenNames.TutorialCard,
            ArgumentType = "mechanic",
            ArgumentValue = cards[next].AnalyticsName,
            PayloadString = new Dictionary<string, string?> { ["source"] = openSource },
        });
        onCardShowed?.Invoke(cards[next].Key);
    }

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

    void Continue()
    {
        if (currentCardIndex < cards.Length - 1) ChangeCard(currentCardIndex + 1, animated: true);
        else onClickCloseButton();
    }
}
