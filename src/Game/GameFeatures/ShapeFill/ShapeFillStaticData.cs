namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>Gives the picture that is being completed.</summary>
public interface IShapeFillDataProvider
{
    ShapeFillGameData Get();
}

/// <summary>Holds the one picture that ships with the game.</summary>
public sealed class ShapeFillStaticData : IShapeFillDataProvider
{
    ShapeFillGameData? data;

    public ShapeFillGameData Get() => data ??= JSON.Deserialize<ShapeFillGameData>(Resources.Text("ShapeFill")!)!;
}
