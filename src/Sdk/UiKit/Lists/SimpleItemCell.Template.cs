using static Zorvane.Scripts.Look;

namespace Corvantis.UI;

public partial class SimpleItemCell
{
    /// <summary>Builds a row for a list on a card: an icon, texts, and a check mark if the item is selected.</summary>
    public static SimpleItemCell Build()
    {
        var row = Line("Item", 132, out Button _).MinHeight(132).AsRow().Padded(24, 24, 12, 12).Add(out SimpleItemCell cell).With(
            Art(Icons.Star, "Icon").Get(out cell.iconImage),
            Column(
                Text("").Wrapped().Aligned(Align.Left).Get(out cell.labelText),
                Note("").Wrapped().Aligned(Align.Left).Get(out cell.descriptionText))
                .AsColumn(spacing: 0, align: Align.Left).FillRest(),
            Art(Icons.Check, "Check").Tinted(Leaf).Get(out SceneObject check)).OnClick(cell, static c => c.OnSelectButton());
        cell.selectedState = new() { { Bool.True, check }, Bool.False };
        return cell;
    }
}
