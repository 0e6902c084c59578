using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

public interface ITileCreator
{
    BaseTile CreateTile(BaseTileData tileData);
}

/// <summary>Creates the views of tiles and the icons that represent them in goals.</summary>
public sealed class TileCreator : Component, ITileCreator
{
    /// <summary>
    /// The background that an icon is shown on. Currently makes no difference, because all icons are visible on both.
    /// </summary>
    public enum ViewType { Dark, Light }

    /// <summary>The template id shared by all gems.</summary>
    const int GemTemplateId = 1;

    /// <summary>Whether each tile shows its piece of the shape-fill picture.</summary>
    public bool showsPicture;

    GemsConfig? gemsConfig;
    TileSet? collectionTileSet;
    CollectionEventsProgressView? collectionProgressView;

    GemsConfig GemsConfig => gemsConfig ?? ZorvaneDailyChallengeGemsHolder.GetGemsConfig();

    /// <summary>
    /// Sets the assets for a game. If a collection event is active, tiles that count towards its goal show its icon.
    /// </summary>
    public void Initialize(
        GemsConfig? gemsConfig,
        Objective? collectionObjective,
        CollectionEventsAssets? collectionEventsAssets,
        CollectionEventsProgressView? collectionProgressView)
    {
        this.gemsConfig = gemsConfig;
        this.collectionProgressView = collectionProgressView;
        collectionTileSet = null;
        if (collectionObjective is null) return;

        var tile = collectionObjective.GetCurrentStepConfig().Tile.Id;
        if (collectionEventsAssets?.TryGetTileSet(tile, out var found) == true) collectionTileSet = found;
        else LogError($"Failed to find tile set with tile id: {tile}, objective id: {collectionObjective.ObjectiveId}");
    }

    public BaseTile CreateTile(BaseTileData tileData)
    {
        var id = tileData.Type == TileType.Gem ? GemTemplateId : tileData.Id;
        if (TileTemplates.Find(id) is not { } template)
        {
            var known = string.Join(", ", TileTemplates.Ids);
            LogError($"No template for tile {JsonConvert.SerializeObject(tileData)}, known ids: {known}");
            throw new KeyNotFoundException($"No template for tile {id}");
        }

        var tile = template.Instantiate();
        tile.SetData(tileData);
        if (tile is SimpleTile plain)
        {
            plain.SetCollectionTileSet(collectionTileSet);
            plain.tileAnimator.ProgressView = collectionProgressView;
        }
        else if (tile is GemTile gem)
        {
            gem.SetGemConfig(GemsConfig);
        }
        if (showsPicture) ShapePicture.PutOn(tile);
        return tile;
    }

    /// <summary>Creates the icon for a tile, without a parent.</summary>
    public AbstractCollectibleTileView CreateCollectibleTileView(int tileId, ViewType viewType)
    {
        var type = TilesConfig.GetTileTypeById(tileId);
        if (type != TileType.Gem) return TileTemplates.BuildCollectible(type).Instantiate();

        var gem = GemsConfig.CreateInGameGem(GemTileData.MonthOf(tileId), container: null, addSocket: true);
        return gem.Object.Add<GemCollectibleTileView>();
    }

    static void LogError(string text) => ZorvaneLogger.LogError(text, ZorvaneLogger.Context.Game);
}
