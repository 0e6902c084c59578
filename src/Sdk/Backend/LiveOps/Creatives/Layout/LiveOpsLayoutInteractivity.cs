/*
 * Handles an interaction in up to two steps: an app link button first passes its link to the
 * callback, then the element types listed in Interact are reported with the creative's id.
 */
namespace Corvantis.LiveOps;

/// <summary>Opens the links of a campaign's creative, and reports the player's interactions to the service.</summary>
public sealed class LiveOpsLayoutInteractivity(
    CreativeModel model,
    ITriggersFacade triggers,
    ILiveOpsLogger logger,
    Action<string> invokeAppLink) : ILayoutInteractivity
{
    public void Interact(string layoutComponentInternalName, ElementTypeManifest elementTypeManifest)
    {
        if (elementTypeManifest == ElementTypeManifest.AppLinkButton) InvokeLinkOf(layoutComponentInternalName);

        // Other types are ignored. A link button is reported even if its link was not found,
        // because InvokeLinkOf then only logs and returns.
        var isReported = elementTypeManifest
            is ElementTypeManifest.OfferContainer
            or ElementTypeManifest.AppLinkButton
            or ElementTypeManifest.CreativeClose;
        if (isReported) triggers.SendTrigger(new CreativeActionTrigger(model.Id, layoutComponentInternalName));
    }

    void InvokeLinkOf(string button)
    {
        // The last of several buttons with the same name wins. A null layout also leads to the
        // error below.
        var content = model.Layout?
            .OfType<ElementLayout<AppLinkButtonLayoutValue>>()
            .LastOrDefault(element => element.InternalName == button);
        if (content is null)
        {
            logger.LogError(
                $"[QRVLiveOps][AppLink] Error searching app_link into creative for the ap_link button {button}");
            return;
        }
        invokeAppLink(content.Value.AppLink);
    }
}
