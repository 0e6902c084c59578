using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows the gems that the player has collected in each month, and a button to continue a saved classic game.
/// </summary>
public class PopupCollectionsScreen :
    CollectionsScreen<PopupCollectionsScreen.PopupCollectionIntent, CollectionGemCell, CollectionGemItem>
{
    /// <param name="Items">Sorted from the newest month to the oldest.</param>
    public sealed record PopupCollectionIntent(IReadOnlyList<CollectionGemItem> Items);

    /// <summary>Whether the player has any gems.</summary>
    public UIStateBool collectionsAvailable = [];
    /// <summary>Whether there is a classic game to continue.</summary>
    public UIStateBool activeGameAvailable = [];
    /// <summary>The empty gem slots shown to players who have no gems yet.</summary>
    public SceneObject gemPlaceholders = null!;

    ISavedValue<GameStateVexo> classicGame = null!;
    ClassicGameUtil classicGames = null!;

    [Inject]
    void Construct(ISavedValue<GameStateVexo> classicGame, ClassicGameUtil classicGames)
    {
        this.classicGame = classicGame;
        this.classicGames = classicGames;
    }

    public override string ScreenName() => ScreenNames.CollectionsScreen;
    protected override IReadOnlyList<CollectionGemItem> GetItems() => Intent!.Items;

    public static SceneObject Build()
    {
        var popup = Build("PopupCollectionsScreen", Title("Your gems").Term("Daily/Gems"), out PopupCollectionsScreen screen);
        popup.With(AnswerButtons(screen.ContinueButton()).Get(out SceneObject continueButton));
        screen.activeGameAvailable = new() { { Bool.False, [] }, { Bool.True, continueButton } };
        return popup;
    }

    protected static SceneObject Build<T>(string name, SceneObject title, out T screen) where T : PopupCollectionsScreen, new()
    {
        var popup = Popup(name).Add(out screen).With(
            CloseButton().OnClick(screen, static s => s.OnBackButton()),
            title,
            Column(
                Tray("GemsToCome").Size(740, 210).With(Row().AsRow(spacing: 60).Pin(Align.Top, 0, 30).Get(out screen.gemPlaceholders)),
                Paragraph("").Term("Daily/Gems/None").Width(740)).AsColumn(spacing: 30).Hidden().Get(out SceneObject none),
            FittedScroll.Build().Get(out SceneObject list).Get(out ScrollView scroll));
        screen.content = scroll.Content!;
        screen.content.Object.AsColumn(spacing: 24);
        screen.cell = CollectionGemCell.Build();
        screen.collectionsAvailable = new() { { Bool.False, none }, { Bool.True, list } };
        screen.Transparent = true;
        return popup;
    }

    protected SceneObject ContinueButton() =>
        MainButton("Keep playing").Named("Continue").Term("Result/PlayOn").OnClick(this, static s => s.OpenClassicGame(newGame: false));

    public override void OnScreenLoaded()
    {
        // Show or hide the button first, because the maximum height of the list depends on it.
        activeGameAvailable.SetState(classicGame.Value is { } game && game.IsActiveState());
        base.OnScreenLoaded();
        collectionsAvailable.SetState(available);
        if (!available) ShowGemPlaceholders();
    }

    void ShowGemPlaceholders()
    {
        var targets = ZorvaneDailyChallengeManager.Instance.MonthGemsTargets;
        for (var i = 0; i < targets.Length; i++)
        {
            gemPlaceholders.With(Box("Place").Size(108, 108).Get(out SceneObject place));
            ZorvaneDailyChallengeGemsHolder.CreateGemSocket(
                CalendarModel.Today, (ZorvaneDailyChallengeGemsHolder.GemType)i, targets[i], place);
        }
    }

    protected void OpenClassicGame(bool newGame)
    {
        if (this.IsActive()) classicGames.OpenGame(newGame, ScreenName());
    }

    public override Event ScreenShownEvent() => new()
    {
        GameType = ZorvaneAnalytics.GameTypeDailyChallenge,
        ScreenName = ScreenName(),
        Subgame = SDK.Analytics.Subgame,
        PayloadString = new Dictionary<string, string?> { ["source"] = SDK.Analytics.LastShownScreenName },
    };
}
