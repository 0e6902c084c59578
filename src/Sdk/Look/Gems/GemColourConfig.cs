namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The colours of a gem's layers.</summary>
public sealed class GemColourConfig : Asset
{
    public readonly record struct ColourConfig(Color colour, Material? material = null)
    {
        public ColourConfig() : this(Color.White) { }
    }

    public ColourConfig baseLayer = new(), shadowLayer = new(), highlightLayer = new(), specularLayer = new();
}
