using System.Diagnostics.CodeAnalysis;

namespace Zorvane.Scripts;

// Methods for building templates. Calls can be chained, so that the code mirrors the structure of the screen.
public static partial class Look
{
    /// <summary>An empty rectangle.</summary>
    public static SceneObject Box(string name = "Box") => new(name);

    /// <summary>An icon or another image in its original size.</summary>
    public static SceneObject Art(Sprite sprite, string name = "Art")
    {
        var image = new SceneObject(name).Add<Image>();
        var isIcon = Icons.Has(sprite);
        image.Sprite = sprite;
        image.PreserveAspect = isIcon;
        image.Color = isIcon ? Ink : Color.White;
        image.TakesHits = false;
        image.SetNativeSize();
        return image.Object;
    }

    /// <summary>Sets the name by which code, clips and the gallery find the object.</summary>
    public static SceneObject Named(this SceneObject o, string name)
    {
        o.Name = name;
        return o;
    }

    /// <summary>
    /// Adds children in drawing order, the lowest first. Popups, buttons and other building blocks put them into their
    /// content area.
    /// </summary>
    public static SceneObject With(this SceneObject o, params ReadOnlySpan<SceneObject> children)
    {
        var inside = ContentOf(o);
        foreach (var child in children) child.SetParent(inside);
        return o;
    }

    /// <summary>Adds a component and assigns it to <paramref name="component"/>.</summary>
    public static SceneObject Add<T>(this SceneObject o, [NotNull] out T? component) where T : Component, new()
    {
        component = o.Add<T>();
        return o;
    }

    /// <summary>
    /// Assigns the first component of this type on the object or its descendants to <paramref name="component"/>.
    /// </summary>
    public static SceneObject Get<T>(this SceneObject o, [NotNull] out T? component) where T : class
    {
        component = Part<T>(o);
        return o;
    }

    /// <summary>Assigns the object itself to <paramref name="self"/>.</summary>
    public static SceneObject Get(this SceneObject o, [NotNull] out SceneObject? self)
    {
        self = o;
        return o;
    }

    /// <summary>Assigns the object's rectangle to <paramref name="rectangle"/>.</summary>
    public static SceneObject Get(this SceneObject o, [NotNull] out Rectangle? rectangle)
    {
        rectangle = o.Rectangle;
        return o;
    }

    /// <summary>Deactivates the object, so that it is hidden at first.</summary>
    public static SceneObject Hidden(this SceneObject o)
    {
        o.SetActive(false);
        return o;
    }

    /// <summary>Calls <paramref name="call"/> with <paramref name="target"/> when the button is clicked.</summary>
    public static SceneObject OnClick<T>(this SceneObject o, T target, Action<T> call) where T : class
    {
        Part<Button>(o).Clicked.Wire(target, call);
        return o;
    }

    /// <summary>
    /// Calls <paramref name="call"/> with <paramref name="target"/> and the new state when the switch changes.
    /// </summary>
    public static SceneObject OnSwitch<T>(this SceneObject o, T target, Action<T, bool> call) where T : class
    {
        Part<Toggle>(o).Changed.Wire(target, call);
        return o;
    }

    /// <summary>
    /// Calls <paramref name="call"/> with <paramref name="target"/> and the new value when the slider changes.
    /// </summary>
    public static SceneObject OnSlide<T>(this SceneObject o, T target, Action<T, float> call) where T : class
    {
        Part<Slider>(o).Changed.Wire(target, call);
        return o;
    }

    static T Part<T>(SceneObject o) where T : class =>
        o.GetInChildren<T>(withInactive: true)
        ?? throw new ArgumentException($"'{o.Name}' contains no {typeof(T).Name}", nameof(o));

    static SceneObject ContentOf(SceneObject o) => o.Get<ContentHolder>()?.Holder ?? o;
}

/// <summary>Specifies which object receives the children that are added to a building block.</summary>
sealed class ContentHolder : Component
{
    public SceneObject? Holder;
}
