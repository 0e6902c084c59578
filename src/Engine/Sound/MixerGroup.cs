/*
 * Scales sounds by a linear factor that Mixer.Set changes and parent groups multiply.
 */
namespace Zorvane.Engine;

/// <summary>A group of sounds that share a volume.</summary>
public sealed class MixerGroup : Asset
{
    readonly MixerGroup? parent;

    internal MixerGroup(string name, Mixer mixer, string? volumeParameter, MixerGroup? parent)
    {
        Name = name;
        Mixer = mixer;
        VolumeParameter = volumeParameter;
        this.parent = parent;
    }

    public Mixer Mixer { get; }

    internal string? VolumeParameter { get; }
    internal float OwnVolume { get; set; } = 1;
    /// <summary>
    /// Recomputed up the parent chain on every read, so 0.5 under 0.5 gives 0.25.
    /// </summary>
    internal float Volume => OwnVolume * (parent?.Volume ?? 1);
}
