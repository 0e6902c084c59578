namespace Zorvane.Scripts.Game;

public interface ITileCounterFactory
{
    TileCounter Create(TileCounter template, SceneObject parent);
}

/// <summary>Copies a counter and gives it its services.</summary>
public sealed class TileCounterFactory(Container container) : ITileCounterFactory
{
    public TileCounter Create(TileCounter template, SceneObject parent) => container.Instantiate(template, parent);
}
