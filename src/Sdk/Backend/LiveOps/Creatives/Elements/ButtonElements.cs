namespace Corvantis.LiveOps;

/// <summary>Leads the player where the service says.</summary>
public sealed class AppLinkButtonPopupComponent : BaseLiveOpsPopupElementComponent<AppLinkButtonLayoutValue>
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.AppLinkButton;

    public void Trigger() => Interact();
}

/// <summary>Ends the popup.</summary>
public sealed class CreativeCloseComponent : BaseLiveOpsPopupElementComponent<CreativeCloseLayoutValue>
{
    public event Action? Closed;

    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.CreativeClose;

    public void OnClose()
    {
        Interact();
        Closed?.Invoke();
    }
}
