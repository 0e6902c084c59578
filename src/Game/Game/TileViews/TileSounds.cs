/*
 * Builds one sound group each for merging, flying and opening tiles, and hands them out as a
 * lookup by behaviour. The first read of Groups builds the lookup through CreateGroups and Group.
 * Later reads share that instance until a statics reset drops it.
 */
using static Zorvane.Scripts.Managers.TileSoundGroupConfig;

namespace Zorvane.Scripts.Game;

/// <summary>The sounds of special tiles, grouped by event. Plain tiles have none of their own.</summary>
static class TileSounds
{
    static Dictionary<TileSoundGroupBehaviour, TileSoundGroupConfig>? groups;

    /// <summary>
    /// Dropping the cache is enough, because the next read of Groups builds new configs.
    /// </summary>
    static TileSounds() => Statics.OnReset(static () => groups = null);

    public static IReadOnlyDictionary<TileSoundGroupBehaviour, TileSoundGroupConfig> Groups =>
        groups ??= CreateGroups();

    static Dictionary<TileSoundGroupBehaviour, TileSoundGroupConfig> CreateGroups()
    {
        var merge = Group(
            TileSoundGroupBehaviour.Merge,
            (TileType.AppleBush, Sounds.Rustle),
            (TileType.LetterBox, Sounds.Flap),
            (TileType.Bubble, Sounds.Pop),
            (TileType.Blocker, Sounds.Knock),
            (TileType.Ice, Sounds.Crack),
            (TileType.Big, Sounds.Unfold),
            (TileType.ToyBlock, Sounds.Clack));
        var fly = Group(
            TileSoundGroupBehaviour.Fly,
            (TileType.Gem, Sounds.Pop));
        var open = Group(
            TileSoundGroupBehaviour.Open,
            (TileType.AppleBush, Sounds.Rustle),
            (TileType.LetterBox, Sounds.Flap),
            (TileType.Bubble, Sounds.Pop),
            (TileType.Blocker, Sounds.Clack),
            (TileType.Ice, Sounds.Pop),
            (TileType.Big, Sounds.Unfold),
            (TileType.ToyBlock, Sounds.Clack));
        // ToDictionary throws on a repeated key, so each group needs a behaviour of its own.
        return new[] { merge, fly, open }.ToDictionary(static group => group.TileSoundBehaviour);
    }

    static TileSoundGroupConfig Group(
        TileSoundGroupBehaviour moment, params (TileType Type, SoundEffect Sound)[] sounds)
    {
        // The behaviour's name becomes part of the group's name, so Merge gives "TilesMerge".
        var group = new TileSoundGroupConfig { Name = $"Tiles{moment}", TileSoundBehaviour = moment };
        foreach (var (type, sound) in sounds)
        {
            group.tileSounds.Add(new() { TileType = type, TileSoundEffect = sound, AudioOverlapThreshold = 0.3f });
        }
        // The group already holds its name, behaviour and sounds when it loads.
        group.LoadConfig();
        return group;
    }
}
