using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The place to which a new best score flies: the number currently shown by the <see cref="HighScoreCounter"/>.</summary>
sealed class BestScoreFlyTarget : BaseFlyTarget
{
    public override Vector3 Position() => Get<HighScoreCounter>()!.ShownNumber.Rectangle.WorldCenter;
}
