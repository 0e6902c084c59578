/*
 * Builds clip players that fade the graphics lying over a tile, and switches them by clip name.
 * The Make methods hide a graphic and give it its clips; Show and Play then start one of these by
 * name. Both use the graphic's Enabled flag, which SetOpacity keeps in step with its alpha, to
 * skip fading out what is already unseen.
 */
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>What lies over a tile for a while: its light, its grey, its hint and its shadow. An unseen look is switched off and costs nothing.</summary>
static class TileLooks
{
    const string On = "On", Off = "Off";

    /// <summary>
    /// Both appear and pulse are named On, so Show can drive either kind of player. The pulse
    /// starts and ends at 0.35, so its loop has no jump.
    /// </summary>
    static readonly Clip
        appear = Fade(On, new ClipKey(0.12f, 1)),
        vanish = Fade(Off, new ClipKey(0.12f, 0)),
        pulse = new Clip(On, 1.1f, loop: true).Float<Graphic>("", Opacity, SetOpacity, new(0, 0.35f), new(0.55f, 1, Ease.InOutSine), new(1.1f, 0.35f, Ease.InOutSine));

    /// <summary>
    /// Indexed by the numeric value of TileShadowState, so the order must match that enum.
    /// </summary>
    static readonly Clip[] shadows =
    [
        Fade(nameof(TileShadowState.Off), new ClipKey(0, 0)),
        Fade(nameof(TileShadowState.Down), new ClipKey(0.1f, 0)),
        Fade(nameof(TileShadowState.Up), new ClipKey(0.1f, 1)),
        Fade(nameof(TileShadowState.PlaceInGrid), new ClipKey(0.16f, 0, Ease.InQuad)),
    ];

    /// <summary>Fades in and out.</summary>
    public static ClipPlayer Make(SceneObject look) => Make(look, appear, vanish);

    /// <summary>Draws the eye while it is on.</summary>
    public static ClipPlayer MakePulsing(SceneObject look) => Make(look, pulse, vanish);

    public static ClipPlayer MakeShadow(SceneObject look) => Make(look, shadows);

    public static void Show(ClipPlayer? look, bool on)
    {
        if (look.Alive() && (on || look.Get<Graphic>()!.Enabled)) look.Play(on ? On : Off);
    }

    public static void Play(ClipPlayer? shadow, TileShadowState state)
    {
        // Only Up ends visible, so a disabled shadow can ignore the other states.
        if (shadow.Alive() && (state == TileShadowState.Up || shadow.Get<Graphic>()!.Enabled)) shadow.Play(shadows[(int)state].Name);
    }

    static ClipPlayer Make(SceneObject look, params Clip[] clips)
    {
        SetOpacity(look.Get<Graphic>()!, 0);
        var player = look.Add<ClipPlayer>();
        player.Clips = [.. clips];
        return player;
    }

    static Clip Fade(string name, ClipKey end) => new Clip(name, end.At).Float<Graphic>("", Opacity, SetOpacity, end);

    static float Opacity(Graphic look) => look.Color.A;

    static void SetOpacity(Graphic look, float opacity)
    {
        look.Color = look.Color with { A = opacity };
        look.Enabled = opacity > 0;
    }
}
