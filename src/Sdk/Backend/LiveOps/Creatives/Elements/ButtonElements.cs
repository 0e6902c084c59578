namespace Corvantis.LiveOps;

/// <summary>Leads the player where the service says.</summary>
public sealed class AppLinkButtonPopupComponent : BaseLiveOpsPopupElementComponent<AppLinkButtonLayoutValue>
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.AppLinkButton;

    public void Trigger() => Interact();
}

/// <summary>Lets the player end the popup.</summary>
public interface ICreativeClose
{
    event Action? Closed;
}

/// <summary>Ends the popup, and lets the service know.</summary>
public sealed class CreativeCloseComponent : BaseLiveOpsPopupElementComponent<CreativeCloseLayoutValue>, ICreativeClose
{
    public event Action? Closed;

    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.CreativeClose;

    public void OnClose()
    {
        Interact();
        Closed?.Invoke();
    }
}

/// <summary>Ends the popup as the first creatives did: nobody hears of it.</summary>
public sealed class LiveOpsCloseCreativeButtonComponent : Component, ICreativeClose
{
    public event Action? Closed;

    public void CloseCreativeUI() => Closed?.Invoke();
}
