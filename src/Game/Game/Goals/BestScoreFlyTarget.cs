using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The target for the score that flies from the start popup to the number shown by the counter.</summary>
sealed class BestScoreFlyTarget : BaseFlyTarget
{
    public override Vector3 Position() => Get<HighScoreCounter>()!.ShownNumber.Rectangle.WorldCenter;
}
