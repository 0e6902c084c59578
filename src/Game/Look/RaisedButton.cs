/*
 * Tweens the skin's face down or back up on each state change, and greys the skin while the button
 * is disabled.
 */
using Zorvane.Engine;

namespace Zorvane.Scripts;

/// <summary>A button whose face sinks onto its lip while it is pressed.</summary>
public sealed class RaisedButton : Button
{
    const float Sunk = -7;

    public GlazedFace? Skin;

    protected override void OnStateChanged(ControlState state, bool instant)
    {
        base.OnStateChanged(state, instant);
        if (Skin?.Face is not { } face) return;
        Skin.IsGreyed = state is ControlState.Disabled;
        var isDown = state is ControlState.Pressed;
        Tweens.Kill(face.Rectangle);
        // Pressing takes 0.05 s, other changes 0.16 s and instant ones no time. Kill comes first
        // so that no earlier tween competes.
        Tweens.MoveAnchoredY(face.Rectangle, isDown ? Sunk : 0, instant ? 0 : isDown ? 0.05f : 0.16f);
    }

    protected override void OnStateCleared()
    {
        if (Skin?.Face is { } face) face.Rectangle.AnchoredPosition = default;
    }
}
