using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>
/// The number on the high score counter. The score from the popup at the start of a game flies there.
/// </summary>
sealed class BestScoreFlyTarget : BaseFlyTarget
{
    public override Vector3 Position() => Get<HighScoreCounter>()!.ShownNumber.Rectangle.WorldCenter;
}
