namespace Zorvane.Scripts.Screens;

/// <summary>Base class for screens with a list from which the player selects one item.</summary>
public abstract class AbstractListScreen<TIntent> : BackwardScreen<TIntent> where TIntent : SimpleListIntent
{
    public SimpleList list = new();

    public override void OnScreenLoading()
    {
        Intent!.OnSelectChanged += OnChangeSelection;
        list.SetItems(Intent.Values);

        var selected = list.Cells.FirstOrDefault(static cell => cell.Model!.IsSelected);
        if (selected is null) return;

        var scroll = UIHelpers.VerticalScrollTo(selected.Object, contentToViewportNormalized: 0, speed: 1);
        scroll?.Complete();
    }

    /// <summary>Called when an item is pressed.</summary>
    protected virtual void OnChangeSelection(SimpleItemData chosen)
    {
        foreach (var item in Intent!.Values) item.IsSelected = item == chosen;
        list.RefreshItems(Intent.Values);
    }

    /// <summary>For a submit button, in lists whose selection must be confirmed.</summary>
    public virtual void OnSubmitButton() { }
}
