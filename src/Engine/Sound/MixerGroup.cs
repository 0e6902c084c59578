namespace Zorvane.Engine;

/// <summary>A group of sounds that share a volume.</summary>
public sealed class MixerGroup
{
    readonly MixerGroup? under;

    internal MixerGroup(string name, Mixer mixer, string? volumeParameter, MixerGroup? under) =>
        (Name, Mixer, VolumeParameter, this.under) = (name, mixer, volumeParameter, under);

    public string Name { get; }
    public Mixer Mixer { get; }

    internal string? VolumeParameter { get; }
    internal float OwnVolume { get; set; } = 1;
    internal float Volume => OwnVolume * (under?.Volume ?? 1);
}
