using System.Numerics;
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public partial class EndGameAnimationScreen
{
    /// <summary>Where the words hide neither the end of the board nor the figures that are left.</summary>
    const float AboveBank = -390;
    const string Message = "Above game/Message";

    /// <summary>One second, to be stretched over the time that the screen stays.</summary>
    static readonly AnimatorGraph telling = ScreenMotion.Make(speedBy: EndGameAnimationShort.Speed, opening: new Clip("Opening", 1)
        .Alpha(Message, new(0, 0), new(0.2f, 0), new(0.32f, 1), new(0.9f, 1), new(1, 0))
        .Scale(Message, new(0, 0.8f), new(0.2f, 0.8f), new(0.36f, 1)));

    public static void Register()
    {
        const string won = "EndGameAnimationScreenWon";
        Register<EndGameAnimationScreen>("EndGameAnimationScreen", static name =>
        {
            var lost = BuildLost<EndGameAnimationScreen>(name);
            lost.Get<EndGameAnimationScreen>()!.wonVariant = won;
            return lost;
        });
        Register<EndGameAnimationScreen>(won, BuildWon<EndGameAnimationScreen>);
        Register<EndGameShortAnimationScreen>("EndGameShortAnimationScreen", BuildLost<EndGameShortAnimationScreen>);
        Register<EndGameWinShortAnimationScreen>("EndGameWinShortAnimationScreen", BuildWon<EndGameWinShortAnimationScreen>);
        BindMock<EndGameAnimationScreen>(GameEndReason.Lose);
        BindMock<EndGameAnimationScreen>(GameEndReason.Win);
        BindMock<EndGameShortAnimationScreen>(GameEndReason.Lose);
        BindMock<EndGameWinShortAnimationScreen>(GameEndReason.Win);
    }

    static void Register<T>(string name, Func<string, SceneObject> build) where T : EndGameAnimationScreen =>
        Templates.Register<T>(name, () => build(name));

    static void BindMock<T>(GameEndReason end) where T : EndGameAnimationScreen =>
        DebugNavigationOpenScreen.BindScreen<T, GameFinalResult>(
            async () => new(await DebugGame.Open(GameLogic.ScoreMode.Basic), end), animated: true);

    /// <summary>The board turns grey, and words say why.</summary>
    static SceneObject BuildLost<T>(string name) where T : EndGameAnimationScreen, new()
    {
        var root = Box(name).Fill().Add(out CanvasGroup _).Add(out T screen).Add(out Animator animator).Add(out EndGameAnimationShort sweep).With(
            Box("Above game").Fill().Add(out ShrinkToHeight size).With(
                Card("Message").Add(out CanvasGroup _).AsColumn(spacing: 0, around: 48).Pin(Align.Center, 0, AboveBank).With(
                    Title("No more moves").Term("Result/NoMoves/Title"),
                    Text("None of the pieces fits.").Tinted(QuietInk).Term("Result/NoMoves/Message"))));
        size.neededHeight = GameScreen.Height;
        (animator.Graph, animator.KeepState, screen.Transparent) = (telling, true, true);
        (sweep.endGameAnimationScreen, sweep.desaturateMat) = (screen, new(Effect.Grey));
        sweep.desaturateMat.Set("_Color", Hex(0xF4EFE2));
        sweep.desaturateMat.Set("_Shade", Hex(0x9C937C));
        return root;
    }

    /// <summary>Light runs around the board and over it.</summary>
    static SceneObject BuildWon<T>(string name) where T : EndGameAnimationScreen, new()
    {
        var root = Box(name).Fill().Add(out CanvasGroup _).Add(out T screen).Add(out EndGameShortWinAnimation light).With(
            Box("Board").Get(out light.boardContainer).With(
                Rings(new(0.3f, 0, 0, 0.7f)).Get(out light.frameRippleImage),
                Rings(new(0.2f, 0, 0.3f, 0.4f)).Get(out light.frameRippleImage2),
                Box("Way").Fill().Add(out light.line),
                Glow(260).Named("Spark").Get(out light.edgeTracerContainer)));
        screen.Transparent = true;
        (light.line.Width, light.line.Color) = (10, Gold);
        (light.margin, light.corner) = (24, 40);
        return root;
    }

    /// <summary>Rings of light on a square; its material moves them.</summary>
    static SceneObject Rings(Vector4 ring)
    {
        var rings = Art(Brush.Once("BoardField", static () => Sprite.Draw(256, 256, static canvas =>
        {
            for (var inset = 0; inset < 128; inset++)
                canvas.Round(
                    new(inset, inset, 256 - inset, 256 - inset), Math.Max(12, 40 - inset / 3f), new SKColor((byte)(2 * inset), 0, 0));
        })), "Rings").Fill();
        var image = rings.Get<Image>()!;
        image.Material = new(Effect.Ripple);
        image.Material.Set("_Adjustment", ring);
        return rings;
    }
}
