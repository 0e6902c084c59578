using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class GamePowerUpViewsHolder
{
    /// <summary>Builds the place for the rotate button in the lower left corner of the game screen.</summary>
    public static SceneObject Build()
    {
        var rotate = Box("Rotate").Size(96, 96 + ButtonStyle.Lip).Pin(Align.BottomLeft, Edge, Edge);
        rotate.Add(out RotatePowerUpViewController _);

        var holder = Box("BankPowerUps").Fill().Hidden().Add(out GamePowerUpViewsHolder views).With(rotate);
        views.SetupReference();
        return holder;
    }
}
