namespace Corvantis.LiveOps;

/// <summary>A part of an element that depends on the element's value, such as a price or a buy button.</summary>
public abstract class ElementPart<TValue> : Component
{
    /// <summary>Populates all parts of an element that depend on this type of value, including hidden ones.</summary>
    public static void PopulateAll(SceneObject element, TValue value, ILiveOpsProcessDelegate processDelegate)
    {
        foreach (var part in element.GetAllInChildren<ElementPart<TValue>>(withInactive: true)) part.Populate(value, processDelegate);
    }

    protected abstract void Populate(TValue value, ILiveOpsProcessDelegate processDelegate);

    /// <summary>Shows or hides the part, and returns <paramref name="visible"/>.</summary>
    protected bool Show(bool visible)
    {
        Object.SetActive(visible);
        return visible;
    }
}
