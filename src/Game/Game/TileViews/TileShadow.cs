namespace Zorvane.Scripts.Game;

/// <summary>
/// The shadow of a tile while it lands on the board. A dragged figure has its own shadow, and resting tiles have none,
/// to reduce drawing time.
/// </summary>
static class TileShadow
{
    static readonly Clip landing = Fade("Landing", new(0, 1), new(0.07f, 0));
    static readonly Clip off = Fade("Off", new ClipKey(0, 0));

    public static ClipPlayer Make(SceneObject shadow)
    {
        SetOpacity(shadow.Get<Graphic>()!, 0);
        return shadow.Add<ClipPlayer>();
    }

    public static void Show(ClipPlayer? shadow, TileShadowState state)
    {
        if (!shadow.Alive()) return;
        if (state == TileShadowState.PlaceInGrid) shadow.Play(landing);
        else if (shadow.Get<Graphic>()!.Enabled) shadow.Play(off);
    }

    static Clip Fade(string name, params ClipKey[] opacity) =>
        new Clip(name, opacity[^1].At).Float<Graphic>("", static shadow => shadow.Color.A, SetOpacity, opacity);

    static void SetOpacity(Graphic shadow, float opacity)
    {
        shadow.Color = shadow.Color with { A = opacity };
        shadow.Enabled = opacity > 0;
    }
}
