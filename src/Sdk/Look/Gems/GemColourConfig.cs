/*
 * Holds a tint and an optional material for each coloured layer, which Gem.InitGemColour copies to
 * the images.
 */
namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The colours of a gem's layers.</summary>
public sealed class GemColourConfig : Asset
{
    public readonly record struct ColourConfig(Color colour, Material? material = null)
    {
        /// <summary>
        /// Without this constructor, new() would give a zeroed colour instead of white.
        /// </summary>
        public ColourConfig() : this(Color.White) { }
    }

    public ColourConfig baseLayer = new();
    public ColourConfig shadowLayer = new();
    public ColourConfig highlightLayer = new();
    public ColourConfig specularLayer = new();
}
