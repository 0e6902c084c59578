namespace Zorvane.Scripts.Game;

/// <summary>A plain tile.</summary>
public sealed class SimpleTile : Tile<SimpleTileData, SimpleTileAnimator>
{
    /// <summary>The icon of a collection event, if the tile counts towards one.</summary>
    public Image overlay = null!;

    /// <summary>Sets the icon of the collection event, which remains visible while the tile is greyed out.</summary>
    public void SetCollectionTileSet(TileSet? tileSet)
    {
        var picture = Data.IsCollectible ? tileSet?.Tile : null;
        overlay.Object.SetActive(picture is not null);
        if (picture is null) return;

        overlay.Sprite = picture;
        tileAnimator.inactiveOverlay!.Get<Image>()!.Sprite = Look.Tiles.GreyOverlay;
    }
}

public sealed class GemTile : Tile<GemTileData, GemTileAnimator>
{
    public void SetGemConfig(GemsConfig gemsConfig) => tileAnimator.Init(GemTileData.MonthOf(Data.Id), gemsConfig);
}

public sealed class AppleBushTile : MultiClearTile<AppleBushTileData, AppleBushTileAnimator>;

public sealed class ToyBlockTile : MultiClearTile<ToyBlockTileData, ToyBlockTileAnimator>;

/// <summary>A tile that covers 2x2 cells.</summary>
public sealed class MultiCollect2X2Tile : MultiClearTile<MultiCollect2X2TileData, MultiCollect2X2TileAnimator>
{
    /// <summary>The cells that the tile covers; empty if it is not on a board.</summary>
    public Socket[] Cells { private get; set; } = [];

    /// <summary>
    /// Keeps the tile highlighted while any of its cells is. Otherwise, a single cell could turn the highlight off.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (Cells.Length == 0 || !Data.IsAlive) return;
        Highlighted.Value = Array.Exists(Cells, static cell => cell.IsHighlighted);
    }
}

/// <summary>A tile that releases letters until no more are needed. It is never used up.</summary>
public sealed class LetterBoxTile : Tile<LetterBoxTileData, LetterBoxTileAnimator>
{
    public override bool Collect() => false;
}

public sealed class BlockerTile : Tile<BlockerTileData, BlockerTileAnimator>
{
    public override bool HasInstantMergeAnimation => true;
    public override bool Collect() => false;
}

/// <summary>An overlay tile that grows once its cell also contains a base tile.</summary>
public sealed class BubbleTile : Tile<BubbleTileData, BubbleTileAnimator>
{
    protected override void OnCreated() => BaseLayerHasTile.OnChange += hasTile =>
    {
        if (hasTile) tileAnimator.PlayIncreaseSize();
    };
}

public sealed class IceTile : Tile<IceTileData, IceTileAnimator>
{
    public override bool BlocksOtherLayerTileCollection => true;
}
