using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Makes a best score fly to the number that the <see cref="HighScoreCounter"/> is showing.</summary>
sealed class BestScoreFlyTarget : BaseFlyTarget
{
    public override Vector3 Position() => Get<HighScoreCounter>()!.ShownNumber.Rectangle.WorldCenter;
}
