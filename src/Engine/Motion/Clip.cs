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
public sealed class Clip(string name, float length, bool loop = false) : Asset
{
    static readonly Channel<Rectangle, float> x = RectangleChannel(
        static r => r.AnchoredPosition.X,
        static (r, value) => r.AnchoredPosition = r.AnchoredPosition with { X = value });

    static readonly Channel<Rectangle, float> y = RectangleChannel(
        static r => r.AnchoredPosition.Y,
        static (r, value) => r.AnchoredPosition = r.AnchoredPosition with { Y = value });

    static readonly Channel<Rectangle, float> turn = RectangleChannel(
        static r => r.RotationZ,
        static (r, value) => r.RotationZ = value);

    static readonly Channel<Rectangle, float> scale = RectangleChannel(
        static r => r.LocalScale.X,
        static (r, value) => r.LocalScale = r.LocalScale with { X = value, Y = value });

    static readonly Channel<Rectangle, float> height = RectangleChannel(
        static r => r.Size.Y,
        static (r, value) => r.SetSize(Axis.Vertical, value));

    static readonly Channel<Component, float> alpha = new(
        static o => o.Get<CanvasGroup>() ?? (Component?)o.Get<Graphic>(),
        static component => component is CanvasGroup group ? group.Alpha : ((Graphic)component).Color.A,
        static (component, value) =>
        {
            if (component is CanvasGroup group) group.Alpha = value;
            else if (component is Graphic graphic) graphic.Color = graphic.Color with { A = value };
        },
        float.Lerp);

    static readonly Channel<SceneObject, bool> active = new(
        static o => o,
        static o => o.ActiveSelf,
        static (o, value) => o.SetActive(value),
        Step);

    static readonly Channel<Image, Sprite?> sprite = new(
        static o => o.Get<Image>(),
        static image => image.Sprite,
        static (image, value) => image.Sprite = value,
        Step);

    readonly List<Track> tracks = [];
    readonly List<ClipCall> calls = [];

    public override string Name { get; set; } = name;
    /// <summary>The length in seconds.</summary>
    public float Length => length;
    public bool Loop => loop && length > 0;
    internal IReadOnlyList<Track> Tracks => tracks;
    /// <summary>The calls, sorted by time.</summary>
    internal IReadOnlyList<ClipCall> Calls => calls;

    /// <summary>Animates a numeric value of any component.</summary>
    public Clip Float<T>(string path, Func<T, float> get, Action<T, float> set, params ClipKey[] keys)
        where T : Component
    {
        var channel = new Channel<T, float>(static o => o.Get<T>(), get, set, float.Lerp);
        return Add(path, channel, keys);
    }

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
        var index = calls.Count;
        while (index > 0 && calls[index - 1].At > at) index--;
        calls.Insert(index, new ClipCall<T>(at, call));
        return this;
    }

    Clip Add<T>(string path, Channel<T, float> channel, ClipKey[] keys) where T : class =>
        Add(path, channel, keys.Select(static key => new Key<float>(key.At, key.Value, key.Ease)));

    Clip Add<T, V>(string path, Channel<T, V> channel, (float At, V Value)[] keys) where T : class =>
        Add(path, channel, keys.Select(static key => new Key<V>(key.At, key.Value)));

    Clip Add<T, V>(string path, Channel<T, V> channel, IEnumerable<Key<V>> keys) where T : class
    {
        tracks.Add(new Track<T, V>(path, channel, keys));
        return this;
    }

    static Channel<Rectangle, float> RectangleChannel(Func<Rectangle, float> get, Action<Rectangle, float> set) =>
        new(static o => o.Rectangle, get, set, float.Lerp);

    /// <summary>Switches to the next value at its key, without values in between.</summary>
    static V Step<V>(V previous, V next, float progress) => progress < 1 ? previous : next;
}
