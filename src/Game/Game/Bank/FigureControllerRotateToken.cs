using Zorvane.Scripts.UI;

namespace Zorvane.Scripts.Game;

/// <summary>The token icon on a rotated figure. When the figure is placed, a copy stays on the board and vanishes there.</summary>
public sealed class FigureControllerRotateToken : Component
{
    public TokenUIFollow lineFollow = null!;
    public ClipPlayer player = null!;
    public Clip selfDestroyClip = null!;

    public void PlayAnimation()
    {
        lineFollow.Enabled = false;
        player.Play(selfDestroyClip.Name);
        Object.Destroy(2 * selfDestroyClip.Length);
    }
}
