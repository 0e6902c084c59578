/// <summary>Holds the shape that is being played. No shapes come with the game yet.</summary>
public sealed class ShapeFillDataProvider : IShapeFillDataProvider
{
    public ShapeFillGameData Shape { get; set; } = new();
    public ShapeFillGameData Get() => Shape;
}
