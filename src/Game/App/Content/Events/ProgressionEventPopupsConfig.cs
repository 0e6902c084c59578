/*
 * Holds up to three popup templates, filled by JourneyBundle.BuildPopups, and reports which of
 * them are present.
 */
namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>Optional templates that override the default popups of a journey.</summary>
public sealed class ProgressionEventPopupsConfig : Asset, IAssetBuildReport
{
    public SceneObject? PopupProgressionEventsSurfacing;
    public SceneObject? PopupProgressionEventsNotLongLeft;
    public SceneObject? PopupProgressionEventsEnd;

    public object AssetInfo() =>
        $"Popups in asset bundle: Surfacing - {PopupProgressionEventsSurfacing is not null}, "
        + $"NotLongLeft - {PopupProgressionEventsNotLongLeft is not null}, "
        + $"End - {PopupProgressionEventsEnd is not null}";

    /// <summary>
    /// One template is enough: the chain yields the first that is not null, so a bundle with only
    /// an end popup is valid.
    /// </summary>
    public bool IsValid() =>
        (PopupProgressionEventsSurfacing ?? PopupProgressionEventsNotLongLeft ?? PopupProgressionEventsEnd) is not null;
}
