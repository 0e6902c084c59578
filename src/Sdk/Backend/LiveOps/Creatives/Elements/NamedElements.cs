namespace Corvantis.LiveOps;

/// <summary>An element that receives no content from the service.</summary>
public abstract class NamedElementComponent : BaseLiveOpsPopupElementComponent
{
    public override bool ExpectsContent => false;

    private protected sealed override void Populate(ElementLayout layout, ILiveOpsProcessDelegate processDelegate) { }
}

/// <summary>Groups other elements.</summary>
public sealed class LiveOpsContainerPopupComponent : NamedElementComponent
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.Container;

    public override ElementManifest CreateElementManifest() => base.CreateElementManifest() with { Components = [] };
}

/// <summary>A button without content from the service.</summary>
public sealed class LiveOpsButtonPopupComponent : NamedElementComponent
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.Button;
}
