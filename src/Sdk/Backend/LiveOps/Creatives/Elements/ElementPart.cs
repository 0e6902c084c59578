namespace Corvantis.LiveOps;

/// <summary>Shows one side of the value of the element that it lies in, or hides.</summary>
public abstract class ElementPart<TValue> : Component
{
    /// <summary>Fills all parts below an element, also those that an earlier value has hidden.</summary>
    public static void PopulateAll(SceneObject element, TValue value, ILiveOpsProcessDelegate processDelegate)
    {
        foreach (var part in element.GetAllInChildren<ElementPart<TValue>>(inactive: true)) part.Populate(value, processDelegate);
    }

    protected abstract void Populate(TValue value, ILiveOpsProcessDelegate processDelegate);

    /// <returns>Whether the part is seen.</returns>
    protected bool Show(bool on)
    {
        Object.SetActive(on);
        return on;
    }
}
