public sealed partial class GameControllerVexo
{
    /// <summary>What a single move collects from one tile.</summary>
    public sealed class MergingTiles
    {
        /// <summary>The number of collectibles that the tile yields.</summary>
        public int CollectiblesAmount { get; set; }
        /// <summary>The squared distance between the tile's cell and where the figure landed.</summary>
        public float DistanceSqr { get; set; }
    }
}
