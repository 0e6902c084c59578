namespace Zorvane.Scripts.Game;

public interface ITileCounterFactory
{
    TileCounter Create(TileCounter template, SceneObject parent);
}

/// <summary>Instantiates a counter from a template and injects its dependencies.</summary>
public sealed class TileCounterFactory(Container container) : ITileCounterFactory
{
    public TileCounter Create(TileCounter template, SceneObject parent) => container.Instantiate(template, parent);
}
