namespace Corvantis.UI;

/// <summary>An item of a selection list, with texts and an icon.</summary>
public class SimpleItemData(string? label, string? description, Sprite? icon, bool selected)
{
    public SimpleItemData(string? label, Sprite? icon, bool selected) : this(label, null, icon, selected) { }

    public virtual string? Label => label;
    public virtual string? Description => description;
    public virtual Sprite? Icon => icon;
    public bool IsSelected { get; set; } = selected;
    /// <summary>For free use by the owner of the list.</summary>
    public string? CustomData { get; set; }
    public Action<SimpleItemData>? OnSelectItem { get; set; }

    public static SimpleItemData From(string label) => new(label, null, false);

    public SimpleItemData SetCustomData(string? data)
    {
        CustomData = data;
        return this;
    }
}
