using System.Numerics;

namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Plays the sounds and sparks for the moves of a tip.</summary>
public sealed class PlayingTipEffects : Component
{
    public ParticleSystem sparks = null!;

    public void PlayDropSound(int cells) => Sounds.Drop(cells).Play();

    /// <param name="streak">The number of consecutive clears before this one.</param>
    public void PlayClearEffects(Vector2 at, int streak)
    {
        sparks.Rectangle.AnchoredPosition = at;
        sparks.Play();
        Sounds.Clear(streak + 1).Play();
    }
}
