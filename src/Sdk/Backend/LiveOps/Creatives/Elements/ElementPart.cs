namespace Corvantis.LiveOps;

/// <summary>
/// A part of an element that shows one detail of its value, such as a price. Some parts are hidden if the value has no such detail.
/// </summary>
public abstract class ElementPart<TValue> : Component
{
    /// <summary>Populates all parts below an element, including those hidden by an earlier value.</summary>
    public static void PopulateAll(SceneObject element, TValue value, ILiveOpsProcessDelegate processDelegate)
    {
        foreach (var part in element.GetAllInChildren<ElementPart<TValue>>(withInactive: true)) part.Populate(value, processDelegate);
    }

    protected abstract void Populate(TValue value, ILiveOpsProcessDelegate processDelegate);

    /// <returns>Whether the part is visible.</returns>
    protected bool Show(bool on)
    {
        Object.SetActive(on);
        return on;
    }
}
