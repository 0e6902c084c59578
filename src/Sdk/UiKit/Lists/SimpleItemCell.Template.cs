using static Zorvane.Scripts.Look;

namespace Corvantis.UI;

public partial class SimpleItemCell
{
    /// <summary>Builds a row for a list on a card: an icon, texts, and a check mark if the item is selected.</summary>
    public static SimpleItemCell Build()
    {
        var row = ListItem("Item", 132, out Button _).MinHeight(132).AsRow().Padded(24, 24, 12, 12)
            .Add(out SimpleItemCell cell)
            .OnClick(cell, static c => c.OnSelectButton());

        var icon = Art(Icons.Star, "Icon").Get(out cell.iconImage);
        var label = Text("").Wrapped().Aligned(Align.Left).Get(out cell.labelText);
        var description = Note("").Wrapped().Aligned(Align.Left).Get(out cell.descriptionText);
        var texts = Column(label, description).AsColumn(spacing: 0, align: Align.Left).FillRest();
        var check = Art(Icons.Check, "Check").Tinted(Leaf);

        cell.selectedState = new() { { Bool.True, check }, Bool.False };
        row.With(icon, texts, check);
        return cell;
    }
}
