namespace Zorvane.Engine;

/// <summary>The combined state of all canvas groups that apply to an object.</summary>
public record struct GroupState(float Alpha, bool Interactable, bool TakesHits);

/// <summary>Fades its object and its descendants, disables their controls, or makes them ignore the pointer.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>Incremented whenever a canvas group on an active object changes.</summary>
    internal static int VersionOfAll { get; private set; }

    public float Alpha { get; set { if (Replace(ref field, value)) MarkChanged(); } } = 1;

    public bool Interactable { get; set { if (Replace(ref field, value)) RefreshControls(); } } = true;

    /// <summary>Whether the pointer can hit the object and its descendants, rather than what is behind them.</summary>
    public bool TakesHits { get; set { if (Replace(ref field, value)) MarkChanged(); } } = true;

    /// <summary>
    /// Whether to ignore the canvas groups above this one. If there is a <see cref="GroupFadeLayer"/> in between, they
    /// still fade this group together with the layer.
    /// </summary>
    public bool IgnoreParents { get; set { if (Replace(ref field, value)) RefreshControls(); } }

    /// <summary>Returns the combined state of the groups on an object and its ancestors.</summary>
    public static GroupState At(SceneObject o)
    {
        var state = new GroupState(Alpha: 1, Interactable: true, TakesHits: true);
        for (var current = o; current is not null; current = current.Parent)
        {
            foreach (var component in current.ComponentSpan)
            {
                if (component is not CanvasGroup { Enabled: true, IsDestroyed: false } group) continue;

                state = new(
                    state.Alpha * group.Alpha,
                    state.Interactable && group.Interactable,
                    state.TakesHits && group.TakesHits);
                if (group.IgnoreParents) return state;
            }
        }
        return state;
    }

    protected internal override void OnEnabled() => RefreshControls();

    protected internal override void OnDisabled() => RefreshControls();

    protected internal override void CopyFrom(Component source)
    {
        var from = (CanvasGroup)source;
        Alpha = from.Alpha;
        Interactable = from.Interactable;
        TakesHits = from.TakesHits;
        IgnoreParents = from.IgnoreParents;
    }

    void MarkChanged()
    {
        if (Object.ActiveInHierarchy) VersionOfAll++;
    }

    /// <summary>Marks the group as changed, and updates the controls that it may have enabled or disabled.</summary>
    void RefreshControls()
    {
        MarkChanged();
        if (!Object.ActiveInHierarchy) return;

        using var _ = Borrow.List<Selectable>(out var controls);
        Object.CollectInChildren(controls);
        foreach (var control in controls) control.Refresh();
    }
}
