namespace Zorvane.Engine;

/// <summary>What all groups above an object come to.</summary>
public record struct GroupState(float Alpha, bool Interactable, bool TakesHits);

/// <summary>Fades, disables or unhooks from the pointer everything on its object and below it.</summary>
public sealed class CanvasGroup : Component
{
    static CanvasGroup() => Statics.OnReset(static () => Changed = null);

    /// <summary>Some group of the scene changed.</summary>
    public static event Action? Changed;

    /// <summary>Rises with every change of a group in the scene.</summary>
    internal static int VersionOfAll { get; private set; }

    public float Alpha { get; set { if (Replace(ref field, value)) Tell(); } } = 1;

    public bool Interactable { get; set { if (Replace(ref field, value)) TellControls(); } } = true;

    public bool TakesHits { get; set { if (Replace(ref field, value)) Tell(); } } = true;

    /// <summary>The groups above this one do not count below it.</summary>
    public bool IgnoreParents { get; set { if (Replace(ref field, value)) TellControls(); } }

    public static GroupState At(SceneObject o)
    {
        var state = new GroupState(1, true, true);
        for (var at = o; at is not null; at = at.Parent)
            foreach (var component in at.ComponentSpan)
            {
                if (component is not CanvasGroup { Enabled: true, IsDestroyed: false } group) continue;
                state = new(state.Alpha * group.Alpha, state.Interactable && group.Interactable, state.TakesHits && group.TakesHits);
                if (group.IgnoreParents) return state;
            }
        return state;
    }

    protected internal override void OnEnabled() => TellControls();

    protected internal override void OnDisabled() => TellControls();

    protected internal override void CopyFrom(Component source)
    {
        var from = (CanvasGroup)source;
        (Alpha, Interactable, TakesHits, IgnoreParents) = (from.Alpha, from.Interactable, from.TakesHits, from.IgnoreParents);
    }

    void Tell()
    {
        if (!Object.ActiveInHierarchy) return;
        VersionOfAll++;
        Log.GuardEach(Changed);
    }

    void TellControls()
    {
        Tell();
        if (!Object.ActiveInHierarchy) return;
        using var _ = Borrow.List<Selectable>(out var controls);
        Object.CollectInChildren(controls);
        foreach (var control in controls) control.Refresh();
    }
}
