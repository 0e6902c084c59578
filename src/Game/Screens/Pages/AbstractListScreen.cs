namespace Zorvane.Scripts.Screens;

/// <summary>A screen that offers a list of which one line is the chosen one.</summary>
public abstract class AbstractListScreen<TIntent> : BackwardScreen<TIntent> where TIntent : SimpleListIntent
{
    public SimpleList list = new();

    public override void OnScreenLoading()
    {
        Intent!.OnSelectChanged += OnChangeSelection;
        list.SetItems(Intent.Values);
        if (list.Cells.FirstOrDefault(static cell => cell.Model!.IsSelected) is { } chosen)
            UIHelpers.VerticalScrollTo(chosen.Object, contentToViewportNormalized: 0, speed: 1)?.Complete();
    }

    /// <summary>A line was pressed.</summary>
    protected virtual void OnChangeSelection(SimpleItemData chosen)
    {
        foreach (var item in Intent!.Values) item.IsSelected = item == chosen;
        list.RefreshItems(Intent.Values);
    }

    /// <summary>For lists whose choice is confirmed.</summary>
    public virtual void OnSubmitButton() { }
}
