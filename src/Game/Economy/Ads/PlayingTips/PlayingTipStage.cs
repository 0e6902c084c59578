using System.Numerics;

namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Plays the sounds and sparks for the moves of a tip.</summary>
public sealed class PlayingTipStage : Component
{
    public ParticleSystem sparks = null!;

    public void Land(int cells) => Sounds.Drop(cells).Play();

    /// <param name="streak">The number of consecutive clears before this one.</param>
    public void Celebrate(Vector2 at, int streak)
    {
        sparks.Rectangle.AnchoredPosition = at;
        sparks.Play();
        Sounds.Clear(streak + 1).Play();
    }
}
