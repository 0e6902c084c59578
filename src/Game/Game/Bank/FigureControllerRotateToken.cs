namespace Zorvane.Scripts.Game;

/// <summary>The icon that a turned figure leaves on the board when it is placed.</summary>
public sealed class FigureControllerRotateToken : Component
{
    public ClipPlayer player = null!;
    public Clip selfDestroyClip = null!;

    public void PlayAnimation()
    {
        player.Play(selfDestroyClip.Name);
        Object.Destroy(2 * selfDestroyClip.Length);
    }
}
