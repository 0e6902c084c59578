namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>Templates with which a journey replaces the default popups about it. Each is optional.</summary>
public sealed class ProgressionEventPopupsConfig : Asset, IAssetBuildReport
{
    public SceneObject? PopupProgressionEventsSurfacing, PopupProgressionEventsNotLongLeft, PopupProgressionEventsEnd;

    public object AssetInfo() => $"Popups in asset bundle: Surfacing - {PopupProgressionEventsSurfacing is not null}, "
        + $"NotLongLeft - {PopupProgressionEventsNotLongLeft is not null}, End - {PopupProgressionEventsEnd is not null}";

    public bool IsValid() =>
        (PopupProgressionEventsSurfacing ?? PopupProgressionEventsNotLongLeft ?? PopupProgressionEventsEnd) is not null;
}
