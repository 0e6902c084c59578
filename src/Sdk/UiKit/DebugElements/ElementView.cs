namespace Corvantis.UI.DebugElements;

/// <summary>A row that can display any kind of element model.</summary>
public sealed class ElementView : ListViewCell<IElementModel>
{
    public LayoutElement layoutElement = null!;
    public LabelElementView? labelView;
    public ButtonElementView? buttonView;
    public ToggleElementView? toggleView;
    public InputFieldElementView? inputFieldView;
    public SliderElementView? sliderView;
    public DropdownElementView? dropdownView;

    public override void ModelUpdated()
    {
        ReadOnlySpan<IElementView?> views =
            [labelView, buttonView, toggleView, inputFieldView, sliderView, dropdownView];
        foreach (var view in views)
        {
            if (view is null) continue;

            if (!view.TryShow(Model)) view.Clear();
            else if (view.LayoutElement is { } source)
            {
                layoutElement.PreferredHeight = source.PreferredHeight;
                layoutElement.PreferredWidth = source.PreferredWidth;
            }
        }
    }
}
