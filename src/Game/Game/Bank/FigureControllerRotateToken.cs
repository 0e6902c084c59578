using Zorvane.Scripts.UI;

namespace Zorvane.Scripts.Game;

/// <summary>The token icon on a figure whose rotation costs a token. When the figure is placed, a copy vanishes on the board.</summary>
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
