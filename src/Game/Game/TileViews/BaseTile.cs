namespace Zorvane.Scripts.Game;

public enum TileShadowState { Off, Down, Up, PlaceInGrid }

/// <summary>Shows one tile and applies the rules of its kind; everything visible is its animator's.</summary>
public abstract class BaseTile : Component
{
    /// <summary>Its merge does not wait for the wave.</summary>
    public virtual bool HasInstantMergeAnimation => false;
    /// <summary>Shields the tile below while it is alive.</summary>
    public virtual bool BlocksOtherLayerTileCollection => false;
    public abstract BoolObserved Highlighted { get; }
    /// <summary>Greyed: its figure fits nowhere.</summary>
    public abstract BoolObserved Inactive { get; }
    public abstract BoolObserved BaseLayerHasTile { get; }
    public abstract void SetData(BaseTileData data);
    public abstract BaseTileData GetData();
    public abstract void SetHint(bool enabled);
    public abstract void SetShadow(TileShadowState shadowState);
    /// <summary>Sends what the move took of the tile to its goal.</summary>
    public abstract void DoMergeAnimation(GameGoalsViewController goalsViewController, int tileCopiesCount);
    /// <summary>Applies one clear to the model; true when it used the tile up.</summary>
    public abstract bool Collect();
    public abstract void SetGoalReachedUIState(bool collectAnim);
    public abstract void PlayStartAnimation();
    public abstract void PlayPlaceAnimation();
    public abstract void SetVisibility(bool isVisible);
    public abstract void SetEndGameState(Material desaturateMat);
    public abstract void ResetEndGameState();
}
