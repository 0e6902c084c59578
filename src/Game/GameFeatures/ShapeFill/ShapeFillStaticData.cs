namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>Provides the picture puzzle.</summary>
public interface IShapeFillDataProvider
{
    ShapeFillGameData Get();
}

/// <summary>Provides the only picture puzzle, which ships with the game.</summary>
public sealed class ShapeFillStaticData : IShapeFillDataProvider
{
    ShapeFillGameData? data;

    public ShapeFillGameData Get() => data ??= JSON.Deserialize<ShapeFillGameData>(Resources.Text("ShapeFill")!)!;
}
