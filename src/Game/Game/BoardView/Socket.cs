namespace Zorvane.Scripts.Game;

/// <summary>The view of a cell, with up to one tile view per layer.</summary>
public sealed class Socket : Component, IPointerClick, IPointerDown, IPointerExit
{
    public BaseTile? Tile;
    public BaseTile? OverlayTile;
    public Clip? highlightOpen;
    public Clip? highlightClose;
    public Clip? hintLoop;
    public Clip? hintClose;
    public ClipPlayer? highlightAnimation;
    public ClipPlayer? hintAnimation;
    public Image? hintImage;

    bool isHinted;

    public event Action<PointerEvent, Socket>? OnSocketClicked;
    public event Action<PointerEvent, Socket>? OnSocketDowned;
    public event Action<PointerEvent, Socket>? OnSocketExited;

    public SocketData Data { get; private set; } = null!;
    public Coord Coordinate { get; private set; }

    /// <summary>
    /// Whether to highlight the cell. Applied once per frame, so that briefly turning it off causes no flicker.
    /// </summary>
    public bool IsHighlighted { get; set; }

    /// <summary>
    /// Whether the cell is currently shown as highlighted. Updated from <see cref="IsHighlighted"/> once per frame.
    /// </summary>
    public BoolObserved HighlightedObserver { get; } = new(false);

    /// <summary>Whether the cell has a base tile. An overlay alone does not count.</summary>
    public bool IsOccupied => Tile is not null;

    protected override void OnCreated() => HighlightedObserver.OnChange += SetHighlight;

    protected override void OnLateFrame() => HighlightedObserver.Value = IsHighlighted;

    public void Initialize(SocketData data, Coord position)
    {
        Data = data;
        Coordinate = position;
    }

    public void OnPointerClick(PointerEvent e) => OnSocketClicked?.Invoke(e, this);
    public void OnPointerDown(PointerEvent e) => OnSocketDowned?.Invoke(e, this);
    public void OnPointerExit(PointerEvent e) => OnSocketExited?.Invoke(e, this);

    public bool HasRoomFor(BaseTileData tile) => View(tile.Layer) is null;

    /// <summary>
    /// Sets the tile view on its layer. If <paramref name="setData"/> is set, also stores the tile's data in the cell.
    /// </summary>
    public void SetTile(BaseTile view, bool setData)
    {
        var tile = view.GetData();
        View(tile.Layer) = view;
        // The tile can still be highlighted from its figure, if that was dragged here and released within one frame.
        if (!HighlightedObserver.Value) view.Highlighted.Value = false;
        if (setData) Data.SetTileData(tile);
        if (OverlayTile.Alive()) OverlayTile.BaseLayerHasTile.Value = IsOccupied;
    }

    /// <summary>
    /// Records the tiles collected by clearing the cell once. A cell that is part of two full regions is cleared twice.
    /// </summary>
    public bool MergeTiles(Dictionary<BaseTile, GameControllerVexo.MergingTiles> mergingTiles, float tileDistanceSqr)
    {
        var isBaseReachable = !CheckBaseLayerTileBlocked() || IsUsedUpBy(mergingTiles, OverlayTile!);
        if (isBaseReachable) Record(Tile);
        Record(OverlayTile);
        return true;

        void Record(BaseTile? view)
        {
            if (view is null) return;

            if (mergingTiles.TryGetValue(view, out var merging))
            {
                if (merging.CollectiblesAmount < GetTargetClearsNumber(view)) merging.CollectiblesAmount++;
            }
            else mergingTiles.Add(view, new() { CollectiblesAmount = 1, DistanceSqr = tileDistanceSqr });
        }
    }

    /// <summary>Clears the tiles of the cell once. An overlay can protect the base tile from being cleared.</summary>
    public void Collect()
    {
        if (!CheckBaseLayerTileBlocked()) Tile?.Collect();
        OverlayTile?.Collect();
    }

    /// <summary>Returns whether the tile on the layer is used up or its view has been destroyed.</summary>
    public bool IsTileKilled(TileLayer layer) => View(layer) is { } view && (!view.Alive() || !view.GetData().IsAlive);

    /// <summary>
    /// Removes the tile on a layer from the cell. The tile's view destroys itself after its final animation.
    /// </summary>
    public void ClearTileLayer(TileLayer layer)
    {
        View(layer) = null;
        if (layer == TileLayer.Base) Data.TileData = null;
        else Data.OverlayTileData = null;
    }

    /// <summary>Removes all tiles without animation and unlocks the cell.</summary>
    public void Clear()
    {
        Tile?.Object.Destroy();
        OverlayTile?.Object.Destroy();
        Tile = null;
        OverlayTile = null;

        Data.Clear();
        Data.IsPlacementLocked = false;
    }

    public void SetHint(bool hinted)
    {
        if (isHinted == hinted) return;

        isHinted = hinted;
        UpdateHintImage();
        Play(hintAnimation, hinted ? hintLoop : hintClose);
    }

    public void SetTilesHint(bool hinted)
    {
        Tile?.SetHint(hinted);
        OverlayTile?.SetHint(hinted);
    }

    public void SetTilesVisibility(bool isVisible)
    {
        Tile?.SetVisibility(isVisible);
        OverlayTile?.SetVisibility(isVisible);
    }

    public void PlayTilesStartAnimation()
    {
        Tile?.PlayStartAnimation();
        OverlayTile?.PlayStartAnimation();
    }

    public void SetEndGameVisualState(Material desaturateMat)
    {
        Tile?.SetEndGameState(desaturateMat);
        OverlayTile?.SetEndGameState(desaturateMat);
    }

    public void ResetImageMaterials()
    {
        Tile?.ResetEndGameState();
        OverlayTile?.ResetEndGameState();
    }

    /// <summary>Closes letter boxes that are not needed for any unfinished goal. Other tiles do not change.</summary>
    public void SetTileGoalReached(IReadOnlyCollection<int> idsToCollect, bool collectAnim)
    {
        Mark(Tile);
        Mark(OverlayTile);

        void Mark(BaseTile? view)
        {
            if (view is not null && !idsToCollect.Contains(view.GetData().Id)) view.SetGoalReachedUIState(collectAnim);
        }
    }

    /// <summary>Highlights the tiles, and the cell if it has no base tile.</summary>
    void SetHighlight(bool highlight)
    {
        Play(highlightAnimation, highlight && !IsOccupied ? highlightOpen : highlightClose);
        UpdateHintImage();
        if (Tile.Alive()) Tile.Highlighted.Value = highlight;
        if (OverlayTile.Alive()) OverlayTile.Highlighted.Value = highlight;
    }

    void UpdateHintImage()
    {
        if (hintImage.Alive()) hintImage.Enabled = isHinted && !HighlightedObserver.Value;
    }

    static void Play(ClipPlayer? player, Clip? clip)
    {
        if (player.Alive() && clip is not null) player.Play(clip);
    }

    bool CheckBaseLayerTileBlocked() =>
        OverlayTile is { BlocksOtherLayerTileCollection: true } overlay && overlay.GetData().IsAlive;

    static bool IsUsedUpBy(Dictionary<BaseTile, GameControllerVexo.MergingTiles> mergingTiles, BaseTile view) =>
        mergingTiles.ContainsKey(view) && GetTargetClearsNumber(view) <= 1;

    static int GetTargetClearsNumber(BaseTile view) =>
        view.GetData() is IMultiCollectTileData data ? data.NumberOfClearsLeft : 1;

    ref BaseTile? View(TileLayer layer)
    {
        if (layer == TileLayer.Base) return ref Tile;
        if (layer == TileLayer.Overlay) return ref OverlayTile;
        throw new NotImplementedException(layer.ToString());
    }
}
