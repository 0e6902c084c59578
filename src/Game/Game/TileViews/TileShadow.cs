namespace Zorvane.Scripts.Game;

/// <summary>The shadow of a tile, seen while the tile is carried. At rest it is switched off and costs nothing.</summary>
static class TileShadow
{
    static readonly Clip[] clips =
    [
        Fade(TileShadowState.Off, new(0, 0)), Fade(TileShadowState.Down, new(0.1f, 0)),
        Fade(TileShadowState.Up, new(0.1f, 1)), Fade(TileShadowState.PlaceInGrid, new(0.07f, 0)),
    ];

    public static ClipPlayer Make(SceneObject shadow)
    {
        SetOpacity(shadow.Get<Graphic>()!, 0);
        var player = shadow.Add<ClipPlayer>();
        player.Clips = [.. clips];
        return player;
    }

    public static void Show(ClipPlayer? shadow, TileShadowState state)
    {
        if (shadow.Alive() && (state == TileShadowState.Up || shadow.Get<Graphic>()!.Enabled)) shadow.Play(clips[(int)state].Name);
    }

    static Clip Fade(TileShadowState state, ClipKey end) =>
        new Clip(state.ToString(), end.At).Float<Graphic>("", static shadow => shadow.Color.A, SetOpacity, end);

    static void SetOpacity(Graphic shadow, float opacity)
    {
        shadow.Color = shadow.Color with { A = opacity };
        shadow.Enabled = opacity > 0;
    }
}
