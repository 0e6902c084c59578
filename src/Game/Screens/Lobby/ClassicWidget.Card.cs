using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ClassicWidget
{
    /// <summary>Creates the compact version: a card that continues the saved game or starts a new one.</summary>
    /// <param name="record">The object that shows the high score.</param>
    public static SceneObject BuildCard(SceneObject record)
    {
        var card = Raised(ButtonStyle.Quiet, "ClassicGame", corner: 40).Padded(42, 36, 0, 0)
            .Add(out ClassicWidget widget).OnClick(widget, static w => w.OnClickContinueButton());
        var board = BoardPicture.Build(94).Pin(Align.Center).Get(out widget.board);
        var frame = Tray("Frame").Size(112, 112).With(board);

        var title = Title("Classic", Medium).Term("Lobby/Classic");
        var text = Paragraph("", Small).Term("Lobby/Classic/New").Width(420).Aligned(Align.TopLeft)
            .Add(out TextParameters _).Get(out widget.gameText);
        var texts = Column(title, text).AsColumn(spacing: 0, align: Align.TopLeft).FillRest();

        var arrow = Art(Icons.Forward).Tinted(QuietInk).Size(60, 60);
        return card.With(frame, texts, record, arrow);
    }
}
