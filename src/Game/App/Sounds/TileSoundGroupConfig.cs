namespace Zorvane.Scripts.Managers;

/// <summary>The sounds of tiles for one behaviour, such as merging or flying.</summary>
public sealed class TileSoundGroupConfig : Asset
{
    public enum TileSoundGroupBehaviour { None = 0, Merge = 1, Fly = 2, Open = 3 }

    /// <summary>
    /// The sound of a tile type. Once played, it is not repeated for <see cref="AudioOverlapThreshold"/> seconds.
    /// </summary>
    public sealed class TileSound
    {
        public SoundEffect? TileSoundEffect;
        public TileType TileType;
        public float Delay;
        public float AudioOverlapThreshold = 1;
        public float LastAccessed;
    }

    readonly Dictionary<TileType, TileSound> tileSoundGroup = [];

    public TileSoundGroupBehaviour TileSoundBehaviour;
    public List<TileSound> tileSounds = [];

    /// <summary>
    /// Indexes the sounds by tile type, and treats them as just played. If a type has several, the first one is used.
    /// </summary>
    public void LoadConfig()
    {
        tileSoundGroup.Clear();
        foreach (var sound in tileSounds)
        {
            sound.LastAccessed = Time.Now;
            if (sound.TileSoundEffect is not null) tileSoundGroup.TryAdd(sound.TileType, sound);
        }

        if (TileSoundBehaviour == TileSoundGroupBehaviour.None)
        {
            ZorvaneLogger.LogError(
                $"Remember to set {Name}'s Tile Sound Behaviour! Currently {TileSoundBehaviour}",
                ZorvaneLogger.Context.Config);
        }
    }

    public void PlaySound(TileType tileType)
    {
        if (!tileSoundGroup.TryGetValue(tileType, out var sound)) return;
        if (Time.Now - sound.LastAccessed <= sound.AudioOverlapThreshold) return;

        sound.LastAccessed = Time.Now;
        Tweens.After(this, sound.Delay, Play).Unscaled();

        void Play() => ZorvaneSoundManager.Instance?.PlayCustomClearSound(sound.TileSoundEffect!, default);
    }
}
