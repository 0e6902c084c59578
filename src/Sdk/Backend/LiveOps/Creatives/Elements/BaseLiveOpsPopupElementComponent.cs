namespace Corvantis.LiveOps;

/// <summary>An element of a popup that the service fills. Its name is the one of its object.</summary>
public abstract class BaseLiveOpsPopupElementComponent : Component
{
    /// <summary>Tells those who write campaigns what the element is for.</summary>
    public string Description = "";

    ILayoutInteractivity? layoutInteractivity;

    public string InternalName => Object.Name;
    public abstract ElementTypeManifest ElementTypeManifest { get; }
    /// <summary>The service has something to say about the element.</summary>
    public virtual bool IsFilled => true;

    public void Populate(ElementLayout layout, ILayoutInteractivity layoutInteractivity, ILiveOpsProcessDelegate processDelegate)
    {
        this.layoutInteractivity = layoutInteractivity;
        Populate(layout, processDelegate);
    }

    public virtual ElementManifest CreateElementManifest() => new(InternalName, Description, ElementTypeManifest);

    private protected abstract void Populate(ElementLayout layout, ILiveOpsProcessDelegate processDelegate);

    /// <summary>The player has used the element.</summary>
    protected void Interact() => layoutInteractivity!.Interact(InternalName, ElementTypeManifest);
}

/// <summary>An element that shows values of one kind.</summary>
public abstract class BaseLiveOpsPopupElementComponent<TLayout> : BaseLiveOpsPopupElementComponent where TLayout : class, new()
{
    private protected sealed override void Populate(ElementLayout layout, ILiveOpsProcessDelegate processDelegate) =>
        PopulateInternal(
            layout is ElementLayout<TLayout> { Value: var value } ? value
                : throw new InvalidDataException($"The element '{InternalName}' is a {ElementTypeManifest} and was sent a '{layout.Type}'"),
            processDelegate);

    protected virtual void PopulateInternal(TLayout value, ILiveOpsProcessDelegate processDelegate) { }
}
