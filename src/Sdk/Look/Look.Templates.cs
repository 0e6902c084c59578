using System.Diagnostics.CodeAnalysis;

namespace Zorvane.Scripts;

// How a template is put together. Every function gives back its object, so that a template is one expression that reads like its picture.
public static partial class Look
{
    /// <summary>An empty rectangle.</summary>
    public static SceneObject Box(string name = "Box") => new(name);

    /// <summary>Shows an icon or another drawing in its own size.</summary>
    public static SceneObject Art(Sprite sprite, string name = "Art")
    {
        var image = new SceneObject(name).Add<Image>();
        var isIcon = Icons.Has(sprite);
        (image.Sprite, image.PreserveAspect, image.Color, image.TakesHits) = (sprite, isIcon, isIcon ? Ink : Color.White, false);
        image.SetNativeSize();
        return image.Object;
    }

    /// <summary>The name by which code, clips and the gallery find the object.</summary>
    public static SceneObject Named(this SceneObject o, string name)
    {
        o.Name = name;
        return o;
    }

    /// <summary>Puts children into the object, the lowest first. Popups, buttons and the like take them where they belong.</summary>
    public static SceneObject With(this SceneObject o, params ReadOnlySpan<SceneObject> children)
    {
        var inside = InsideOf(o);
        foreach (var child in children) child.SetParent(inside);
        return o;
    }

    /// <summary>Adds a component and hands it out.</summary>
    public static SceneObject Add<T>(this SceneObject o, [NotNull] out T? component) where T : Component, new()
    {
        component = o.Add<T>();
        return o;
    }

    /// <summary>Hands out the first component of this type on the object or below it, mostly into a field of the screen.</summary>
    public static SceneObject Get<T>(this SceneObject o, [NotNull] out T? component) where T : class
    {
        component = Part<T>(o);
        return o;
    }

    /// <summary>Hands out the object itself.</summary>
    public static SceneObject Get(this SceneObject o, [NotNull] out SceneObject? self) => self = o;

    /// <summary>Hands out the object's rectangle.</summary>
    public static SceneObject Get(this SceneObject o, [NotNull] out Rectangle? rectangle)
    {
        rectangle = o.Rectangle;
        return o;
    }

    /// <summary>Switched off until code shows it.</summary>
    public static SceneObject Hidden(this SceneObject o)
    {
        o.SetActive(false);
        return o;
    }

    /// <summary>A click on the button calls the target.</summary>
    public static SceneObject OnClick<T>(this SceneObject o, T target, Action<T> call) where T : class
    {
        Part<Button>(o).Clicked.Wire(target, call);
        return o;
    }

    /// <summary>Every turn of the switch calls the target.</summary>
    public static SceneObject OnSwitch<T>(this SceneObject o, T target, Action<T, bool> call) where T : class
    {
        Part<Toggle>(o).Changed.Wire(target, call);
        return o;
    }

    /// <summary>Every change of the slider calls the target.</summary>
    public static SceneObject OnSlide<T>(this SceneObject o, T target, Action<T, float> call) where T : class
    {
        Part<Slider>(o).Changed.Wire(target, call);
        return o;
    }

    static T Part<T>(SceneObject o) where T : class =>
        o.GetInChildren<T>(inactive: true) ?? throw new ArgumentException($"'{o.Name}' holds no {typeof(T).Name}", nameof(o));

    static SceneObject InsideOf(SceneObject o) => o.Get<Inside>()?.Holder ?? o;
}

/// <summary>Says where the children of a building block belong.</summary>
sealed class Inside : Component
{
    public SceneObject? Holder;
}
