namespace Corvantis.LiveOps;

/// <summary>An element that the service knows of and says nothing about.</summary>
public abstract class NamedElementComponent : BaseLiveOpsPopupElementComponent
{
    public override bool IsFilled => false;

    private protected sealed override void Populate(ElementLayout layout, ILiveOpsProcessDelegate processDelegate) { }
}

/// <summary>Holds other elements together.</summary>
public sealed class LiveOpsContainerPopupComponent : NamedElementComponent
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.Container;

    public override ElementManifest CreateElementManifest() => base.CreateElementManifest() with { Components = [] };
}

/// <summary>A button that belongs to the popup alone.</summary>
public sealed class LiveOpsButtonPopupComponent : NamedElementComponent
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.Button;
}
