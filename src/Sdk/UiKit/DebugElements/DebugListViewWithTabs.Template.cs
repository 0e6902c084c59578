using static Zorvane.Scripts.Look;

namespace Corvantis.UI.DebugElements;

public sealed partial class DebugListViewWithTabs
{
    const float RowHeight = 108;
    const float ControlWidth = 420;

    /// <summary>Builds the tab bar and the list below it, which together fill their parent.</summary>
    public SceneObject Build()
    {
        var tabs = BuildTabs();
        var rows = Scroll().GrowHeight().Get(out ScrollView scroll);
        listView.content = scroll.Content!.Object;

        var rowTemplate = BuildRow().Get(out listView.cellTemplate);
        var tabTemplate = QuietButton("Tab", size: Small).Height(96)
            .Add(out tabButtonTemplate)
            .Get(out tabButtonTemplate.button)
            .Get(out tabButtonTemplate.label);
        var templates = Box("Templates").Floating().Hidden().With(rowTemplate, tabTemplate);

        return Box("DebugList").Fill().AsColumn(spacing: 24, stretch: true).With(tabs, rows, templates);
    }

    /// <summary>Builds a horizontally scrolling row for the tab buttons.</summary>
    SceneObject BuildTabs()
    {
        var tabs = Box("Tabs").Height(120).Add(out Image area).Add(out ScrollView scroll);
        area.Color = Color.Clear;
        scroll.Horizontal = true;
        scroll.Vertical = false;

        var content = Box("Content").AsRow(spacing: 12, around: 12).Pin(Align.Left).Get(out scroll.Content);
        tabContent = scroll.Content;

        var view = Box("View").Fill(-12, -12, 0, 0).Add(out RectMask _).Get(out scroll.Viewport).With(content);
        return tabs.With(view);
    }

    static SceneObject BuildRow()
    {
        var whole = Box("Row").MinHeight(RowHeight).Add(out ElementView row).Get(out row.layoutElement)
            .AsColumn(spacing: 0, stretch: true).Padded(0, 0, 6, 6);

        var label = View(Tray("Label")).Add(out row.labelView).Add(out CorvantisButton _).Get(out row.labelView.button)
            .With(WrappingLabel().Get(out row.labelView.label), Art(Icons.Copy))
            .Padded(24, 24, 12, 12)
            .WithSound(Sounds.Button);

        var button = View(Box("Button")).Add(out row.buttonView).With(
            QuietButton("").Height(96).Grow().Get(out row.buttonView.button).Get(out row.buttonView.label));

        var toggle = View(Box("Toggle")).Add(out row.toggleView).With(
            WrappingLabel().Get(out row.toggleView.label),
            Switch().Get(out row.toggleView.toggle));

        var inputField = View(Box("InputField")).Add(out row.inputFieldView).With(
            WrappingLabel().Get(out row.inputFieldView.label),
            Entry("").Width(ControlWidth).Get(out row.inputFieldView.inputField));

        var slider = View(Box("Slider")).Add(out row.sliderView).With(
            WrappingLabel().Get(out row.sliderView.label),
            Text("").Get(out row.sliderView.textValue),
            Slide().Width(ControlWidth).Get(out row.sliderView.slider));

        var dropdown = View(Box("Dropdown")).Add(out row.dropdownView).With(
            WrappingLabel().Get(out row.dropdownView.label),
            Choice().Width(ControlWidth).Get(out row.dropdownView.dropdown));

        return whole.With(label, button, toggle, inputField, slider, dropdown);
    }

    /// <summary>
    /// Makes a view fill its row. A row contains one view for each kind of model, but only one is visible at a time.
    /// </summary>
    static SceneObject View(SceneObject view) => view.AsRow().GrowHeight();

    static SceneObject WrappingLabel() => Text("").Wrapped().Aligned(Align.Left).FillRest();
}
