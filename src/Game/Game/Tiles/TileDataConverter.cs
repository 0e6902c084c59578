using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>Deserializes a tile to the class for its "Type". Missing and unknown types result in plain tiles.</summary>
public sealed class TileDataConverter : SubtypeConverter<BaseTileData>
{
    protected override Type Choose(JObject json)
    {
        var number = (json["Type"] as JValue)?.Value as long?;
        return (TileType?)number switch
        {
            TileType.Gem => typeof(GemTileData),
            TileType.AppleBush => typeof(AppleBushTileData),
            TileType.LetterBox => typeof(LetterBoxTileData),
            TileType.Bubble => typeof(BubbleTileData),
            TileType.Blocker => typeof(BlockerTileData),
            TileType.Ice => typeof(IceTileData),
            TileType.Big => typeof(MultiCollect2X2TileData),
            TileType.ToyBlock => typeof(ToyBlockTileData),
            _ => typeof(SimpleTileData),
        };
    }
}
