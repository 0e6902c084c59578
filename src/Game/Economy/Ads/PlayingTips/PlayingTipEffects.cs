using System.Numerics;

namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Plays the sounds and sparks for the moves of a tip.</summary>
public sealed class PlayingTipEffects : Component
{
    public ParticleSystem sparks = null!;

    public void PlayDropSound(int cells) => Sounds.Drop(cells).Play();

    /// <param name="moveIndex">The zero-based index of the move. Later moves have a higher pitch.</param>
    public void PlayClearEffects(Vector2 at, int moveIndex)
    {
        sparks.Rectangle.AnchoredPosition = at;
        sparks.Play();
        Sounds.Clear(shift: moveIndex + 1).Play();
    }
}
