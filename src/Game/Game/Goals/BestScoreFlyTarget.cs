using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Makes the score to beat fly from the start popup to the number that the counter is showing.</summary>
sealed class BestScoreFlyTarget : BaseFlyTarget
{
    public override Vector3 Position() => Get<HighScoreCounter>()!.ShownNumber.Rectangle.WorldCenter;
}
