namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>How a journey looks in the lobby.</summary>
public sealed class ProgressionEventUiThemeConfig : Asset, IAssetBuildReport
{
    public SceneObject? WidgetTheme;

    public object AssetInfo() => $"ProgressionEventUiThemeConfig, widget theme: {IsValid()}";
    public bool IsValid() => WidgetTheme is not null;
}
