/*
 * Supplies a tile for the game that is one sprite and reacts only to being highlighted or
 * inactive. Creator makes the scene object, adds the tile and passes the data on at once, and
 * SetData builds the image and ties it to the two observed values. The animation and state methods
 * the base class asks for are left empty.
 */
using Zorvane.Engine;
using Zorvane.Scripts;
using Zorvane.Scripts.Game;

namespace Zorvane.Gallery.Scenes;

/// <summary>A tile that shows its picture and nothing else.</summary>
sealed class PlainTile : BaseTile
{
    BaseTileData data = null!;

    public override BoolObserved Highlighted { get; } = new(false);
    public override BoolObserved Inactive { get; } = new(false);
    public override BoolObserved BaseLayerHasTile { get; } = new(false);

    public sealed class Creator : ITileCreator
    {
        public BaseTile CreateTile(BaseTileData tileData)
        {
            var tile = SceneObject.Create("Tile").Add<PlainTile>();
            tile.SetData(tileData);
            return tile;
        }
    }

    /// <summary>
    /// Meant to be called once per tile, as Creator does: each call adds another image and
    /// subscribes again.
    /// </summary>
    public override void SetData(BaseTileData data)
    {
        this.data = data;
        var sprite = data.Type switch { TileType.Big => Look.Tiles.Big, TileType.Ice => Look.Tiles.Ice, _ => Look.Tiles.Plain };
        var image = Object.With(Look.Art(sprite).Fill(3)).GetInChildren<Image>()!;
        // Both handlers write to the same image, so the latest change decides what is seen, and
        // switching either value off brings back the sprite of the type.
        Highlighted.OnChange += on => image.Sprite = on ? Look.Tiles.Gold : sprite;
        Inactive.OnChange += on => image.Sprite = on ? Look.Tiles.Greyed : sprite;
    }

    public override BaseTileData GetData() => data;
    /// <summary>
    /// The assignment is also the result: the tile is marked as no longer alive and the method
    /// returns false.
    /// </summary>
    public override bool Collect() => data.IsAlive = false;
    public override void SetHint(bool enabled) { }
    public override void SetShadow(TileShadowState shadowState) { }
    public override void DoMergeAnimation(GameGoalsViewController goalsViewController, int tileCopiesCount) { }
    public override void SetGoalReachedUIState(bool collectAnim) { }
    public override void PlayStartAnimation() { }
    public override void PlayPlaceAnimation() { }
    public override void SetVisibility(bool isVisible) { }
    public override void SetEndGameState(Material desaturateMat) { }
    public override void ResetEndGameState() { }
}
