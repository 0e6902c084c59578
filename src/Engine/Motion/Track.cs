namespace Zorvane.Engine;

/// <summary>An animated value of a clip. The path identifies the object that the value belongs to.</summary>
abstract class Track(string path)
{
    readonly string[] names = path.Split('/', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Binds the track to its target on an object or its descendants. Returns null if there is nothing to animate.
    /// Reuses a previous binding to the same target.
    /// </summary>
    public abstract BoundTrack? Bind(SceneObject root, BoundTrack? before);

    protected SceneObject? Find(SceneObject root)
    {
        var found = root;
        foreach (var name in names)
        {
            var child = FindChild(found, name);
            if (child is null) return null;
            found = child;
        }
        return found;
    }

    static SceneObject? FindChild(SceneObject parent, string name)
    {
        foreach (var child in parent.ChildSpan)
        {
            if (child.Name == name && !child.IsDestroyed) return child;
        }
        return null;
    }
}

/// <summary>A track that is bound to the target whose value it writes.</summary>
abstract class BoundTrack
{
    /// <summary>Uses the current value as the starting point for the change to the first key.</summary>
    public abstract void Start();
    public abstract void Write(double time);
    /// <summary>Restores the value that the target had when the track was bound.</summary>
    public abstract void Restore();
}

/// <summary>Defines how an animated value is found, read, written and interpolated.</summary>
sealed record Channel<T, V>(
    Func<SceneObject, T?> Find,
    Func<T, V> Get,
    Action<T, V> Set,
    Func<V, V, float, V> Mix) where T : class;

/// <summary>A keyframe, with its time in seconds. The ease applies to the change from the previous key.</summary>
readonly record struct Key<V>(float At, V Value, Ease Ease = Ease.OutQuad);

sealed class Track<T, V>(string path, Channel<T, V> channel, IEnumerable<Key<V>> keys) : Track(path) where T : class
{
    readonly Channel<T, V> channel = channel;
    readonly Key<V>[] keys = [.. keys.OrderBy(static key => key.At)];

    public override BoundTrack? Bind(SceneObject root, BoundTrack? before)
    {
        if (keys.Length == 0) return null;
        if (Find(root) is not { } animated) return null;
        if (channel.Find(animated) is not { } target) return null;
        if (before is Bound bound && bound.Target == target)
        {
            bound.Save();
            return bound;
        }
        return new Bound(this, target);
    }

    /// <summary>
    /// Returns the value at a time. Before the first key, it changes from <paramref name="start"/> to that key's value.
    /// </summary>
    V At(double time, V start)
    {
        var previous = new Key<V>(At: 0, start);
        foreach (ref readonly var next in keys.AsSpan())
        {
            if (time < next.At)
            {
                var progress = (float)((time - previous.At) / (next.At - previous.At));
                return channel.Mix(previous.Value, next.Value, next.Ease.At(progress));
            }
            previous = next;
        }
        return previous.Value;
    }

    sealed class Bound(Track<T, V> track, T target) : BoundTrack
    {
        V start = track.channel.Get(target);
        V saved = track.channel.Get(target);

        public T Target => target;

        public void Save()
        {
            saved = track.channel.Get(target);
            start = saved;
        }

        public override void Start() => start = track.channel.Get(target);
        public override void Write(double time) => track.channel.Set(target, track.At(time, start));
        public override void Restore() => track.channel.Set(target, saved);
    }
}
