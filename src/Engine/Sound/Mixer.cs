namespace Zorvane.Engine;

/// <summary>Groups of sounds whose volumes can be set by name.</summary>
public sealed class Mixer : Asset
{
    /// <summary>The volume in decibels at which nothing is audible any more.</summary>
    const float Silence = -80;

    readonly List<MixerGroup> groups = [];

    /// <summary>Adds a group. With a parameter name its volume can be set, which also affects the groups under it.</summary>
    public MixerGroup Add(string group, string? volumeParameter = null, MixerGroup? under = null)
    {
        var added = new MixerGroup(group, this, volumeParameter, under);
        groups.Add(added);
        return added;
    }

    /// <summary>Returns the groups with this name, in the order in which they were added.</summary>
    public IReadOnlyList<MixerGroup> Find(string name) => groups.FindAll(g => g.Name == name);

    /// <summary>
    /// Sets a volume by its parameter name, also for sounds that are playing. Returns false if no group has that parameter.
    /// </summary>
    public bool Set(string parameter, float decibels)
    {
        var found = groups.Find(g => g.VolumeParameter == parameter);
        if (found is null) return false;
        found.OwnVolume = decibels > Silence ? MathF.Pow(10, decibels / 20) : 0;
        return true;
    }
}
