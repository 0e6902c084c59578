namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The colour of a gem on each layer.</summary>
public sealed class GemColourConfig : Asset
{
    public readonly record struct ColourConfig(Color colour, Material? material = null)
    {
        public ColourConfig() : this(Color.White) { }
    }

    public ColourConfig baseLayer = new(), shadowLayer = new(), highlightLayer = new(), specularLayer = new();
}
