using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class EndGameScreen
{
    /// <summary>The height that the content needs, from the level number down to the number of other players.</summary>
    const float Height = 1840;
    /// <summary>The height needed after a lost journey level that can be continued.</summary>
    const float OfferHeight = 2020;
    /// <summary>The width of the header, which leaves space for the share button next to it.</summary>
    const float HeaderWidth = 660;
    const float CountAt = 0.45f;
    const float CountSeconds = 0.9f;
    const float CountEnd = CountAt + CountSeconds;
    /// <summary>How long the rotating light takes to slow to a stop.</summary>
    const float LightSeconds = 10;

    static readonly AnimatorGraph quietMotion = Motion(lightAt: null);
    static readonly AnimatorGraph festiveMotion = Motion(lightAt: 0.7f);
    static readonly AnimatorGraph periodRecordMotion = Motion(lightAt: null, namesRecord: true);
    static readonly AnimatorGraph allTimeRecordMotion = Motion(lightAt: CountEnd, namesRecord: true, hasCrown: true);

    /// <param name="caption">Shown above the header.</param>
    /// <param name="headers">Translation keys, one of which is selected at random.</param>
    /// <param name="outcome">The score or the goals; null if the board itself is the result.</param>
    static SceneObject Build(
        string name, SceneObject? caption, string[] headers, SceneObject? outcome,
        AnimatorGraph motion, Func<EndGameScreen, SceneObject> buildChoices, float height = Height)
    {
        var (boardSide, boardY) = outcome is null ? (900, 150) : (680, -10);
        var usualY = outcome is null ? boardY : outcome.GetInChildren<TargetScoreSlider>(withInactive: true) is null ? 540 : 450;
        // The crown needs space between the header and the score.
        var (headerY, outcomeY) = motion == allTimeRecordMotion ? (812, 570) : (720, usualY);
        // Unless the game was won, show the figures left in the bank, because they explain why it ended.
        var showsBank = motion != festiveMotion;
        var page = Page(name).Add(out EndGameScreen screen).WithFireGlow(out var fire).With(
            OrlwinPopupUIStates.Build().Get(out screen.presenter),
            Box("Content").Fill().ScaledDownBelow(height).With(
                Box("Light").Add(out CanvasGroup light).Pin(Align.Center, 0, outcomeY)
                    .With(Rays(outcome is null ? 1380 : 1000).Get(out TransformRotator turning)),
                Sparks(30).Pin(Align.Center, 0, outcomeY).Get(out screen.sparks),
                Box("Outcome").Fill().Add(out CanvasGroup _).With(
                    (caption ?? Box()).Pin(Align.Center, 0, 796),
                    Title("").Named("Header").Term(headers[0]).Add(out CanvasGroup _).Fitted().Aligned(Align.Center)
                        .Size(HeaderWidth, 110).Pin(Align.Center, 0, headerY).Get(out screen.headerText),
                    (outcome ?? Box()).Pin(Align.Center, 0, outcomeY),
                    ShareButtonUI.Build().Pin(Align.Center, 400, headerY).Get(out screen.shareButtonUI),
                    Row(Text("No room for").Tinted(QuietInk).Term("Result/NoRoom"), Box("Bank").Add(out BankSnapshot bank)).Named("Left")
                        .AsRow(spacing: 36).Pin(Align.Center, 0, boardY - boardSide / 2 - 86).Get(out SceneObject leftFigures)),
                Box("Above board").Size(0, 0).Pin(Align.Center, 96 - boardSide / 2, boardY + boardSide / 2).Get(out screen.boardEdge),
                Box("Board").Size(boardSide, boardSide).Pin(Align.Center, 0, boardY)
                    .Add(out screen.snapshotHolder).Add(out screen.boardTravel),
                buildChoices(screen).Named("Choices").Add(out CanvasGroup _)
                    .Pin(Align.Center, 0, boardY - boardSide / 2 - (showsBank ? 170 : 91)).Get(out SceneObject choices)));
        choices.Rectangle.Pivot = new(0.5f, 1);   // extends downwards, so that the buttons below the main one do not move it
        light.Alpha = 0;
        turning.Enabled = false;
        // The sparks start at different places, not all at a single point.
        screen.sparks.Box = new(360, 200);
        screen.sparks.StartSpeed = 800;
        screen.sparks.StartLifetime = 0.9f;
        screen.sparks.StartSize = 52;
        page.Get<Animator>()!.Graph = motion;
        screen.AndroidBackClosesScreen = false;   // the player must press one of the buttons
        screen.boardTravel.cells = screen.boardTravel.Rectangle;
        screen.shapeBankParent = showsBank ? bank : null;
        leftFigures.SetActive(showsBank);
        screen.specialStyleState = new() { { SpecialLevelConfig.StyleVariant.None, [] }, { SpecialLevelConfig.StyleVariant.Fire, fire } };
        screen.headerMessages = headers;
        screen.levelText = page.GetInChildren<TextParameters>(withInactive: true);
        screen.scoreText = page.GetInChildren<CorvantisValueLabel>(withInactive: true);
        screen.tilesCollectPanel = page.GetInChildren<TilesCollectCounterPanel>(withInactive: true);
        screen.targetScoreSlider = page.GetInChildren<TargetScoreSlider>(withInactive: true);
        screen.bestLevelBadges = [.. page.GetAllInChildren<BestLevelBadge>(withInactive: true)];
        screen.interactionButtons = [.. choices.GetAllInChildren<Button>(withInactive: true)];
        screen.scoreText?.onValueChanged.Wire(screen, static s => s.PlayCountTick());
        return page;
    }

    /// <summary>
    /// Creates the screen's animation. The board shrinks into place while the other content fades in. A new high score
    /// is only announced once the score has finished counting up. After a win or a new all-time high score, rays of
    /// light appear. A new all-time high score also gets a crown.
    /// </summary>
    static AnimatorGraph Motion(float? lightAt, bool namesRecord = false, bool hasCrown = false)
    {
        const string content = "Things/Content/";
        const float length = 0.7f;
        var opening = new Clip("Opening", length)
            .Alpha("Ground", new(0, 0), new(0.2f, 1))
            .Float<BoardSnapshot>(content + "Board", static board => board.Colour, static (board, value) => board.Colour = value,
                new(0, 0), new(0.03f, 0), new(0.5f, 1, Ease.Linear))
            .Alpha(content + "Outcome", new(0, 0), new(0.36f, 0), new(0.54f, 1))
            .Alpha(content + "Choices", new(0, 0), new(0.4f, 0), new(0.6f, 1))
            .Call<EndGameScreen>(CountAt, static s => s.CountScore());
        BoardTravel.AddKeys(opening, content + "Board", new(0, 0), new(0.03f, 0), new(0.5f, 1, Ease.InOutCubic));
        if (lightAt is null && !namesRecord) return PageMotion(opening);
        var at = (lightAt ?? CountEnd) - length;
        var idle = new Clip("Idle", at + (lightAt is null ? 0.3f : LightSeconds));
        if (lightAt is not null)
        {
            idle.Alpha(content + "Light", new(0, 0), new(at, 0), new(at + 0.6f, 0.85f))
                .Turn(content + "Light/Rays/Beams", new(0, 0), new(at, 0), new(at + LightSeconds, -90))
                .Call<EndGameScreen>(at, static s => s.Celebrate());
        }
        if (namesRecord)
        {
            const string header = content + "Outcome/Header";
            opening.Alpha(header, new ClipKey(0, 0));
            idle.Alpha(header, new(0, 0), new(at, 0), new(at + 0.15f, 1))
                .Scale(header, new(0, 0.8f), new(at, 0.8f), new(at + 0.2f, 1.06f), new(at + 0.3f, 1, Ease.InOutQuad));
        }
        if (!hasCrown) return PageMotion(opening, idle);
        const string crown = content + "Outcome/Result/Crown";
        const string score = content + "Outcome/Result/Score";
        opening.Scale(crown, new ClipKey(0, 0));
        idle.Scale(crown, new(0, 0), new(at, 0), new(at + 0.07f, 1.5f), new(at + 0.2f, 0.92f, Ease.InQuad), new(at + 0.34f, 1))
            .Scale(score, new(at + 0.16f, 1), new(at + 0.24f, 1.12f), new(at + 0.48f, 1, Ease.InOutQuad));
        return PageMotion(opening, idle);
    }
}
