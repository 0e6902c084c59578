/*
 * Replaces the tile view in board and bank tests: it keeps the data, flags and clear counting that
 * the game logic asks for and shows nothing. Its creator adds it to a new scene object and hands
 * it the data at once, because Collect can't work without data.
 */
namespace Zorvane.Game.Tests;

/// <summary>A tile view without visuals.</summary>
sealed class FakeTileView : BaseTile
{
    BaseTileData data = null!;

    public sealed class Creator : ITileCreator
    {
        public BaseTile CreateTile(BaseTileData tileData)
        {
            var tile = SceneObject.Create("Tile").Add<FakeTileView>();
            tile.SetData(tileData);
            return tile;
        }
    }

    public bool IsGoalReached { get; private set; }

    public override bool BlocksOtherLayerTileCollection => data is IceTileData;
    public override BoolObserved Highlighted { get; } = new(false);
    public override BoolObserved Inactive { get; } = new(false);
    public override BoolObserved BaseLayerHasTile { get; } = new(false);
    public override void SetData(BaseTileData data) => this.data = data;
    public override BaseTileData GetData() => data;

    public override bool Collect()
    {
        // A counted tile with 3 clears left drops to 2, stays alive and returns false. With 1 left
        // it drops to 0 and returns true, as a tile without a counter does at its first clear.
        if (data is MultiClearTileData counted) counted.ClearsLeft--;
        data.IsAlive = data is MultiClearTileData { ClearsLeft: > 0 };
        return !data.IsAlive;
    }

    public override void SetHint(bool enabled) { }
    public override void SetShadow(TileShadowState shadowState) { }
    public override void DoMergeAnimation(GameGoalsViewController goalsViewController, int tileCopiesCount) { }
    /// <summary>
    /// Only remembers that the call came, so that tests can ask for it.
    /// </summary>
    public override void SetGoalReachedUIState(bool collectAnim) => IsGoalReached = true;
    public override void PlayStartAnimation() { }
    public override void PlayPlaceAnimation() { }
    public override void SetVisibility(bool isVisible) { }
    public override void SetEndGameState(Material desaturateMat) { }
    public override void ResetEndGameState() { }
}
