using Corvantis;
using Zorvane.Engine;

namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>Gives the picture that is being completed.</summary>
public interface IShapeFillDataProvider
{
    ShapeFillGameData Get();
}

/// <summary>Holds the one picture that ships with the game.</summary>
public sealed class ShapeFillStaticData : IShapeFillDataProvider
{
    readonly ShapeFillGameData data = JSON.Deserialize<ShapeFillGameData>(Resources.Text("ShapeFill")!)!;

    public ShapeFillGameData Get() => data;
}
