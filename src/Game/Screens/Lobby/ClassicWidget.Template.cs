using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ClassicWidget
{
    /// <summary>Creates the large version: a meadow with the board and the buttons to play.</summary>
    /// <param name="heading">The object at the top of the meadow.</param>
    public static SceneObject Build(SceneObject heading)
    {
        var widget = Box("ClassicGame").Fill().Add(out ClassicWidget w).With(
            MeadowButton("Classic").Pin(Align.Center, 0, 255).OnClick(w, static w => w.OnClickContinueButton()).With(
                Column(
                    heading,
                    Paragraph("", Small).Term("Lobby/Classic/New").Width(390).Tinted(Ink)
                        .Aligned(Align.TopLeft).Add(out TextParameters _).Get(out w.gameText)
                ).AsColumn(spacing: 0, align: Align.TopLeft).Pin(Align.TopLeft, 60, 40),
                QuietButton("New game", size: Normal).Named("NewGame").Term("Settings/NewGame").Height(96).Pin(Align.BottomLeft, 60, 48)
                    .Get(out w.newGame).OnClick(w, static w => w.OnClickPlayNewGameButton()),
                Card("Frame").Size(464, 464).Pin(Align.Right, 48).With(BoardPicture.Build(424).Pin(Align.Center).Get(out w.board))),
            MainButton("Play", size: Large).Term("Lobby/Play").Size(440, 142).Pin(Align.Center, 0, -135).Get(out w.playText)
                .OnClick(w, static w => w.OnClickContinueButton()));
        w.widgetState =
            new() { { ClassicWidgetState.NewGameAndContinue, w.newGame }, ClassicWidgetState.ContinueOnly, ClassicWidgetState.NewGameOnly };
        return widget;
    }
}
