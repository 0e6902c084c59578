using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Makes a dragged figure stand out from the board by drawing a shadow and a light rim behind its tiles.
/// </summary>
public sealed class DraggedFigureEffect : Component
{
    const float FadeSeconds = 0.1f;

    public CanvasGroup group = null!;
    /// <summary>The parents of the shadow and rim images. Shadows are drawn below the rims.</summary>
    public SceneObject shadows = null!;
    public SceneObject rims = null!;

    public static SceneObject Build()
    {
        var root = Box("Held").Fill().Hidden().Add(out DraggedFigureEffect effect).Add(out effect.group).With(
            Box("Shadows").Fill().Get(out effect.shadows),
            Box("Rims").Fill().Get(out effect.rims));
        effect.group.Alpha = 0;
        return root;
    }

    public void Show(IReadOnlyList<BaseTile> tiles)
    {
        Place(shadows, Tiles.Shadow, tiles);
        Place(rims, Tiles.Rim, tiles);
        Object.SetActive(true);
        Tweens.Kill(group);
        Tweens.Fade(group, 1, FadeSeconds);
    }

    /// <summary>Fades the effect out.</summary>
    public void Hide()
    {
        if (!Object.ActiveSelf) return;
        Tweens.Kill(group);
        Tweens.Fade(group, 0, FadeSeconds).OnComplete(HideAtOnce);
    }

    /// <summary>Hides the effect without fading.</summary>
    public void HideAtOnce()
    {
        Tweens.Kill(group);
        group.Alpha = 0;
        Object.SetActive(false);
    }

    /// <summary>Places one image behind each tile, reusing the images of previous figures.</summary>
    void Place(SceneObject holder, Sprite picture, IReadOnlyList<BaseTile> tiles)
    {
        while (holder.Children.Count < tiles.Count) holder.With(Art(picture));
        for (var i = 0; i < holder.Children.Count; i++)
        {
            var image = holder.Children[i];
            image.SetActive(i < tiles.Count);
            if (i >= tiles.Count) continue;
            image.Rectangle.SizeDelta = tiles[i].Rectangle.Size;
            image.Rectangle.WorldPosition = tiles[i].Rectangle.WorldPosition;
        }
    }
}
