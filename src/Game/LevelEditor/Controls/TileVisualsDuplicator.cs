/*
 * Instantiates a tile's AnimatableContainer under the given parent, or under tileVisualsRoot by
 * default; without such a container it does nothing.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Shows a copy of a tile's picture.</summary>
public sealed class TileVisualsDuplicator : Component
{
    public SceneObject tileVisualsRoot = null!;

    public void Duplicate(BaseTile tile) => Duplicate(tile, tileVisualsRoot);

    public static void Duplicate(BaseTile tile, SceneObject parent) =>
        tile.GetInChildren<AnimatableContainer>()?.Instantiate(parent);
}
