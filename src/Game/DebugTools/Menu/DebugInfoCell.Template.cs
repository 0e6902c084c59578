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
        Box("Row").AsColumn(spacing: 0, stretch: true).Add(out DebugInfoCell cell).With(
            Box("Spacer").Height(36).Get(out cell.spacer),
            Box("Heading").Height(84).Get(out cell.heading).With(
                Title("", Normal).Tinted(Leaf).Fill(24, 24, 24, 12).Aligned(Align.BottomLeft).Fitted().Get(out cell.headingText)),
            Line("Line", LineHeight, out cell.button).MinHeight(LineHeight).AsRow().Padded(24, 24, 12, 12).Get(out cell.line).With(
                Text("").Wrapped().Aligned(Align.Left).FillRest().Get(out cell.titleText),
                Text("", Small).Tinted(QuietInk).Wrapped().Aligned(Align.Right).FillRest().Get(out cell.textValue).Get(out cell.valueText),
                Entry("").Get(out cell.field).Get(out cell.inputField),
                Switch().Get(out cell.toggleHolder).Get(out cell.toggle),
                Column(
                    Slide().Width(SliderWidth).Get(out cell.slider),
                    Row(
                        Note("").Get(out cell.minText), Text("", Small).Aligned(Align.Center).Grow().Get(out cell.currentText),
                        Note("").Get(out cell.maxText)).Width(SliderWidth))
                    .AsColumn(spacing: 0).Get(out cell.sliderHolder),
                Art(Icons.Forward, "Icon").Tinted(QuietInk).Size(36, 36).Get(out cell.buttonIcon))
                .OnClick(cell, static c => c.OnPress()),
            Row(MainButton("Send").Get(out cell.sendLabel).OnClick(cell, static c => c.GetInParents<DebugScreen>()!.SendText()))
                .Padded(0, 0, 36, 12)
                .Get(out cell.sendHolder));
        cell.inputField.Submitted.Wire(cell, static (c, text) => c.OnSubmit(text));
        cell.inputField.EndEdit.Wire(cell, static (c, text) => c.OnEndEdit(text));
        cell.toggle.Changed.Wire(cell, static (c, on) => c.OnSwitch(on));
        cell.slider.Changed.Wire(cell, static (c, value) => c.OnSlide(value));
        return cell;
    }
}
