using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

// The layout and the animations that the forms in EndGameScreen.Forms.cs share.
public sealed partial class EndGameScreen
{
    /// <summary>The width of the header, which leaves space for the share button next to it.</summary>
    const float HeaderWidth = 660;
    /// <summary>The time at which the score starts to count up, in seconds.</summary>
    const float CountAt = 0.45f;
    const float CountSeconds = 0.9f;
    const float CountEnd = CountAt + CountSeconds;
    /// <summary>How long the rotating light takes to slow to a stop.</summary>
    const float LightSeconds = 10;
    /// <summary>How long the header takes to pop up when it announces a record.</summary>
    const float HeaderSeconds = 0.3f;
    const float OpeningSeconds = 0.7f;
    /// <summary>
    /// The path to the content, for the clips that animate its parts. Every page puts its parts into "Foreground".
    /// </summary>
    const string Content = "Foreground/Content/";

    /// <summary>The positions and sizes of the parts. Positions are relative to the centre of the screen.</summary>
    /// <param name="OutcomeY">The position of the outcome (the score or the goals) and of the light behind it.</param>
    sealed record Layout(int OutcomeY)
    {
        public int HeaderY { get; init; } = 720;
        public int BoardY { get; init; } = -10;
        public int BoardSide { get; init; } = 680;
        public int LightSize { get; init; } = 1000;
        /// <summary>
        /// The height that the content needs, from the level number down to the number of other players.
        /// </summary>
        public float Height { get; init; } = 1840;

        public int BoardLeft => -BoardSide / 2;
        public int BoardTop => BoardY + BoardSide / 2;
        public int BoardBottom => BoardY - BoardSide / 2;
    }

    static readonly Layout scoreLayout = new(OutcomeY: 540);
    /// <summary>Leaves space for the crown between the header and the score.</summary>
    static readonly Layout crownLayout = new(OutcomeY: 570) { HeaderY = 812 };
    static readonly Layout tilesLayout = new(OutcomeY: 540);
    static readonly Layout targetScoreLayout = new(OutcomeY: 450);
    /// <summary>After picture puzzles, the board itself is the result.</summary>
    static readonly Layout pictureLayout = new(OutcomeY: 150) { BoardY = 150, BoardSide = 900, LightSize = 1380 };

    static readonly AnimatorGraph quietMotion = Motion(lightAt: null);
    static readonly AnimatorGraph festiveMotion = Motion(lightAt: 0.7f);
    static readonly AnimatorGraph periodRecordMotion = Motion(lightAt: null, announcesRecord: true);
    static readonly AnimatorGraph allTimeRecordMotion =
        Motion(lightAt: CountEnd, announcesRecord: true, hasCrown: true);

    /// <param name="headers">Translation keys, one of which is selected at random.</param>
    static EndGameScreen CreateScreen(string name, string[] headers, AnimatorGraph motion)
    {
        var page = Page(name, motion).Add(out EndGameScreen screen).WithFireGlow(out var fire);
        screen.AndroidBackClosesScreen = false;   // the player must press one of the buttons
        screen.headerMessages = headers;
        screen.specialStyleState = new()
        {
            { SpecialLevelConfig.StyleVariant.None },
            { SpecialLevelConfig.StyleVariant.Fire, fire },
        };
        return screen;
    }

    /// <summary>Puts the content together, adds it to the screen and returns the screen's object.</summary>
    /// <param name="caption">Shown above the header.</param>
    /// <param name="outcome">The score or the goals.</param>
    static SceneObject AddContent(
        EndGameScreen screen, Layout layout, bool isWon, SceneObject caption, SceneObject outcome, SceneObject choices)
    {
        var light = BuildLight(layout.LightSize).Pin(Align.Center, 0, layout.OutcomeY);
        var sparks = BuildSparks(screen).Pin(Align.Center, 0, layout.OutcomeY);

        // Unless the game was won, show the figures left in the bank, because they explain why it ended.
        var leftFigures = BuildLeftFigures(out var bank).Pin(Align.Center, 0, layout.BoardBottom - 86);
        leftFigures.SetActive(!isWon);
        screen.shapeBankParent = isWon ? null : bank;
        var summary = BuildSummary(screen, layout, caption, outcome).With(leftFigures);

        // Orlwin looks over the edge of the board here.
        var boardEdge = Box("Above board").Size(0, 0).Pin(Align.Center, layout.BoardLeft + 96, layout.BoardTop)
            .Get(out screen.boardEdge);
        var board = Box("Board").Size(layout.BoardSide, layout.BoardSide).Pin(Align.Center, 0, layout.BoardY)
            .Add(out screen.snapshotHolder).Add(out screen.boardTravel);
        screen.boardTravel.cells = board.Rectangle;

        // Leave space for the figures between the board and the choices.
        var choicesY = layout.BoardBottom - (isWon ? 91 : 170);
        choices.Named("Choices").Add(out CanvasGroup _).Pin(Align.Center, 0, choicesY);
        // Extends downwards, so that the buttons below the main one do not move it.
        choices.Rectangle.Pivot = new(0.5f, 1);
        screen.interactionButtons = [.. choices.GetAllInChildren<Button>(withInactive: true)];

        var presenter = OrlwinPopupUIStates.Build().Get(out screen.presenter);
        var content = Box("Content").Fill().ScaledDownBelow(layout.Height)
            .With(light, sparks, summary, boardEdge, board, choices);
        return screen.Object.With(presenter, content);
    }

    /// <summary>Creates the header, with the share button beside it and the outcome below.</summary>
    static SceneObject BuildSummary(EndGameScreen screen, Layout layout, SceneObject caption, SceneObject outcome)
    {
        caption.Pin(Align.Center, 0, 796);
        outcome.Pin(Align.Center, 0, layout.OutcomeY);
        var header = Title("").Named("Header").Term(screen.headerMessages[0]).Add(out CanvasGroup _)
            .Fitted().Aligned(Align.Center).Size(HeaderWidth, 110).Pin(Align.Center, 0, layout.HeaderY)
            .Get(out screen.headerText);
        var shareButton = ShareButtonUI.Build().Pin(Align.Center, 400, layout.HeaderY).Get(out screen.shareButtonUI);
        return Box("Summary").Fill().Add(out CanvasGroup _).With(caption, header, outcome, shareButton);
    }

    /// <summary>Creates the rays of light, which the screen's animation shows and turns.</summary>
    static SceneObject BuildLight(float size)
    {
        var rays = Rays(size).Get(out TransformRotator rotator);
        rotator.Enabled = false;

        var light = Box("Light").Add(out CanvasGroup group).With(rays);
        group.Alpha = 0;
        return light;
    }

    static SceneObject BuildSparks(EndGameScreen screen)
    {
        var sparks = Sparks(30).Get(out screen.sparks);
        // The sparks start at different places, not all at a single point.
        screen.sparks.Box = new(360, 200);
        screen.sparks.StartSpeed = 800;
        screen.sparks.StartLifetime = 0.9f;
        screen.sparks.StartSize = 52;
        return sparks;
    }

    /// <summary>Creates the line with the figures left in the bank.</summary>
    static SceneObject BuildLeftFigures(out BankSnapshot bank)
    {
        var text = Text("No room for").Tinted(QuietInk).Term("Result/NoRoom");
        var figures = Box("Bank").Add(out bank);
        return Row(text, figures).Named("Left").AsRow(spacing: 36);
    }

    /// <summary>
    /// Creates the screen's animation. The board shrinks into place and regains its colours while the other content
    /// fades in. A new high score is only announced once the score has finished counting up. After a win or a new
    /// all-time high score, rays of light appear. A new all-time high score also gets a crown.
    /// </summary>
    /// <param name="lightAt">
    /// When the light appears, in seconds after the screen has started to open. Null for no light.
    /// </param>
    static AnimatorGraph Motion(float? lightAt, bool announcesRecord = false, bool hasCrown = false)
    {
        var opening = CreateOpening();
        if (lightAt is null && !announcesRecord) return PageMotion(opening);

        // These effects belong to the idle clip, which starts when the opening clip has ended.
        var start = (lightAt ?? CountEnd) - OpeningSeconds;
        var duration = lightAt is null ? HeaderSeconds : LightSeconds;
        var idle = new Clip("Idle", start + duration);
        if (lightAt is not null) AddLight(idle, start);
        if (announcesRecord) AddRecordHeader(opening, idle, start);
        if (hasCrown) AddCrown(opening, idle, start);
        return PageMotion(opening, idle);
    }

    /// <summary>Creates the opening clip. Each key of a clip consists of its time in seconds and a value.</summary>
    static Clip CreateOpening()
    {
        var opening = new Clip("Opening", OpeningSeconds)
            .Alpha("Background", new(0, 0), new(0.2f, 1))
            .Float<BoardSnapshot>(
                Content + "Board",
                static board => board.Colour,
                static (board, value) => board.Colour = value,
                new(0, 0),
                new(0.03f, 0),
                new(0.5f, 1, Ease.Linear))
            .Alpha(Content + "Summary", new(0, 0), new(0.36f, 0), new(0.54f, 1))
            .Alpha(Content + "Choices", new(0, 0), new(0.4f, 0), new(0.6f, 1))
            .Call<EndGameScreen>(CountAt, static s => s.CountScore());
        return BoardTravel.AddKeys(
            opening, Content + "Board", new(0, 0), new(0.03f, 0), new(0.5f, 1, Ease.InOutCubic));
    }

    static void AddLight(Clip idle, float start) => idle
        .Alpha(Content + "Light", new(0, 0), new(start, 0), new(start + 0.6f, 0.85f))
        .Turn(Content + "Light/Rays/Beams", new(0, 0), new(start, 0), new(start + LightSeconds, -90))
        .Call<EndGameScreen>(start, static s => s.Celebrate());

    static void AddRecordHeader(Clip opening, Clip idle, float start)
    {
        const string header = Content + "Summary/Header";
        opening.Alpha(header, new ClipKey(0, 0));
        idle.Alpha(header, new(0, 0), new(start, 0), new(start + 0.15f, 1))
            .Scale(
                header,
                new(0, 0.8f),
                new(start, 0.8f),
                new(start + 0.2f, 1.06f),
                new(start + HeaderSeconds, 1, Ease.InOutQuad));
    }

    static void AddCrown(Clip opening, Clip idle, float start)
    {
        const string crown = Content + "Summary/Outcome/Crown";
        const string score = Content + "Summary/Outcome/Score";
        opening.Scale(crown, new ClipKey(0, 0));
        idle.Scale(
                crown,
                new(0, 0),
                new(start, 0),
                new(start + 0.07f, 1.5f),
                new(start + 0.2f, 0.92f, Ease.InQuad),
                new(start + 0.34f, 1))
            .Scale(score, new(start + 0.16f, 1), new(start + 0.24f, 1.12f), new(start + 0.48f, 1, Ease.InOutQuad));
    }
}
