/*
 * Builds and runs the popup that lists collected gems, and serves as the base for the variants
 * with more buttons. The generic Build creates the shared parts, and each public Build adds its
 * own answer buttons and fills activeGameAvailable. When the screen loads, the saved classic game
 * decides which button is visible, and the list gives way to empty sockets if there are no gems.
 */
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
        var title = Title("Your gems").Term("Daily/Gems");
        var popup = Build("PopupCollectionsScreen", title, out PopupCollectionsScreen screen);
        var answers = AnswerButtons(screen.ContinueButton());
        // The empty False entry means that no button is shown without a game to continue. The
        // variants put a new game button there.
        screen.activeGameAvailable = new() { { Bool.False }, { Bool.True, answers } };
        return popup.With(answers);
    }

    /// <summary>
    /// Callers must add their answer buttons and set activeGameAvailable themselves, as this only
    /// sets up what all variants share.
    /// </summary>
    protected static SceneObject Build<T>(string name, SceneObject title, out T screen)
        where T : PopupCollectionsScreen, new()
    {
        var popup = Popup(name).Add(out screen);
        screen.Transparent = true;
        // A default that a caller can replace after building, as the first gem variant does with
        // its single gem cell.
        screen.cell = CollectionGemCell.Build();

        var closeButton = CloseButton().OnClick(screen, static s => s.OnBackButton());
        var placeholders = Row().AsRow(spacing: 60).Pin(Align.Top, 0, 30).Get(out screen.gemPlaceholders);
        var gemsToCome = Tray("GemsToCome").Size(740, 210).With(placeholders);
        var explanation = Paragraph("").Term("Daily/Gems/None").Width(740);
        var noGems = Column(gemsToCome, explanation).AsColumn(spacing: 30).Hidden();

        var list = FittedScroll.Build().Get(out ScrollView scroll);
        screen.content = scroll.Content!;
        screen.content.Object.AsColumn(spacing: 24);

        // Exactly one of the two is meant to be visible, so the list and the explanation can
        // occupy the same area.
        screen.collectionsAvailable = new() { { Bool.False, noGems }, { Bool.True, list } };
        return popup.With(closeButton, title, noGems, list);
    }

    /// <summary>
    /// An instance method, so it can only be called once the generic Build has handed out the
    /// screen.
    /// </summary>
    protected SceneObject ContinueButton() => MainButton("Keep playing").Named("Continue").Term("Result/PlayOn")
        .OnClick(this, static s => s.OpenClassicGame(newGame: false));

    public override void OnScreenLoaded()
    {
        // Show or hide the button first, because the maximum height of the list depends on it.
        var hasActiveGame = classicGame.Value is { } game && game.IsActiveState();
        activeGameAvailable.SetState(hasActiveGame);

        base.OnScreenLoaded();
        collectionsAvailable.SetState(available);
        if (!available) ShowGemPlaceholders();
    }

    void ShowGemPlaceholders()
    {
        var targets = ZorvaneDailyChallengeManager.Instance.MonthGemsTargets;
        // The index serves as both gem type and position in the targets, so the two orders must
        // match. Four targets, for example, give four sockets with types 0 to 3.
        for (var i = 0; i < targets.Length; i++)
        {
            var place = Box("Place").Size(108, 108);
            gemPlaceholders.With(place);

            var gem = (ZorvaneDailyChallengeGemsHolder.GemType)i;
            // There is no collected gem to take a month from, so the sockets are those of the
            // current month.
            ZorvaneDailyChallengeGemsHolder.CreateGemSocket(CalendarModel.Today, gem, targets[i], place);
        }
    }

    protected void OpenClassicGame(bool newGame)
    {
        // A tap is ignored while the popup is not active.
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
