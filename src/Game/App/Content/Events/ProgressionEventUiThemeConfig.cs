namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>How a journey looks in the lobby.</summary>
public sealed class ProgressionEventUiThemeConfig : Asset
{
    public SceneObject? WidgetTheme;
}
