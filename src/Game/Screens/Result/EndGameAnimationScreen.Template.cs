/*
 * Builds the object trees and motion clips of the end-of-game animation and registers them as
 * named templates. BuildLost and BuildWon create the trees shared by the long and short versions,
 * and BuildLostWithGoal and BuildWonWithFlower call them first, then find the screen component and
 * named children in the result to extend it. On the way they fill the screen's fields, such as
 * tiles, goalContainer and tilesAnimator, which ShowGoals reads once the screen loads. The clips
 * address objects by name, so a name changed in a builder must change in its clip too.
 */
using System.Numerics;
using SkiaSharp;
using static Zorvane.Scripts.Look;
using CorvantisUILine = Zorvane.Scripts.UI.BundleObject.CorvantisUILine;

namespace Zorvane.Scripts.Screens;

public partial class EndGameAnimationScreen
{
    /// <summary>The vertical position of the message, just above the figures left in the bank.</summary>
    const float MessageY = -420;
    /// <summary>
    /// The path below the root that lostMotion animates. BuildLost has to keep a "Message" inside
    /// an "Above game" for the clip to find it.
    /// </summary>
    const string Message = "Above game/Message";
    /// <summary>
    /// Serves both as the length of the flower's clip and as the screen's CloseTimeout. Light and
    /// heart are gone at WonSeconds - 0.1, so at 2.0 seconds, just before the screen closes.
    /// </summary>
    const float WonSeconds = 2.1f;
    /// <summary>
    /// Sets the length of both segments and tiles. ShowGoals repeats the kinds of tiles to fill
    /// them: with four kinds, the last two petals show the first two kinds again.
    /// </summary>
    const int Petals = 6;
    /// <summary>The side of the distance field, in pixels.</summary>
    const int FieldSide = 256;

    /// <summary>
    /// Fades the message in and out. The clip lasts one second, but is stretched to the screen's duration.
    /// </summary>
    static readonly AnimatorGraph lostMotion = ScreenAnimations.Make(
        opening: new Clip("Opening", 1)
            .Alpha(Message, new(0, 0), new(0.2f, 0), new(0.32f, 1), new(0.92f, 1), new(1, 0))
            .Scale(Message, new(0, 0.8f), new(0.2f, 0.8f), new(0.36f, 1)),
        speedBy: EndGameAnimationShort.Speed);

    /// <summary>
    /// The light stays invisible in "Waiting" until ShowGoals has placed the tiles and fires
    /// "Show". The heart appears only after 0.5 seconds, overshoots to 1.15 and settles at 1
    /// second.
    /// </summary>
    static readonly AnimatorGraph flowerMotion = new AnimatorGraph("Waiting")
        .Int("CollectibleTypeCount").Trigger("Show")
        .State("Waiting", new Clip("Waiting", 0)
            .Alpha("Light", new ClipKey(0, 0)))
        .State("Shown", new Clip("Shown", WonSeconds)
            .Alpha("Light", new(0, 0), new(0.4f, 1), new(WonSeconds - 0.5f, 1), new(WonSeconds - 0.1f, 0))
            .Scale(
                "Heart",
                new(0, 0),
                new(0.5f, 0),
                new(0.8f, 1.15f),
                new(1, 1, Ease.InOutQuad),
                new(WonSeconds - 0.4f, 1),
                new(WonSeconds - 0.1f, 0, Ease.InQuad)))
        .Go("Waiting", "Shown", When.Trigger("Show"));

    /// <summary>
    /// The leaf overshoots by 8% at 0.3 seconds before it settles. It grows out of the flower's
    /// centre because Petal puts its pivot at the lower edge.
    /// </summary>
    static readonly Clip petalOpening = new Clip("Open", 0.45f)
        .Scale("Petal", new(0, 0), new(0.3f, 1.08f), new(0.45f, 1, Ease.InOutQuad))
        .Alpha("", new(0, 0), new(0.12f, 1));
    /// <summary>
    /// Swells by 6% first, then shrinks and fades together. The scale ends at 0.4 rather than 0, as
    /// the petal is fully transparent by then.
    /// </summary>
    static readonly Clip petalClosing = new Clip("Close", 0.3f)
        .Scale("", new(0, 1), new(0.1f, 1.06f), new(0.3f, 0.4f, Ease.InQuad))
        .Alpha("", new(0.1f, 1), new(0.3f, 0));

    public static void Register()
    {
        // Used both to register the won template and as the lost screen's wonVariant, so that
        // ScreenTemplateOverride finds the template when a game is won.
        const string won = "EndGameAnimationScreenWon";
        Register<EndGameAnimationScreen>("EndGameAnimationScreen", static name => BuildLostWithGoal(name, won));
        Register<EndGameAnimationScreen>(won, BuildWonWithFlower);
        Register<EndGameShortAnimationScreen>("EndGameShortAnimationScreen", BuildLost<EndGameShortAnimationScreen>);
        Register<EndGameWinShortAnimationScreen>(
            "EndGameWinShortAnimationScreen", BuildWon<EndGameWinShortAnimationScreen>);

        // The same screen type is bound for lost and won games, because the result decides which
        // template is used.
        BindMock<EndGameAnimationScreen>(GameLogic.ScoreMode.TargetScore, GameEndReason.Lose);
        BindMock<EndGameAnimationScreen>(GameLogic.ScoreMode.TargetScore, GameEndReason.Win);
        BindMock<EndGameAnimationScreen>(GameLogic.ScoreMode.TilesCollect, GameEndReason.Win);
        BindMock<EndGameShortAnimationScreen>(GameLogic.ScoreMode.Basic, GameEndReason.Lose);
        BindMock<EndGameWinShortAnimationScreen>(GameLogic.ScoreMode.TilesCollect, GameEndReason.Win);
    }

    /// <summary>
    /// The name is also handed to the builder, which gives it to the root object.
    /// </summary>
    static void Register<T>(string name, Func<string, SceneObject> build) where T : EndGameAnimationScreen =>
        Templates.Register<T>(name, () => build(name));

    static void BindMock<T>(GameLogic.ScoreMode goal, GameEndReason end) where T : EndGameAnimationScreen =>
        DebugNavigationOpenScreen.BindScreen<T, GameFinalResult>(
            async () => new(await DebugGame.Open(goal), end), animated: true);

    /// <summary>
    /// Creates the screen for lost games: the board turns grey, and a message explains why the game is over.
    /// </summary>
    static SceneObject BuildLost<T>(string name) where T : EndGameAnimationScreen, new()
    {
        var root = Box(name).Fill()
            .WithOpenCloseAnimations(lostMotion)
            .Add(out T screen)
            .Add(out EndGameAnimationShort sweep);
        screen.Transparent = true;

        // The sweep gets a reference to the screen and a material of its own, so the colours set
        // below belong to this instance.
        sweep.endGameAnimationScreen = screen;
        sweep.desaturateMat = new(Effect.Grey);
        sweep.desaturateMat.Set("_Color", Hex(0xF4EFE2));
        sweep.desaturateMat.Set("_Shade", Hex(0x9C937C));

        var title = Title("No more moves").Term("Result/NoMoves/Title");
        var explanation = Text("None of the pieces fit.").Tinted(QuietInk).Term("Result/NoMoves/Message");
        var message = Card("Message").Add(out CanvasGroup _).AsColumn(spacing: 0, around: 24)
            .Pin(Align.Center, 0, MessageY).With(title, explanation);
        // The clip animates the scale of "Message", so the scaling that fits the screen is applied
        // to its parent, where the two do not overwrite each other.
        return root.With(Box("Above game").Fill().ScaledDownBelow(GameScreen.Height).With(message));
    }

    /// <summary>
    /// Creates the screen for won games: light runs along the edge of the board and ripples across it.
    /// </summary>
    static SceneObject BuildWon<T>(string name) where T : EndGameAnimationScreen, new()
    {
        var root = Box(name).Fill().Add(out CanvasGroup _).Add(out T screen).Add(out EndGameShortWinAnimation light);
        screen.Transparent = true;
        light.boardSettings = new()
        {
            vectorPaths = Resources.Text("BoardEdge")!,
            shapeSDFTexture = DrawBoardDistanceField(),
        };

        // Both ring images use the same effect with different values, and the animation receives
        // them separately.
        var rings = Rings(new(0.3f, 0, 0, 0.7f)).Get(out light.frameRippleImage);
        var laterRings = Rings(new(0.2f, 0, 0.3f, 0.4f)).Get(out light.frameRippleImage2);
        var line = CorvantisUILine.Build(Gold, thickness: 10).Add(out CanvasGroup _).Get(out light.line);
        light.line.headOffset = 0;
        var spark = Glow(260).Named("Spark").Get(out light.edgeTracerContainer);

        var board = Box("Board").Get(out light.boardContainer).With(rings, laterRings, line, spark);
        return root.With(board);
    }

    /// <summary>
    /// Creates the version for lost games that also shows how close the player came to the target score.
    /// </summary>
    static SceneObject BuildLostWithGoal(string name, string won)
    {
        var root = BuildLost<EndGameAnimationScreen>(name);
        var screen = root.Get<EndGameAnimationScreen>()!;
        screen.wonVariant = won;

        // One slider supplies both the target score and the panel for collected tiles. As it sits
        // inside goalContainer, ShowGoals hides both when the target is 0, which leaves only the
        // message.
        var slider = TargetScoreSlider.Build(scoreY: 104, isOnCard: true).Pin(Align.Center, 0, -80)
            .Get(out screen.targetScoreSlider).Get(out screen.tilesCollectPanel);
        var goal = Box("Goal").Size(760, 250).Get(out screen.goalContainer).With(slider);
        // Replaces the position that BuildLost gave the card, which now holds the goal as well.
        root.FindChildRecursively("Message")!.Pin(Align.Center, 0, 56).With(goal);
        return root;
    }

    /// <summary>
    /// Creates the long version for won games, where the collected tiles, or stars if there are none, form a flower.
    /// </summary>
    static SceneObject BuildWonWithFlower(string name)
    {
        var root = BuildWon<EndGameAnimationScreen>(name);
        var screen = root.Get<EndGameAnimationScreen>()!;
        // Replaces the default of 1.5 seconds, which would close the screen in the middle of the
        // flower's clip.
        screen.CloseTimeout = WonSeconds;

        var light = Glow(1200).Named("Light").Add(out CanvasGroup _);
        var flower = Box("Flower").Pin(Align.Center)
            .Add(out EndGameAnimationGemEffect effect).Add(out screen.tilesAnimator).With(light);
        screen.tilesAnimator.Graph = flowerMotion;
        screen.tilesAnimator.KeepState = true;
        effect.rotationDuration = 1.3f;
        effect.rotationEase = Ease.OutCubic;
        // For six petals, these delays and the petal clips add up to WonSeconds: 5 × 0.08 + 0.45 +
        // 0.65 + 5 × 0.06 + 0.3 = 2.1. Check the sum when changing Petals, a delay or a clip.
        effect.delayBetweenOpenings = 0.08f;
        effect.delayBeforeClose = 0.65f;
        effect.delayBetweenCloses = 0.06f;

        // Both arrays must exist before the loop, since Petal writes straight into their elements.
        effect.segments = new EndGameAnimationGemEffectSegment[Petals];
        screen.tiles = new SceneObject[Petals];
        for (var i = 0; i < Petals; i++)
        {
            var petal = Petal(out effect.segments[i], out screen.tiles[i]);
            flower.With(petal);
        }
        flower.With(GoldenStar(150).Named("Heart").Pin(Align.Center));

        root.FindChildRecursively("Board")!.With(flower);
        return root;
    }

    static SceneObject Petal(out EndGameAnimationGemEffectSegment segment, out SceneObject tile)
    {
        // The order matters: the segment has to be added before its animationComponent field can
        // be filled.
        var petal = Box("Segment").Pin(Align.Center).Add(out CanvasGroup _)
            .Add(out segment).Add(out segment.animationComponent).Hidden();
        segment.SegmentRoot = petal.Rectangle;
        segment.openAnimation = petalOpening;
        segment.closeAnimation = petalClosing;

        var sprite = Brush.Shared("Petal", static () => Sprite.Draw(230, 330, DrawPetal));
        var leaf = Art(sprite, "Petal").Pin(Align.Center);
        leaf.Rectangle.Pivot = new(0.5f, 0);

        // The star is only a placeholder: ShowGoals puts a tile into the star's parent and
        // destroys the star. It therefore needs the "Gem" box around it, and remains if there are
        // no tiles to collect.
        tile = GoldenStar(120).Pin(Align.Center);
        var tilePlace = Box("Gem").Size(130, 130).Pin(Align.Center, 0, 215).Get(out segment.GemContainer).With(tile);
        return petal.With(leaf, tilePlace);
    }

    /// <summary>
    /// The outline is symmetric about x = 115 and starts at its point, in the middle of the lower
    /// edge, where the leaf has its pivot.
    /// </summary>
    static void DrawPetal(SKCanvas canvas) => canvas.Fill(
        "M115 330C30 250 0 150 30 80C50 30 85 6 115 0C145 6 180 30 200 80C230 150 200 250 115 330Z",
        Opaque(0xFFFEFA),
        Opaque(0xFFD98A));

    /// <summary>Creates rings of light in the shape of the board, which are drawn by their material.</summary>
    static SceneObject Rings(Vector4 ring)
    {
        var rings = Box("Rings").Fill().Add(out Image image);
        // Each call creates a new material, so that the two rings can keep different values.
        image.Material = new(Effect.Ripple);
        image.Material.Set("_Adjustment", ring);
        return rings;
    }

    static Sprite DrawBoardDistanceField() =>
        Brush.Shared("BoardField", static () => Brush.SoftSprite(FieldSide, DrawDistances));

    /// <summary>Draws nested squares that get brighter towards the centre.</summary>
    static void DrawDistances(SKCanvas canvas)
    {
        // Goes from the outside in, so each smaller square covers the middle of the one before.
        // The last inset is 127, which gives a red value of 254 and still fits into a byte.
        for (var inset = 0; inset < FieldSide / 2; inset++)
        {
            var square = new SKRect(inset, inset, FieldSide - inset, FieldSide - inset);
            // The corners get tighter towards the centre: the radius is 40 at the edge, 30 at an
            // inset of 30, and stays at 12 from an inset of 84.
            var corner = Math.Max(12, 40 - inset / 3f);
            var distance = new SKColor((byte)(2 * inset), 0, 0);
            canvas.RoundRect(square, corner, distance);
        }
    }
}
