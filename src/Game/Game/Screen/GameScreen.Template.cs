using static Zorvane.Scripts.Look;

public partial class GameScreen
{
    /// <summary>
    /// The height that the game requires. In shorter windows, the game is scaled down, but not the corner buttons.
    /// </summary>
    public const float Height = 1620;
    /// <summary>The vertical position of the board.</summary>
    public const float BoardY = 56;
    /// <summary>The total width of the board, including its frame.</summary>
    public const float BoardWidth = 984;
    /// <summary>
    /// How far the centre of a dragged figure's top tiles stays below the upper edge of the board. At this distance,
    /// the figure can still be placed in the top row.
    /// </summary>
    const float DragAreaInset = 50;
    /// <summary>The maximum number of sparks, which is enough for clearing every cell of a 9 × 9 board.</summary>
    const int MaxClearSparks = 162;
    /// <summary>The vertical inset of most corner buttons.</summary>
    protected const float ButtonInset = 60;
    /// <summary>The height of the ad banner area at the top of the screen.</summary>
    public const float BannerHeight = 96;
    /// <summary>The vertical position of the goal, relative to the centre of the game.</summary>
    public const float GoalY = 736;
    /// <summary>The vertical position of the score, relative to the centre of the game.</summary>
    public const float ScoreY = 630;
    /// <summary>The vertical position of the tiles to collect, relative to the centre of the game.</summary>
    const float TilesY = 680;
    /// <summary>The path of the game's parts in animation clips.</summary>
    const string Game = "Foreground/Game/";

    /// <summary>
    /// The opening and closing animations. If <see cref="FindBoardBelow"/> returns a board, the game's board moves in
    /// from there, and returns there on closing. The elements around the board appear later and disappear earlier.
    /// </summary>
    static readonly AnimatorGraph motion = CreateMotion();

    public static SceneObject Build() => Build<GameScreen>("GameScreen", GameLogic.ScoreMode.Basic);

    /// <summary>Builds a game screen for a score mode.</summary>
    protected static SceneObject Build<T>(string name, GameLogic.ScoreMode mode) where T : GameScreen, new()
    {
        var theme = Box("Theme")
            .Fill()
            .Add(out CanvasGroup _)
            .Add(out ProgressionEventGameScreenThemedContainer themedContainer);
        var root = Page(name, motion).Add(out T screen).AddToBackground(theme).WithFireGlow(out var fire);
        screen.specialStyleState = new()
        {
            { SpecialLevelConfig.StyleVariant.None, [] },
            { SpecialLevelConfig.StyleVariant.Fire, fire },
        };

        var gameArea = screen.BuildGame(mode, out var goalGroup);
        var game = screen.gameControllerVexo;
        game.eventGameScreenThemedContainer = themedContainer;

        var powerUpButtons = GamePowerUpViewsHolder.Build().Get(out game.gameScreenBottomContainer.powerUpViewsHolder);
        var buttons = Box("Buttons")
            .Fill()
            .Get(out screen.buttons)
            .Add(out CanvasGroup buttonsGroup)
            .With(screen.BuildButtons())
            .With(powerUpButtons);
        game.buttonsToHideOnGameEnd = [.. buttonsGroup.GetAllInChildren<Button>(withInactive: true)];
        screen.aroundBoard = [goalGroup, buttonsGroup];

        var banner = Box("Banner")
            .Height(BannerHeight)
            .Pin(Align.Top)
            .FillWidth()
            .Hidden()
            .Get(out screen.topBannerContainer);

        // The buttons are drawn above the game, because the bank extends behind them in short windows.
        root.With(gameArea, buttons, banner);
        screen.gameScreenRewardAssistant = GameScreenRewardAssistant.AddTo(root);

        var installer = root.Add<GameplayInstaller>();
        installer.Screen = screen;
        installer.Controller = game;
        installer.Grid = root.GetInChildren<TilesGrid>(withInactive: true)!;
        root.Add<ContainerScope>().Installers = [installer];
        return root;
    }

    /// <summary>Builds the game itself, with its goal, board and bank.</summary>
    SceneObject BuildGame(GameLogic.ScoreMode mode, out CanvasGroup goalGroup)
    {
        var root = Box("Game")
            .Fill()
            .Add(out gameControllerVexo)
            .Add(out GameTutorialController _)
            .Add(out TileCreator tiles)
            .Add(out GameScoringController scoring)
            .Add(out ScoringTemplateProvider popups)
            .Add(out GameGoalsViewController goals)
            .ScaledDownBelow(Height);
        tiles.showsPicture = mode == GameLogic.ScoreMode.ShapeFill;
        scoring.scoringTemplateProvider = popups;
        ScorePopups.Fill(popups, isTutorial: this is GameScreenTutorial);

        var game = gameControllerVexo;
        game.tileCreator = tiles;
        game.scoringController = scoring;
        game.gameGoalsViewController = goals;

        var goal = Box("Goal").Add(out goalGroup).Pin(Align.Center, 0, GoalY).With(BuildGoal(mode, goals));
        goal.Tag = EndGameAnimationGemEffect.ScoresArea;

        var board = tiles.showsPicture ? ShapeFillFieldController.Build() : FieldController.Build();
        board.Pin(Align.Center, 0, BoardY)
            .Add(out CanvasGroup _)
            .Add(out GroupFadeLayer _)
            .Add(out boardTravel)
            .Get(out game.fieldController)
            .With(Box("Reach").Fill(DragAreaInset).Get(out middleContainer));
        var cells = game.fieldController.gridContainer;
        boardTravel.cells = cells;

        var sparks = Sparks(MaxClearSparks).Get(out game.clearSparks);
        game.clearSparks.Bursts = [];
        game.clearSparks.StartSpeed = 240;
        game.clearSparks.StartSize = 44;

        var bank = GameScreenBottomContainer.Build().Add(out bankGroup).Get(out game.gameScreenBottomContainer);
        var rocket = RocketAnimationHelper.Build(cells)
            .Pin(Align.Center, 0, BoardY)
            .Get(out game.rocketAnimationHelper);
        powerUps = Box("PowerUps").Fill().Add(out CanvasGroup _);
        aboveBoard = Box("Above").Pin(Align.Center, 0, BoardY);

        GameSounds.AddTo(game);
        return root.With(goal, powerUps, board, sparks, bank, rocket, aboveBoard);
    }

    /// <summary>Builds the buttons and other elements in the corners of the screen.</summary>
    protected virtual SceneObject[] BuildButtons() =>
    [
        RoundButton(Icons.Back)
            .Pin(Align.TopLeft, Edge, ButtonInset)
            .OnClick(this, static s => s.OnBackButton()),
        RoundButton(Icons.Menu)
            .Pin(Align.TopRight, Edge, ButtonInset)
            .OnClick(this, static s => s.OnClickSettingsButton()),
        BuildRestart(),
        BuildAdBadge(),
    ];

    /// <summary>Builds the ad badge below the back button.</summary>
    SceneObject BuildAdBadge()
    {
        var badge = Badge("Ad")
            .Term("Adverts/Badge")
            .Pin(Align.TopLeft, Edge, ButtonInset + 120)
            .Add(out GameScreenAdBadgeWidget widget);
        widget.adBadgeId = "game_screen";
        widget.gameScreen = this;
        return badge;
    }

    /// <summary>
    /// Builds the restart button, which is in a different corner from the others to leave room for the goal.
    /// </summary>
    SceneObject BuildRestart()
    {
        var button = RoundButton(Icons.Restart)
            .Pin(Align.BottomRight, Edge, Edge)
            .OnClick(this, static s => s.OnClickRetryButton());
        restartButtonEnable = new() { { Bool.True, button }, { Bool.False, [] } };
        return button;
    }

    /// <summary>Builds the goal view for the given mode.</summary>
    protected virtual SceneObject BuildGoal(GameLogic.ScoreMode mode, GameGoalsViewController goals) => mode switch
    {
        GameLogic.ScoreMode.TargetScore => TargetScoreSlider.Build(ScoreY - GoalY)
            .Get(out goals.targetScoreSlider)
            .Get(out goals.tilesCollectCounter),
        GameLogic.ScoreMode.TilesCollect => TilesCollectCounterPanel.Build(y: TilesY - GoalY)
            .Get(out goals.tilesCollectCounter),
        GameLogic.ScoreMode.ShapeFill => Title("Complete the picture").Term("Game/Picture/Goal"),
        _ => Box("Goal").With(
            HighScoreCounter.Build().Get(out goals.highScoreCounter),
            GameScoreView.Build().Pin(Align.Center, 0, ScoreY - GoalY).Get(out goals.highScoreCounter.shownScore)),
    };

    static AnimatorGraph CreateMotion()
    {
        const string board = Game + "Board";

        var opening = FadeSurroundings(new Clip("Opening", 0.36f), new(0, 0), new(0.16f, 0), new(0.36f, 1))
            .Alpha("Background", new(0, 0), new(0.2f, 1))
            .Alpha(board, new(0, 0), new(0.1f, 1))
            .Call<GameScreen>(0.24f, static screen => screen.gameControllerVexo.ShowFirstFigures());
        BoardTravel.AddKeys(opening, board, new(0, 0), new(0.04f, 0), new(0.36f, 1, Ease.InOutCubic));

        var closing = FadeSurroundings(new Clip("Close", 0.36f), new ClipKey(0.1f, 0))
            .Alpha("Background", new(0.08f, 1), new(0.26f, 0))
            .Alpha(board, new(0.26f, 1), new(0.36f, 0));
        BoardTravel.AddKeys(closing, board, new ClipKey(0.3f, 0, Ease.InOutCubic));

        return ScreenAnimations.Make(opening, closing: closing);
    }

    static Clip FadeSurroundings(Clip clip, params ClipKey[] alpha) =>
        clip.Alpha("Foreground/Buttons", alpha)
            .Alpha(Game + "Goal", alpha)
            .Alpha(Game + "Bank", alpha)
            .Alpha(Game + "PowerUps", alpha);
}
