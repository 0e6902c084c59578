using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The place to which the score to beat flies from the start popup: the number that the counter is showing.</summary>
sealed class BestScoreFlyTarget : BaseFlyTarget
{
    public override Vector3 Position() => Get<HighScoreCounter>()!.ShownNumber.Rectangle.WorldCenter;
}
