using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public abstract partial class PopupGameStart
{
    /// <summary>How long a number flies to its goal on the game screen.</summary>
    const float FlightSeconds = 0.4f;
    /// <summary>How long the number stays there while the goal appears.</summary>
    const float LandingSeconds = 0.08f;
    /// <summary>How long the popup is shown for classic games. The popups for levels stay open longer.</summary>
    const float ClassicSeconds = 0.7f;

    /// <summary>
    /// Creates the popup for classic games, which also provides the templates of the popups for levels.
    /// </summary>
    public static SceneObject Build()
    {
        var root = Card<ClassicPopupGameStart>("PopupGameStart", out var popup);
        popup.classicPopupGameStart = popup;
        popup.closePopupAfter = ClassicSeconds;
        popup.screenVariants = [BuildTargetScore(), BuildTilesCollect()];

        var crown = Art(Icons.Crown).Size(120, 120).Get(out popup.scoreTypeImage);
        popup.scoreTypeColors =
        [
            HighScore(ScoreInfo.ScoreType.Today, "Best today", "Game/Best/Today"),
            HighScore(ScoreInfo.ScoreType.ThisWeek, "Best this week", "Game/Best/ThisWeek"),
            HighScore(ScoreInfo.ScoreType.ThisMonth, "Best this month", "Game/Best/ThisMonth"),
            HighScore(ScoreInfo.ScoreType.ThisYear, "Best this year", "Game/Best/ThisYear"),
            HighScore(ScoreInfo.ScoreType.AllTime, "Best", "Game/Best/AllTime"),
        ];
        var number = Number(out popup.flyItem).Get(out popup.scoreText);

        root.With(crown);
        foreach (var look in popup.scoreTypeColors) root.With(look.headerText!);
        return root.With(number);
    }

    static ClassicPopupGameStart.ScoreTypeColor HighScore(ScoreInfo.ScoreType type, string text, string term) =>
        new(type, Gold, Header(text, term).Hidden());

    static PopupGameStart BuildTargetScore()
    {
        var root = Card<TargetScorePopupGameStart>("PopupGameStartTargetScore", out var popup);
        var header = Header("Reach this score", "GameStart/Score");
        var number = Number(out popup.flyItem).Get(out popup.targetScoreText);
        root.With(header, number, Tiles(popup));
        return popup;
    }

    static PopupGameStart BuildTilesCollect()
    {
        Card<TilesCollectPopupGameStart>("PopupGameStartTilesCollect", out var popup).With(Tiles(popup));
        return popup;
    }

    static SceneObject Tiles(LevelPopupGameStart popup)
    {
        const float scale = 1.35f;
        const float width = 740;
        var counters = TilesCollectCounterPanel.BuildInRows(width / scale).Pin(Align.Center, 0, 5)
            .Get(out popup.tilesCollectCounter);
        popup.tilesCollectCounter.tilesCounterTemplate.mask = "{1}";

        var enlarged = Box("Counters").Pin(Align.Center).With(counters);
        enlarged.Rectangle.LocalScale = new(scale);

        var header = Header("Collect", "GameStart/Tiles");
        var place = Box("Place").Size(width, 210).Get(out popup.place).With(enlarged);
        return Column(header, place).AsColumn(spacing: 36).Get(out popup.tiles);
    }

    /// <summary>
    /// Creates the common part of the popups: a card above the game. A tap anywhere closes the popup.
    /// </summary>
    static SceneObject Card<T>(string name, out T popup) where T : PopupGameStart, new()
    {
        var card = Popup(name).Add(out popup!).Add(out ClosePopupOnTapBehaviour _);
        popup.Transparent = true;

        var flame = Flame().Floating().Pin(Align.Top, 0, -104).Hidden();
        popup.specialStyleState = new()
        {
            { SpecialLevelConfig.StyleVariant.None },
            { SpecialLevelConfig.StyleVariant.Fire, flame },
        };
        return card.With(flame);
    }

    /// <summary>
    /// Creates a number that can fly out of the popup. It is drawn above the game screen. The box around it keeps its
    /// place in the layout.
    /// </summary>
    static SceneObject Number<T>(out T item) where T : BaseFlyItem, new()
    {
        var number = Title("0", Huge).Pin(Align.Center).Add(out item!).Add(out Canvas canvas);
        canvas.OverrideSorting = true;
        canvas.SortingOrder = 1;
        item.animationDuration = FlightSeconds;
        item.destroyDelay = LandingSeconds;
        return Box("Number").Size(700, 150).With(number);
    }

    static SceneObject Header(string text, string term) => Title(text, Medium).Tinted(QuietInk).Term(term);
}
