/*
 * Builds the row that can show any DebugItem: all possible controls are created at once and kept
 * in the cell's fields. Build creates the cell first, because the other builders store their parts
 * in it, and wires the events last. DebugScreen.Build uses the result as its list's cell template,
 * and ModelUpdated decides for each item which parts are visible.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

public sealed partial class DebugInfoCell
{
    const int LineHeight = 108;
    const int FieldWidth = 420;
    const int NumberWidth = 264;
    const int SliderWidth = 420;

    public static DebugInfoCell Build()
    {
        var row = Box("Row").AsColumn(spacing: 0, stretch: true).Add(out DebugInfoCell cell);
        var spacer = Box("Spacer").Height(36).Get(out cell.spacer);
        row.With(spacer, BuildHeading(cell), BuildLine(cell), BuildSendButton(cell));

        // These controls are null until BuildLine has run, so the wiring has to come after it.
        cell.inputField.Submitted.Wire(cell, static (c, text) => c.OnSubmit(text));
        cell.inputField.EndEdit.Wire(cell, static (c, text) => c.OnEndEdit(text));
        cell.toggle.Changed.Wire(cell, static (c, on) => c.OnSwitch(on));
        cell.slider.Changed.Wire(cell, static (c, value) => c.OnSlide(value));
        return cell;
    }

    static SceneObject BuildHeading(DebugInfoCell cell)
    {
        var text = Title("", Normal).Tinted(Leaf).Fill(24, 24, 24, 12).Aligned(Align.BottomLeft).Fitted()
            .Get(out cell.headingText);
        return Box("Heading").Height(84).Get(out cell.heading).With(text);
    }

    /// <summary>Builds the line with the title and all controls. Each item shows only those it needs.</summary>
    static SceneObject BuildLine(DebugInfoCell cell)
    {
        var line = ListItem("Line", LineHeight, out cell.button).MinHeight(LineHeight).AsRow().Padded(24, 24, 12, 12)
            .Get(out cell.line);
        var title = Text("").Wrapped().Aligned(Align.Left).FillRest().Get(out cell.titleText);
        // textValue and valueText come from the same element: one hides it and sets its share of
        // the width, the other sets its text. DivideWidth works out the share: a 40-character
        // value beside a 10-character title gives 4, limited to 3.
        var value = Text("", Small).Tinted(QuietInk).Wrapped().Aligned(Align.Right).FillRest()
            .Get(out cell.textValue).Get(out cell.valueText);
        var field = Entry("").Get(out cell.field).Get(out cell.inputField);
        var toggle = Switch().Get(out cell.toggleHolder).Get(out cell.toggle);
        var icon = Art(Icons.Forward, "Icon").Tinted(QuietInk).Size(36, 36).Get(out cell.buttonIcon);

        return line.With(title, value, field, toggle, BuildSlider(cell), icon).OnClick(cell, static c => c.OnPress());
    }

    /// <summary>Builds the slider, with its limits and its current value below.</summary>
    static SceneObject BuildSlider(DebugInfoCell cell)
    {
        var slider = Slide().Width(SliderWidth).Get(out cell.slider);
        var min = Note("").Get(out cell.minText);
        var current = Text("", Small).Aligned(Align.Center).Grow().Get(out cell.currentText);
        var max = Note("").Get(out cell.maxText);

        // As wide as the slider, so that the limits stand below its ends.
        var numbers = Row(min, current, max).Width(SliderWidth);
        return Column(slider, numbers).AsColumn(spacing: 0).Get(out cell.sliderHolder);
    }

    static SceneObject BuildSendButton(DebugInfoCell cell)
    {
        // Submits the page's first active text field, as this row's own is hidden. The cell has to
        // be inside a DebugScreen when clicked.
        var button = MainButton("Send").Get(out cell.sendLabel)
            .OnClick(cell, static c => c.GetInParents<DebugScreen>()!.SendText());
        return Row(button).Padded(0, 0, 36, 12).Get(out cell.sendHolder);
    }
}
