namespace Zorvane.Engine;

/// <summary>A group of sounds that share a volume.</summary>
public sealed class MixerGroup
{
    readonly MixerGroup? parent;

    internal MixerGroup(string name, Mixer mixer, string? volumeParameter, MixerGroup? parent)
    {
        Name = name;
        Mixer = mixer;
        VolumeParameter = volumeParameter;
        this.parent = parent;
    }

    public string Name { get; }
    public Mixer Mixer { get; }

    internal string? VolumeParameter { get; }
    internal float OwnVolume { get; set; } = 1;
    internal float Volume => OwnVolume * (parent?.Volume ?? 1);
}
