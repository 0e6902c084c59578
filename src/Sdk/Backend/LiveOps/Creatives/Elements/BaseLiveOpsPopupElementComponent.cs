namespace Corvantis.LiveOps;

/// <summary>
/// Base class for popup elements that the service knows. An element is identified by the name of its object.
/// </summary>
public abstract class BaseLiveOpsPopupElementComponent : Component
{
    /// <summary>Explains the element's purpose to campaign authors.</summary>
    public string Description = "";

    ILayoutInteractivity? layoutInteractivity;

    public string InternalName => Object.Name;
    public abstract ElementTypeManifest ElementTypeManifest { get; }
    /// <summary>Whether the service is expected to provide content for the element.</summary>
    public virtual bool ExpectsContent => true;

    public void Populate(
        ElementLayout layout,
        ILayoutInteractivity layoutInteractivity,
        ILiveOpsProcessDelegate processDelegate)
    {
        this.layoutInteractivity = layoutInteractivity;
        Populate(layout, processDelegate);
    }

    public virtual ElementManifest CreateElementManifest() => new(InternalName, Description, ElementTypeManifest);

    private protected abstract void Populate(ElementLayout layout, ILiveOpsProcessDelegate processDelegate);

    /// <summary>
    /// Reports that the player has used the element. Ignored if the service has sent no content for the element.
    /// </summary>
    protected void Interact() => layoutInteractivity?.Interact(InternalName, ElementTypeManifest);
}

/// <summary>An element whose content is a <typeparamref name="TLayout"/>.</summary>
public abstract class BaseLiveOpsPopupElementComponent<TLayout> : BaseLiveOpsPopupElementComponent
    where TLayout : class, new()
{
    private protected sealed override void Populate(ElementLayout layout, ILiveOpsProcessDelegate processDelegate)
    {
        if (layout is not ElementLayout<TLayout> content)
        {
            throw new InvalidDataException(
                $"Element '{InternalName}' expects a {ElementTypeManifest} but got a '{layout.Type}'");
        }
        PopulateInternal(content.Value, processDelegate);
    }

    protected virtual void PopulateInternal(TLayout value, ILiveOpsProcessDelegate processDelegate) { }
}
