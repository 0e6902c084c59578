using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Tells a figure in the hand from the board below it: a shadow and a rim of paper around every tile, all of them below all faces.
/// </summary>
public sealed class HeldFigureLook : Component
{
    const float FadeSeconds = 0.1f;

    public CanvasGroup group = null!;
    /// <summary>Hold one picture for each tile, the shadows below the rims.</summary>
    public SceneObject shadows = null!, rims = null!;

    public static SceneObject Build()
    {
        var root = Box("Held").Fill().Hidden().Add(out HeldFigureLook look).Add(out look.group).With(
            Box("Shadows").Fill().Get(out look.shadows),
            Box("Rims").Fill().Get(out look.rims));
        look.group.Alpha = 0;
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

    /// <summary>Fades the look out while the figure returns to its slot.</summary>
    public void Hide()
    {
        if (!Object.ActiveSelf) return;
        Tweens.Kill(group);
        Tweens.Fade(group, 0, FadeSeconds).OnComplete(HideAtOnce);
    }

    /// <summary>Hides the look without a transition, since the hand is empty.</summary>
    public void HideAtOnce()
    {
        Tweens.Kill(group);
        group.Alpha = 0;
        Object.SetActive(false);
    }

    /// <summary>Pictures of former figures serve again.</summary>
    void Place(SceneObject holder, Sprite picture, IReadOnlyList<BaseTile> tiles)
    {
        while (holder.Children.Count < tiles.Count) holder.With(Art(picture));
        for (var i = 0; i < holder.Children.Count; i++)
        {
            var around = holder.Children[i];
            around.SetActive(i < tiles.Count);
            if (i >= tiles.Count) continue;
            around.Rectangle.SizeDelta = tiles[i].Rectangle.Size;
            around.Rectangle.WorldPosition = tiles[i].Rectangle.WorldPosition;
        }
    }
}
