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
            else if (element.IsFilled)
                logger.LogError(
                    $"[QRVLiveOps][Popup] Can't find layoutElement for component ({element.InternalName}) in creative ({Name}).");
        foreach (var close in Object.GetAllInChildren<ICreativeClose>()) close.Closed += () => Closed?.Invoke();
    }

    /// <summary>What the service has to know of the popup to fill it.</summary>
    public ElementManifest[] GetLayout() => [.. DescribeBelow(Object)];

    /// <summary>What lies in a container is listed with it.</summary>
    static IEnumerable<ElementManifest> DescribeBelow(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            var below = DescribeBelow(child);
            if (child.Get<BaseLiveOpsPopupElementComponent>()?.CreateElementManifest() is { } manifest)
            {
                if (manifest.Components is not null) (manifest, below) = (manifest with { Components = [.. below] }, []);
                yield return manifest;
            }
            foreach (var element in below) yield return element;
        }
    }
}
