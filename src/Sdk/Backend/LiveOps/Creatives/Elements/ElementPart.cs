namespace Corvantis.LiveOps;

/// <summary>A part of an element that depends on the element's value, such as a price or a buy button.</summary>
public abstract class ElementPart<TValue> : Component
{
    /// <summary>Populates all parts of an element that depend on this type of value, including hidden ones.</summary>
    public static void PopulateAll(SceneObject element, TValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var parts = element.GetAllInChildren<ElementPart<TValue>>(withInactive: true);
        foreach (var part in parts) part.Populate(value, processDelegate);
    }

    protected abstract void Populate(TValue value, ILiveOpsProcessDelegate processDelegate);
}
