using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ClassicWidget
{
    /// <summary>Creates the compact version: a card that continues the saved game or starts a new one.</summary>
    /// <param name="record">The object that shows the high score.</param>
    public static SceneObject BuildCard(SceneObject record)
    {
        var card = Raised(ButtonStyle.Quiet, "ClassicGame", corner: 40).Padded(42, 36, 0, 0).Add(out ClassicWidget w).With(
            Tray("Frame").Size(112, 112).With(BoardPicture.Build(94).Pin(Align.Center).Get(out w.board)),
            Column(
                Title("Classic", Medium).Term("Lobby/Classic"),
                Paragraph("", Small).Term("Lobby/Classic/New").Width(420)
                    .Aligned(Align.TopLeft).Add(out TextParameters _).Get(out w.gameText)
            ).AsColumn(spacing: 0, align: Align.TopLeft).FillRest(),
            record,
            Art(Icons.Forward).Tinted(QuietInk).Size(60, 60));
        return card.OnClick(w, static w => w.OnClickContinueButton());
    }
}
