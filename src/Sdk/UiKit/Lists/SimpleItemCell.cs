/*
 * Copies an item's texts, icon and selection into its row's controls when the inherited SetModel
 * assigns a model, and hands clicks back to that item's own callback.
 */
namespace Corvantis.UI;

/// <summary>Displays an item's texts and icon, and whether it is selected.</summary>
public partial class SimpleItemCell : ListViewCell<SimpleItemData>
{
    public TextLabel? labelText;
    public TextLabel? descriptionText;
    public Image? iconImage;
    public UIStateBool selectedState = new();

    public override void ModelUpdated()
    {
        var item = Model!;
        if (labelText.Alive()) labelText.Text = item.Label ?? "";
        if (descriptionText.Alive()) descriptionText.Text = item.Description ?? "";
        if (iconImage.Alive()) ShowIcon(iconImage, item.Icon);
        selectedState.SetState(item.IsSelected);
    }

    public void OnSelectButton() => Model?.OnSelectItem?.Invoke(Model);

    static void ShowIcon(Image image, Sprite? icon)
    {
        // Cells are reused for other items, so a row whose icon was hidden must be shown again
        // here.
        image.Object.SetActive(icon.Alive());
        if (!icon.Alive()) return;

        image.OverrideSprite = icon;
        // Width over height: 200 by 100 gives 2.
        if (image.Get<AspectFitter>() is { } fitter) fitter.Ratio = icon.Size.X / icon.Size.Y;
    }
}

public class SimpleList : SimpleListView<SimpleItemCell, SimpleItemData>;
