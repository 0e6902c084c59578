namespace Corvantis.UI;

/// <summary>
/// The items offered by a selection screen, with one event that is raised when the player selects any of them.
/// </summary>
public class SimpleListIntent
{
    public SimpleListIntent(IEnumerable<SimpleItemData> values) => SetValues(values);
    public SimpleListIntent(IEnumerable<string> values) => SetValues(values.Select(SimpleItemData.From));

    public event Action<SimpleItemData>? OnSelectChanged;

    public List<SimpleItemData> Values { get; private set; } = [];

    void SetValues(IEnumerable<SimpleItemData> values)
    {
        Values = [.. values];
        foreach (var item in Values) item.OnSelectItem = selected => OnSelectChanged?.Invoke(selected);
    }
}
