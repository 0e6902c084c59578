using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Makes a dragged figure stand out from the board by drawing a shadow and a light rim behind its tiles.
/// </summary>
public sealed class DraggedFigureEffect : Component
{
    const float FadeSeconds = 0.1f;

    public CanvasGroup group = null!;
    /// <summary>The parent of the shadow images, which are drawn below the rims.</summary>
    public SceneObject shadows = null!;
    /// <summary>The parent of the rim images.</summary>
    public SceneObject rims = null!;

    public static SceneObject Build()
    {
        var root = Box("Held").Fill().Hidden().Add(out DraggedFigureEffect effect).Add(out effect.group);
        effect.group.Alpha = 0;

        var shadows = Box("Shadows").Fill().Get(out effect.shadows);
        var rims = Box("Rims").Fill().Get(out effect.rims);
        return root.With(shadows, rims);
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
            var isNeeded = i < tiles.Count;
            image.SetActive(isNeeded);
            if (!isNeeded) continue;

            var tile = tiles[i].Rectangle;
            image.Rectangle.SizeDelta = tile.Size;
            image.Rectangle.WorldPosition = tile.WorldPosition;
        }
    }
}
