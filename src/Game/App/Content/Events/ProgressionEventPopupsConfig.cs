namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>Templates by which a journey replaces the popups that tell of it. Any may be missing.</summary>
public sealed class ProgressionEventPopupsConfig : Asset
{
    public SceneObject? PopupProgressionEventsSurfacing, PopupProgressionEventsNotLongLeft, PopupProgressionEventsEnd;
}
