using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public abstract partial class PopupGameStart
{
    /// <summary>
    /// How long a number flies to its goal on the game screen, and how long it stays there while the goal appears.
    /// </summary>
    const float FlightSeconds = 0.4f;
    const float LandingSeconds = 0.08f;
    /// <summary>How long the popup is shown for classic games. The popups for levels stay open longer.</summary>
    const float ClassicSeconds = 0.7f;

    /// <summary>
    /// Creates the popup for classic games, which also provides the templates of the popups for levels.
    /// </summary>
    public static SceneObject Build()
    {
        var root = Card<ClassicPopupGameStart>("PopupGameStart", out var classic);
        SceneObject[] headers =
        [
            Header("Best today", "Game/Best/Today"), Header("Best this week", "Game/Best/ThisWeek"),
            Header("Best this month", "Game/Best/ThisMonth"), Header("Best this year", "Game/Best/ThisYear"),
            Header("Best", "Game/Best/AllTime"),
        ];
        root.With(Art(Icons.Crown).Size(120, 120).Get(out classic.scoreTypeImage)).With(headers)
            .With(Number(out classic.flyItem).Get(out classic.scoreText));
        classic.scoreTypeColors =
            [.. headers.Select(
                static (header, i) => new ClassicPopupGameStart.ScoreTypeColor((ScoreInfo.ScoreType)(i + 1), Gold, header.Hidden()))];
        classic.classicPopupGameStart = classic;
        classic.closePopupAfter = ClassicSeconds;
        classic.screenVariants = [BuildTargetScore(), BuildTilesCollect()];
        return root;
    }

    static PopupGameStart BuildTargetScore()
    {
        Card<TargetScorePopupGameStart>("PopupGameStartTargetScore", out var popup).With(
            Header("Reach this score", "GameStart/Score"),
            Number(out popup.flyItem).Get(out popup.targetScoreText),
            Tiles(popup));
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
        const float room = 740;
        var counters = TilesCollectCounterPanel.BuildInRows(room / scale).Pin(Align.Center, 0, 5).Get(out popup.tilesCollectCounter);
        popup.tilesCollectCounter.tilesCounterTemplate.mask = "{1}";
        var enlarged = Box("Counters").Pin(Align.Center).With(counters);
        enlarged.Rectangle.LocalScale = new(scale);
        return Column(Header("Collect", "GameStart/Tiles"), Box("Place").Size(room, 210).Get(out popup.place).With(enlarged))
            .AsColumn(spacing: 36).Get(out popup.tiles);
    }

    /// <summary>
    /// Creates the common part of the popups: a card above the game. A tap anywhere closes the popup.
    /// </summary>
    static SceneObject Card<T>(string name, out T popup) where T : PopupGameStart, new()
    {
        var card = Popup(name).Add(out popup!).Add(out ClosePopupOnTapBehaviour _)
            .With(Flame().Floating().Pin(Align.Top, 0, -104).Hidden().Get(out SceneObject flame));
        popup.specialStyleState = new() { { SpecialLevelConfig.StyleVariant.None, [] }, { SpecialLevelConfig.StyleVariant.Fire, flame } };
        popup.Transparent = true;
        return card;
    }

    /// <summary>
    /// Creates a number that can fly out of the popup. It is drawn above the game screen. The box around it keeps its
    /// place in the layout.
    /// </summary>
    static SceneObject Number<T>(out T item) where T : BaseFlyItem, new()
    {
        var number = Title("0", Huge).Pin(Align.Center).Add(out item!).Add(out Canvas above);
        above.OverrideSorting = true;
        above.SortingOrder = 1;
        item.animationDuration = FlightSeconds;
        item.destroyDelay = LandingSeconds;
        return Box("Number").Size(700, 150).With(number);
    }

    static SceneObject Header(string text, string term) => Title(text, Medium).Tinted(QuietInk).Term(term);
}
