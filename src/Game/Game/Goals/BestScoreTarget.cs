using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Lets a best score land on the number that the strip of best scores shows.</summary>
sealed class BestScoreTarget : BaseFlyTarget
{
    public override Vector3 Position() => Get<HighScoreCounter>()!.ShownNumber.Rectangle.WorldMiddle;
}
