/*
 * Builds the large game widget and fills the fields that Refresh updates later. The meadow and the
 * play button share one handler, which continues the saved game or starts a new one, while the new
 * game button replaces a saved game.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ClassicWidget
{
    /// <summary>Creates the large version: a meadow with the board and the buttons to play.</summary>
    /// <param name="heading">The object at the top of the meadow.</param>
    public static SceneObject Build(SceneObject heading)
    {
        var whole = Box("ClassicGame").Fill().Add(out ClassicWidget widget);
        var meadow = MeadowButton("Classic").Pin(Align.Center, 0, 255)
            .OnClick(widget, static w => w.OnClickContinueButton());
        // Refresh sets the SCORE parameter and switches the term, so this text needs its
        // TextParameters as well as a term.
        var text = Paragraph("", Normal).Term("Lobby/Classic/New").Width(400).Tinted(Ink).Aligned(Align.TopLeft)
            .Add(out TextParameters _).Get(out widget.gameText);
        var texts = Column(heading, text).AsColumn(spacing: 0, align: Align.TopLeft).Pin(Align.TopLeft, 60, 40);

        var newGameButton = QuietButton("New game", size: Normal).Named("NewGame").Term("Settings/NewGame")
            .Height(96).Pin(Align.BottomLeft, 60, 48)
            .Get(out widget.newGame).OnClick(widget, static w => w.OnClickPlayNewGameButton());
        var playButton = MainButton("Play", size: Large).Term("Lobby/Play").Size(440, 142).Pin(Align.Center, 0, -135)
            .Get(out widget.playText).OnClick(widget, static w => w.OnClickContinueButton());
        // Only the first state lists the new game button. Without a saved game, Refresh sets
        // NewGameOnly, which lists nothing, because the play button then starts the new game.
        widget.widgetState = new()
        {
            { ClassicWidgetState.NewGameAndContinue, newGameButton },
            { ClassicWidgetState.ContinueOnly },
            { ClassicWidgetState.NewGameOnly },
        };

        var board = BoardPicture.Build(424).Pin(Align.Center).Get(out widget.board);
        var frame = Card("Frame").Size(464, 464).Pin(Align.Right, 48).With(board);
        return whole.With(meadow.With(texts, newGameButton, frame), playButton);
    }
}
