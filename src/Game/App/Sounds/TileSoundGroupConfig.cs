namespace Zorvane.Scripts.Managers;

/// <summary>The sounds of one moment of the tiles, one for each kind that has its own.</summary>
public sealed class TileSoundGroupConfig : Asset
{
    public enum TileSoundGroupBehaviour { None = 0, Merge = 1, Fly = 2, Open = 3 }

    /// <summary>A kind's sound. Tiles of one kind that follow each other within the threshold sound as one.</summary>
    public sealed class TileSound
    {
        public SoundEffect? TileSoundEffect;
        public TileType TileType;
        public float Delay, AudioOverlapThreshold = 1;
        public float LastAccessed;
    }

    readonly Dictionary<TileType, TileSound> tileSoundGroup = [];

    public TileSoundGroupBehaviour TileSoundBehaviour;
    public List<TileSound> tileSounds = [];

    /// <summary>The first sound of a kind counts.</summary>
    public void LoadConfig()
    {
        tileSoundGroup.Clear();
        foreach (var sound in tileSounds)
        {
            sound.LastAccessed = Time.Now;
            if (sound.TileSoundEffect is not null) tileSoundGroup.TryAdd(sound.TileType, sound);
        }
        if (TileSoundBehaviour is TileSoundGroupBehaviour.None)
            ZorvaneLogger.LogError(
                $"Remember to set {Name}'s Tile Sound Behaviour! Currently {TileSoundBehaviour}", ZorvaneLogger.Context.Config);
    }

    public void PlaySound(TileType tileType)
    {
        if (!tileSoundGroup.TryGetValue(tileType, out var sound) || Time.Now - sound.LastAccessed <= sound.AudioOverlapThreshold) return;
        sound.LastAccessed = Time.Now;
        Tweens.After(this, sound.Delay, () => ZorvaneSoundManager.Instance?.PlayCustomClearSound(sound.TileSoundEffect!, default))
            .Unscaled();
    }
}
