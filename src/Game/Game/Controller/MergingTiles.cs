public sealed partial class GameControllerVexo
{
    /// <summary>What one move collects from one tile.</summary>
    public sealed class MergingTiles
    {
        /// <summary>How many collectibles the tile gives.</summary>
        public int CollectiblesAmount { get; set; }
        /// <summary>How far its cell lies from where the figure landed, squared.</summary>
        public float DistanceSqr { get; set; }
    }
}
