// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822, CS0414, IDE0161
using System.Numerics;
using Zorvane.Engine;
using Zorvane.Scripts.Configs.BundleObject;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Game.BoardModule.Models;
using Zorvane.Scripts.Game.ScoreChanges;
using Zorvane.Scripts.Helpers;
using Zorvane.Scripts.Installers;
using Zorvane.Scripts.Managers.CollectionEvents;
using Zorvane.Scripts.Screens;

namespace Zorvane.Scripts.Game;

public enum TileShadowState { Off, Down, Up, PlaceInGrid }

/// <summary>Shows one tile and applies the rules of its kind.</summary>
public abstract class BaseTile : Component
{
    public virtual bool HasInstantMergeAnimation => false;
    public virtual bool IsCollectable => true;
    public virtual bool BlocksOtherLayerTileCollection => false;
    public abstract BoolObserved Highlighted { get; }
    public abstract BoolObserved Inactive { get; }
    public abstract BoolObserved BaseLayerHasTile { get; }
    public abstract void SetData(BaseTileData data);
    public abstract BaseTileData GetData();
    public abstract void SetHint(bool enabled);
    public abstract void SetShadow(TileShadowState shadowState);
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

public interface ITileCreator { BaseTile CreateTile(BaseTileData tileData); }

/// <summary>Makes the views of tiles and of the small pictures that goals show.</summary>
public sealed class TileCreator : Component, ITileCreator
{
    public enum ViewType { Dark, Light }
    public void Initialize(GemsConfig? gemsConfig, CollectEventsGameIntent? collectionEvent) => throw new NotImplementedException();
    public BaseTile CreateTile(BaseTileData tileData) => throw new NotImplementedException();
    public AbstractCollectibleTileView CreateCollectibleTileView(int tileId, ViewType viewType) => throw new NotImplementedException();
}

public abstract class AbstractCollectibleTileView : Component;
