namespace Zorvane.Scripts.Game;

public enum TileShadowState { Off, Down, Up, PlaceInGrid }

/// <summary>The view of one tile, with the rules of its kind. Its appearance is controlled by its animator.</summary>
public abstract class BaseTile : Component
{
    /// <summary>Whether the tile's merge animation starts at once instead of in the wave of cleared tiles.</summary>
    public virtual bool HasInstantMergeAnimation => false;
    /// <summary>Whether the tile protects the one below it from clears while it is alive.</summary>
    public virtual bool BlocksOtherLayerTileCollection => false;
    public abstract BoolObserved Highlighted { get; }
    /// <summary>Whether the tile is greyed out because its figure fits nowhere.</summary>
    public abstract BoolObserved Inactive { get; }
    public abstract BoolObserved BaseLayerHasTile { get; }
    public abstract void SetData(BaseTileData data);
    public abstract BaseTileData GetData();
    public abstract void SetHint(bool enabled);
    public abstract void SetShadow(TileShadowState shadowState);
    /// <summary>Animates what the move has collected from the tile, which flies to its goal.</summary>
    public abstract void DoMergeAnimation(GameGoalsViewController goalsViewController, int tileCopiesCount);
    /// <summary>Applies one clear to the tile's data. Returns true if this has used the tile up.</summary>
    public abstract bool Collect();
    public abstract void SetGoalReachedUIState(bool collectAnim);
    public abstract void PlayStartAnimation();
    public abstract void PlayPlaceAnimation();
    public abstract void SetVisibility(bool isVisible);
    public abstract void SetEndGameState(Material desaturateMat);
    public abstract void ResetEndGameState();
}
