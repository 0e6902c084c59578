using static Zorvane.Scripts.Look;

public partial class GameScreen
{
    /// <summary>
    /// The height that the game requires. In shorter windows, the game is scaled down, but not the corner buttons.
    /// </summary>
    public const float Height = 1620;
    const float TilesY = 680;
    /// <summary>The vertical position and the total width of the board, including its frame.</summary>
    public const float BoardY = 56;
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
    /// <summary>The vertical positions of the goal and the score, relative to the centre of the game.</summary>
    public const float GoalY = 736;
    public const float ScoreY = 630;
    const string Game = "Things/Game/";

    /// <summary>
    /// The opening and closing animations. If <see cref="FindBoardBelow"/> returns a board, the game's board moves in
    /// from there, and returns there on closing. The elements around the board appear later and disappear earlier.
    /// </summary>
    static readonly AnimatorGraph motion = ScreenAnimations.Make(
        opening: BoardTravel.AddKeys(
            FadeSurroundings(new Clip("Opening", 0.36f), new(0, 0), new(0.16f, 0), new(0.36f, 1))
                .Alpha("Ground", new(0, 0), new(0.2f, 1)).Alpha(Game + "Board", new(0, 0), new(0.1f, 1))
                .Call<GameScreen>(0.24f, static screen => screen.gameControllerVexo.ShowFirstFigures()),
            Game + "Board", new(0, 0), new(0.04f, 0), new(0.36f, 1, Ease.InOutCubic)),
        closing: BoardTravel.AddKeys(
            FadeSurroundings(new Clip("Close", 0.36f), new ClipKey(0.1f, 0))
                .Alpha("Ground", new(0.08f, 1), new(0.26f, 0)).Alpha(Game + "Board", new(0.26f, 1), new(0.36f, 0)),
            Game + "Board", new ClipKey(0.3f, 0, Ease.InOutCubic)));

    static Clip FadeSurroundings(Clip clip, params ClipKey[] alpha) =>
        clip.Alpha("Things/Buttons", alpha).Alpha(Game + "Goal", alpha).Alpha(Game + "Bank", alpha).Alpha(Game + "PowerUps", alpha);

    public static SceneObject Build() => Build<GameScreen>("GameScreen", GameLogic.ScoreMode.Basic);

    /// <summary>Builds a game screen for a score mode.</summary>
    protected static SceneObject Build<T>(string name, GameLogic.ScoreMode mode) where T : GameScreen, new()
    {
        var theme = Box("Theme").Fill().Add(out CanvasGroup _).Add(out ProgressionEventGameScreenThemedContainer themedContainer);
        var root = Page(name).Add(out T screen).AddToBackground(theme).WithFireGlow(out var fire).With(
            Box("Game").Fill().Add(out screen.gameControllerVexo).Add(out GameTutorialController _).Add(out TileCreator tiles)
                .Add(out GameScoringController scoring).Add(out ScoringTemplateProvider popups).Add(out GameGoalsViewController goals)
                .ScaledDownBelow(Height),
            // Drawn above the game, because the bank extends behind the buttons in short windows.
            Box("Buttons").Fill().Get(out screen.buttons).Add(out CanvasGroup buttons).With(screen.BuildButtons()),
            Box("Banner").Height(BannerHeight).Pin(Align.Top).FillWidth().Hidden().Get(out screen.topBannerContainer));
        root.Get<Animator>()!.Graph = motion;
        screen.specialStyleState = new() { { SpecialLevelConfig.StyleVariant.None, [] }, { SpecialLevelConfig.StyleVariant.Fire, fire } };
        tiles.showsPicture = mode == GameLogic.ScoreMode.ShapeFill;
        var game = screen.gameControllerVexo;
        game.eventGameScreenThemedContainer = themedContainer;
        game.Object.With(
            Box("Goal").Add(out CanvasGroup goal).Pin(Align.Center, 0, GoalY).With(screen.BuildGoal(mode, goals)),
            Box("PowerUps").Fill().Add(out CanvasGroup _).Get(out screen.powerUps),
            (tiles.showsPicture ? ShapeFillFieldController.Build() : FieldController.Build()).Pin(Align.Center, 0, BoardY)
                .Add(out CanvasGroup _).Add(out GroupFadeLayer _).Add(out screen.boardTravel).Get(out game.fieldController)
                .With(Box("Reach").Fill(DragAreaInset).Get(out screen.middleContainer)),
            Sparks(MaxClearSparks).Get(out game.clearSparks),
            GameScreenBottomContainer.Build().Add(out screen.bankGroup).Get(out game.gameScreenBottomContainer),
            RocketAnimationHelper.Build(game.fieldController.gridContainer).Pin(Align.Center, 0, BoardY)
                .Get(out game.rocketAnimationHelper),
            Box("Above").Pin(Align.Center, 0, BoardY).Get(out screen.aboveBoard));
        buttons.Object.With(GamePowerUpViewsHolder.Build().Get(out game.gameScreenBottomContainer.powerUpViewsHolder));
        screen.aroundBoard = [goal, buttons];
        goal.Object.Tag = EndGameAnimationGemEffect.ScoresArea;
        game.clearSparks.Bursts = [];
        game.clearSparks.StartSpeed = 240;
        game.clearSparks.StartSize = 44;
        game.buttonsToHideOnGameEnd = [.. buttons.GetAllInChildren<Button>(withInactive: true)];
        screen.gameScreenRewardAssistant = GameScreenRewardAssistant.AddTo(root);
        screen.boardTravel.cells = game.fieldController.gridContainer;
        game.tileCreator = tiles;
        game.scoringController = scoring;
        game.gameGoalsViewController = goals;
        scoring.scoringTemplateProvider = popups;
        ScorePopups.Fill(popups, isTutorial: screen is GameScreenTutorial);
        GameSounds.AddTo(game);

        var installer = root.Add<GameplayInstaller>();
        (installer.Screen, installer.Controller, installer.Grid) = (screen, game, root.GetInChildren<TilesGrid>(withInactive: true)!);
        root.Add<ContainerScope>().Installers = [installer];
        return root;
    }

    /// <summary>Builds the buttons and other elements in the corners of the screen.</summary>
    protected virtual SceneObject[] BuildButtons() =>
    [
        RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, ButtonInset).OnClick(this, static s => s.OnBackButton()),
        RoundButton(Icons.Menu).Pin(Align.TopRight, Edge, ButtonInset).OnClick(this, static s => s.OnClickSettingsButton()),
        BuildRestart(),
        BuildAdBadge(),
    ];

    /// <summary>Builds the ad badge below the back button.</summary>
    SceneObject BuildAdBadge()
    {
        var badge = Badge("Ad").Term("Adverts/Badge").Pin(Align.TopLeft, Edge, ButtonInset + 120).Add(out GameScreenAdBadgeWidget widget);
        widget.adBadgeId = "game_screen";
        widget.gameScreen = this;
        return badge;
    }

    /// <summary>
    /// Builds the restart button, which is in a different corner from the others to leave room for the goal.
    /// </summary>
    SceneObject BuildRestart()
    {
        var button = RoundButton(Icons.Restart).Pin(Align.BottomRight, Edge, Edge).OnClick(this, static s => s.OnClickRetryButton());
        restartButtonEnable = new() { { Bool.True, button }, { Bool.False, [] } };
        return button;
    }

    /// <summary>Builds the goal view for the given mode.</summary>
    protected virtual SceneObject BuildGoal(GameLogic.ScoreMode mode, GameGoalsViewController goals) => mode switch
    {
        GameLogic.ScoreMode.TargetScore => TargetScoreSlider.Build(ScoreY - GoalY)
            .Get(out goals.targetScoreSlider).Get(out goals.tilesCollectCounter),
        GameLogic.ScoreMode.TilesCollect => TilesCollectCounterPanel.Build(y: TilesY - GoalY).Get(out goals.tilesCollectCounter),
        GameLogic.ScoreMode.ShapeFill => Title("Complete the picture").Term("Game/Picture/Goal"),
        _ => Box("Goal").With(
            HighScoreCounter.Build().Get(out goals.highScoreCounter),
            GameScoreView.Build().Pin(Align.Center, 0, ScoreY - GoalY).Get(out goals.highScoreCounter.shownScore)),
    };
}
