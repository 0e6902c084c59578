namespace Zorvane.Engine;

/// <summary>Shows the sprite that a translation names in the image on the same object.</summary>
public sealed class SpriteTarget : ILocalizedTarget
{
    public void Apply(SceneObject on, string translation)
    {
        if (on.Get<Image>() is { } image && Resources.Load<Sprite>(translation) is { } sprite) image.Sprite = sprite;
    }
}
