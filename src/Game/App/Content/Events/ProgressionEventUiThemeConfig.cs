namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The theme of a journey's lobby widget.</summary>
public sealed class ProgressionEventUiThemeConfig : Asset, IAssetBuildReport
{
    public SceneObject? WidgetTheme;

    public object AssetInfo() => $"ProgressionEventUiThemeConfig, widget theme: {IsValid()}";
    public bool IsValid() => WidgetTheme is not null;
}
