namespace Corvantis.LiveOps;

/// <summary>The root of a popup that comes with a creative: fills its elements with what the service sent.</summary>
public sealed class LiveOpsPopupComponent : Component
{
    public ManifestCreativeType Type;

    /// <summary>The player has closed the popup.</summary>
    public event Action? Closed;

    /// <summary>Fills the elements that are on. One that the service says nothing about stays as it is.</summary>
    public void Show(
        CreativeModel creativeModel, ILayoutInteractivity layoutInteractivity, ILiveOpsProcessDelegate processDelegate,
        ILiveOpsLogger logger)
    {
        foreach (var element in Object.GetAllInChildren<BaseLiveOpsPopupElementComponent>())
            if (creativeModel.GetLayoutElement(element.InternalName) is { } layout)
                element.Populate(layout, layoutInteractivity, processDelegate);
            else
                logger.LogError(
                    $"[QRVLiveOps][Popup] Can't find layoutElement for component ({element.InternalName}) in creative ({Name}).");
        foreach (var close in Object.GetAllInChildren<CreativeCloseComponent>()) close.Closed += () => Closed?.Invoke();
    }

    /// <summary>What the service has to know of the popup to fill it.</summary>
    public ElementManifest[] GetLayout() =>
        [.. from element in Object.GetAllInChildren<BaseLiveOpsPopupElementComponent>(inactive: true)
            select element.CreateElementManifest()];
}
