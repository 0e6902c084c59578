using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>Counts the tiles of one kind as they land on its picture.</summary>
public class TileCounter : GameProgressView
{
    public SceneObject tileParent = null!;
    public SceneObject? collectedMark;
    public float regularTileTransparency = 1, collectedTileTransparency = 0.5f;

    AbstractCollectibleTileView tileView = null!;

    public void CreateTile(TileCreator tileCreator, int tileId, TileCreator.ViewType viewType)
    {
        tileView = tileCreator.CreateCollectibleTileView(tileId, viewType);
        tileView.Object.SetParent(tileParent);
        tileView.Object.MoveFirst();
    }

    public override Vector3 Position() => tileParent.Rectangle.WorldPosition;
    public override Vector2? TargetSize() => tileParent.Rectangle.Size;
    public override void OnFlyFinished() => Increase(1);

    public override void Increase(int count)
    {
        base.Increase(count);
        tileView.PlayAwardAnimation();
    }

    public override void Refresh()
    {
        base.Refresh();
        var isComplete = Value >= TargetValue;
        collectedMark?.SetActive(isComplete);
        tileView.ChangeTileTransparency(isComplete ? collectedTileTransparency : regularTileTransparency);
    }

    /// <summary>A hidden picture comes to light when its flying copy lands.</summary>
    public void SetItemVisibility(bool visible)
    {
        tileView.SetItemVisibility(visible);
        if (visible) Refresh();
        else SetEmptyView();
    }
}
