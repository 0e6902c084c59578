namespace Corvantis.LiveOps;

/// <summary>The root of a creative's popup. Fills its elements with the content sent by the service.</summary>
public sealed class LiveOpsPopupComponent : Component
{
    public ManifestCreativeType Type;

    /// <summary>Raised when the player presses one of the popup's close buttons.</summary>
    public event Action? Closed;

    /// <summary>Populates all active elements. Elements without content from the service stay unchanged.</summary>
    public void Show(
        CreativeModel creativeModel,
        ILayoutInteractivity layoutInteractivity,
        ILiveOpsProcessDelegate processDelegate,
        ILiveOpsLogger logger)
    {
        foreach (var element in Object.GetAllInChildren<BaseLiveOpsPopupElementComponent>())
        {
            if (creativeModel.GetLayoutElement(element.InternalName) is { } layout)
            {
                element.Populate(layout, layoutInteractivity, processDelegate);
            }
            else if (element.ExpectsContent)
            {
                var description = $"component ({element.InternalName}) in creative ({Name})";
                logger.LogError($"[QRVLiveOps][Popup] Can't find layoutElement for {description}.");
            }
        }

        foreach (var close in Object.GetAllInChildren<ICreativeClose>()) close.Closed += () => Closed?.Invoke();
    }

    /// <summary>Describes the popup's elements.</summary>
    public ElementManifest[] GetLayout() => [.. DescribeDescendants(Object)];

    /// <summary>
    /// Describes all elements below an object. Elements inside a container are listed as the container's components.
    /// </summary>
    static IEnumerable<ElementManifest> DescribeDescendants(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            var descendants = DescribeDescendants(child);
            var manifest = child.Get<BaseLiveOpsPopupElementComponent>()?.CreateElementManifest();
            if (manifest is { Components: not null })
            {
                yield return manifest with { Components = [.. descendants] };
                continue;
            }

            if (manifest is not null) yield return manifest;
            foreach (var element in descendants) yield return element;
        }
    }
}
