/*
 * Fills a list row from its model whenever the model is updated, and hands a press on the row to
 * the model's own callback.
 */
namespace Corvantis.UI;

/// <summary>Shows a row's words and picture, and whether it is the chosen one.</summary>
public partial class SimpleItemCell : ListViewCell<SimpleItemData>
{
    public TextLabel? labelText, descriptionText;
    public Image? iconImage;
    public UIStateBool selectedState = new();

    public override void ModelUpdated()
    {
        var item = Model!;
        // Null becomes empty text, so a row that is used again does not keep old words.
        if (labelText.Alive()) labelText.Text = item.Label ?? "";
        if (descriptionText.Alive()) descriptionText.Text = item.Description ?? "";
        if (iconImage.Alive() && item.Icon.Alive())
        {
            iconImage.OverrideSprite = item.Icon;
            // Width over height: an icon of 200 by 100 gives 2.
            if (iconImage.Get<AspectFitter>() is { } fitter) fitter.Ratio = item.Icon.Size.X / item.Icon.Size.Y;
        }
        selectedState.SetState(item.IsSelected);
    }

    public void OnSelectButton() => Model?.OnSelectItem?.Invoke(Model);
}

public class SimpleList : SimpleListView<SimpleItemCell, SimpleItemData>;
