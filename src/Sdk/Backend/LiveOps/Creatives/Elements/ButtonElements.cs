namespace Corvantis.LiveOps;

/// <summary>A button that opens a link sent by a campaign.</summary>
public sealed class AppLinkButtonPopupComponent : BaseLiveOpsPopupElementComponent<AppLinkButtonLayoutValue>
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.AppLinkButton;

    public void Trigger() => Interact();
}

/// <summary>An element that lets the player close the popup.</summary>
public interface ICreativeClose
{
    event Action? Closed;
}

/// <summary>Closes the popup. If it belongs to a campaign, also reports this to the service.</summary>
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

/// <summary>
/// Closes the popup without reporting it to the service. New creatives should use <see cref="CreativeCloseComponent"/>
/// instead.
/// </summary>
public sealed class LiveOpsCloseCreativeButtonComponent : Component, ICreativeClose
{
    public event Action? Closed;

    public void CloseCreativeUI() => Closed?.Invoke();
}
