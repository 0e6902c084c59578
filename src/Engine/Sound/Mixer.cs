namespace Zorvane.Engine;

/// <summary>The groups that sounds play through, and the volumes that code may set by name.</summary>
public sealed class Mixer : Asset
{
    /// <summary>At this volume and below nothing is heard.</summary>
    const float Silence = -80;

    readonly List<MixerGroup> groups = [];

    /// <summary>Adds a group; its volume can be set when it has a parameter name, and counts for the groups under it too.</summary>
    public MixerGroup Add(string group, string? volumeParameter = null, MixerGroup? under = null)
    {
        var added = new MixerGroup(group, this, volumeParameter, under);
        groups.Add(added);
        return added;
    }

    /// <summary>The groups of this name, in the order added.</summary>
    public IReadOnlyList<MixerGroup> Find(string name) => groups.FindAll(g => g.Name == name);

    /// <summary>Sets a volume by its parameter name; playing sources follow. False when no group has that parameter.</summary>
    public bool Set(string parameter, float decibels)
    {
        var found = groups.Find(g => g.VolumeParameter == parameter);
        if (found is null) return false;
        found.OwnVolume = decibels > Silence ? MathF.Pow(10, decibels / 20) : 0;
        return true;
    }
}
