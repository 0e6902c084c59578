using Zorvane.Scripts.UI;

namespace Zorvane.Scripts.Game;

/// <summary>The token icon of a figure whose rotation costs a token. It vanishes when the figure is placed.</summary>
public sealed class FigureControllerRotateToken : Component
{
    public TokenUIFollow lineFollow = null!;
    public ClipPlayer player = null!;
    public Clip selfDestroyClip = null!;

    public void PlayAnimation()
    {
        lineFollow.Enabled = false;
        player.Play(selfDestroyClip);
        Object.Destroy(2 * selfDestroyClip.Length);
    }
}
