namespace Zorvane.Engine;

/// <summary>
/// A keyframe of a clip, with its time in seconds. The ease applies to the change from the previous key.
/// </summary>
public readonly record struct ClipKey(float At, float Value, Ease Ease = Ease.OutQuad);

/// <summary>
/// Animates values of an object and its descendants, and makes calls at certain times. A path identifies a descendant
/// of the animated object, such as "Panel/Icon"; an empty path is the object itself. Paths that do not exist are
/// skipped, so that many objects can share a clip. Without a key at 0, the animation starts from the current value.
/// </summary>
public sealed class Clip(string name, float length, bool loop = false)
{
    static readonly Channel<Rectangle, float> x = Number(static r => r.AnchoredPosition.X, static (r, v) => r.AnchoredPosition = r.AnchoredPosition with { X = v });
    static readonly Channel<Rectangle, float> y = Number(static r => r.AnchoredPosition.Y, static (r, v) => r.AnchoredPosition = r.AnchoredPosition with { Y = v });
    static readonly Channel<Rectangle, float> turn = Number(static r => r.RotationZ, static (r, v) => r.RotationZ = v);
    static readonly Channel<Rectangle, float> scale = Number(static r => r.LocalScale.X, static (r, v) => r.LocalScale = r.LocalScale with { X = v, Y = v });
    static readonly Channel<Rectangle, float> height = Number(static r => r.Size.Y, static (r, v) => r.SetSize(Axis.Vertical, v));
    static readonly Channel<Component, float> alpha = new(
        static o => o.Get<CanvasGroup>() ?? (Component?)o.Get<Graphic>(),
        static c => c is CanvasGroup group ? group.Alpha : ((Graphic)c).Color.A,
        static (c, v) =>
        {
            if (c is CanvasGroup group) group.Alpha = v;
            else if (c is Graphic graphic) graphic.Color = graphic.Color with { A = v };
        }, float.Lerp);
    static readonly Channel<SceneObject, bool> active = new(static o => o, static o => o.ActiveSelf, static (o, v) => o.SetActive(v), Step);
    static readonly Channel<Image, Sprite?> sprite = new(
        static o => o.Get<Image>(), static i => i.Sprite, static (i, v) => i.Sprite = v, Step);

    readonly List<Track> tracks = [];
    readonly List<ClipCall> calls = [];

    public string Name => name;
    /// <summary>The length in seconds.</summary>
    public float Length => length;
    public bool Loop => loop && length > 0;
    internal IReadOnlyList<Track> Tracks => tracks;
    /// <summary>The calls, sorted by time.</summary>
    internal IReadOnlyList<ClipCall> Calls => calls;

    /// <summary>Animates a numeric value of any component.</summary>
    public Clip Float<T>(string path, Func<T, float> get, Action<T, float> set, params ClipKey[] keys) where T : Component =>
        Add(path, new Channel<T, float>(static o => o.Get<T>(), get, set, float.Lerp), keys);

    /// <summary>Animates the horizontal anchored position.</summary>
    public Clip X(string path, params ClipKey[] keys) => Add(path, x, keys);
    /// <summary>Animates the vertical anchored position.</summary>
    public Clip Y(string path, params ClipKey[] keys) => Add(path, y, keys);
    /// <summary>Animates the rotation in degrees, counter-clockwise.</summary>
    public Clip Turn(string path, params ClipKey[] keys) => Add(path, turn, keys);
    public Clip Scale(string path, params ClipKey[] keys) => Add(path, scale, keys);
    public Clip Height(string path, params ClipKey[] keys) => Add(path, height, keys);
    /// <summary>Animates the alpha of the canvas group, or of the graphic if there is no canvas group.</summary>
    public Clip Alpha(string path, params ClipKey[] keys) => Add(path, alpha, keys);
    public Clip Active(string path, params (float At, bool On)[] keys) => Add(path, active, keys);
    public Clip Show(string path, params (float At, Sprite? Value)[] keys) => Add(path, sprite, keys);

    /// <summary>
    /// Makes a call on a component of the animated object, or of its nearest ancestor that has one, whenever playback
    /// reaches this time.
    /// </summary>
    public Clip Call<T>(float at, Action<T> call) where T : Component
    {
        var place = calls.Count;
        while (place > 0 && calls[place - 1].At > at) place--;
        calls.Insert(place, new ClipCall<T>(at, call));
        return this;
    }

    Clip Add<T>(string path, Channel<T, float> channel, ClipKey[] keys) where T : class =>
        Add(path, channel, keys.Select(static k => new Key<float>(k.At, k.Value, k.Ease)));

    Clip Add<T, V>(string path, Channel<T, V> channel, (float At, V Value)[] keys) where T : class =>
        Add(path, channel, keys.Select(static k => new Key<V>(k.At, k.Value)));

    Clip Add<T, V>(string path, Channel<T, V> channel, IEnumerable<Key<V>> keys) where T : class
    {
        tracks.Add(new Track<T, V>(path, channel, keys));
        return this;
    }

    static Channel<Rectangle, float> Number(Func<Rectangle, float> get, Action<Rectangle, float> set) =>
        new(static o => o.Rectangle, get, set, float.Lerp);

    static V Step<V>(V a, V b, float t) => t < 1 ? a : b;
}
