namespace Zorvane.Engine;

/// <summary>A set of mixer groups and their volumes.</summary>
public sealed class Mixer : Asset
{
    /// <summary>The volume, in decibels, at or below which a group is muted.</summary>
    const float Silence = -80;

    readonly List<MixerGroup> groups = [];

    /// <summary>
    /// Adds a group. If it is placed under another group, the volume of that group also applies to it.
    /// </summary>
    /// <param name="volumeParameter">
    /// The name under which <see cref="Set"/> finds the group, or null if its volume is fixed.
    /// </param>
    public MixerGroup Add(string name, string? volumeParameter = null, MixerGroup? parent = null)
    {
        var added = new MixerGroup(name, this, volumeParameter, parent);
        groups.Add(added);
        return added;
    }

    /// <summary>Returns the groups with this name, in the order in which they were added.</summary>
    public IReadOnlyList<MixerGroup> Find(string name) => groups.FindAll(g => g.Name == name);

    /// <summary>
    /// Sets the volume of the group with this parameter name, including sounds that are already playing. Returns false
    /// if there is no such group.
    /// </summary>
    public bool Set(string parameter, float decibels)
    {
        var found = groups.Find(g => g.VolumeParameter == parameter);
        if (found is null) return false;
        found.OwnVolume = decibels > Silence ? MathF.Pow(10, decibels / 20) : 0;
        return true;
    }
}
