namespace Zorvane.Scripts.Game;

public enum TileShadowState { Off, Down, Up, PlaceInGrid }

/// <summary>
/// The view of a tile, with the rules that apply to its type. Its appearance is controlled by its animator.
/// </summary>
public abstract class BaseTile : Component
{
    /// <summary>
    /// Whether the merge animation starts immediately instead of as part of the wave of cleared tiles.
    /// </summary>
    public virtual bool HasInstantMergeAnimation => false;
    /// <summary>Whether the tile, while it is alive, prevents the tile below it from being collected.</summary>
    public virtual bool BlocksOtherLayerTileCollection => false;
    public abstract BoolObserved Highlighted { get; }
    /// <summary>Whether the tile is greyed out, usually because its figure does not fit anywhere.</summary>
    public abstract BoolObserved Inactive { get; }
    public abstract BoolObserved BaseLayerHasTile { get; }
    public abstract void SetData(BaseTileData data);
    public abstract BaseTileData GetData();
    public abstract void SetHint(bool enabled);
    public abstract void SetShadow(TileShadowState shadowState);
    /// <summary>Plays the merge animation, which follows a clear.</summary>
    public abstract void DoMergeAnimation(GameGoalsViewController goalsViewController, int tileCopiesCount);
    /// <summary>Applies one clear to the tile's data. Returns whether the tile is used up.</summary>
    public abstract bool Collect();
    public abstract void SetGoalReachedUIState(bool collectAnim);
    public abstract void PlayStartAnimation();
    public abstract void PlayPlaceAnimation();
    public abstract void SetVisibility(bool isVisible);
    public abstract void SetEndGameState(Material desaturateMat);
    public abstract void ResetEndGameState();
}
