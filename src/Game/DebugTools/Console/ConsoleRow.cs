/*
 * Builds and fills one row for a log line. Build wires the sign, the label and the click once, and
 * ModelUpdated then fills them from the line that the row holds. A click passes on the model held
 * at that moment, so the handler needs no rewiring when the row gets another line.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

/// <summary>The beginning of a line of the log, which opens the whole.</summary>
public sealed class ConsoleRow : ListViewCell<ConsoleLine>
{
    public const int RowHeight = 96;
    /// <summary>As much as fits into a row in two lines.</summary>
    const int MostCharacters = 100;

    public Image sign = null!;
    public TextLabel text = null!;

    public event Action<ConsoleLine>? Chosen;

    public static ConsoleRow Build()
    {
        Line("Row", RowHeight, out Button _).AsRow(spacing: 18).Padded(18, 18, 0, 0).Add(out ConsoleRow row).With(
            Art(Icons.Info, "Sign").Size(44, 44).Get(out row.sign!),
            Text("", Small).Wrapped().Aligned(Align.Left).WidthLeft().Get(out row.text!))
            .OnClick(row, static r => r.Chosen?.Invoke(r.Model!));
        row.text.ReadsTags = false;
        return row;
    }

    public override void ModelUpdated()
    {
        // Line breaks become spaces before the cut, so they count towards the length. A text of
        // 101 characters keeps the first 100 and gains an ellipsis.
        var (kind, line) = (Model!.Kind, Model.Text.ReplaceLineEndings(" "));
        text.Text = line.Length > MostCharacters ? line[..MostCharacters] + "…" : line;
        (sign.Sprite, sign.Color) = SignOf(kind);
    }

    public static (Sprite Sign, Color Color) SignOf(ConsoleLineKind kind) => kind switch
    {
        ConsoleLineKind.Info => (Icons.Info, QuietInk),
        ConsoleLineKind.Warning => (Icons.Warning, Leaf),
        _ => (Icons.Error, Coral),
    };
}
