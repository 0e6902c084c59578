using Newtonsoft.Json.Linq;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>Reads a tile as the class of its "Type"; without a known one it is a plain tile.</summary>
public sealed class TileDataConverter : SubtypeConverter<BaseTileData>
{
    protected override Type Choose(JObject json) => json.Value<int?>("Type") switch
    {
        (int)TileType.Gem => typeof(GemTileData),
        (int)TileType.AppleBush => typeof(AppleBushTileData),
        (int)TileType.LetterBox => typeof(LetterBoxTileData),
        (int)TileType.Bubble => typeof(BubbleTileData),
        (int)TileType.Blocker => typeof(BlockerTileData),
        (int)TileType.Ice => typeof(IceTileData),
        (int)TileType.Big => typeof(MultiCollect2X2TileData),
        (int)TileType.ToyBlock => typeof(ToyBlockTileData),
        _ => typeof(SimpleTileData),
    };
}
