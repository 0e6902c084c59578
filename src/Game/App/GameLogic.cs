using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>
/// The game modes, the score modes, the data of a saved score mode, and a function that mirrors figures.
/// </summary>
public static class GameLogic
{
    public enum GameMode { Classic, DailyChallenge, Journey, Minigame, BonusLevel }

    public enum ScoreMode { None = 0, Basic = 1, TilesCollect = 3, TargetScore = 4, ShapeFill = 5 }

    /// <summary>The score mode of a saved game.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public record struct CustomModeData
    {
        [JsonProperty] public ScoreMode Mode { get; set; }
        /// <summary>The number of collected tiles. Only set in saves from earlier versions.</summary>
        [JsonProperty] public int value1 { get; set; }
        public int StarCollected { readonly get => value1; set => value1 = value; }
    }

    /// <summary>Returns a figure's shape mirrored horizontally.</summary>
    public static string Mirror(string figureShape) =>
        string.Join('\n', figureShape.Split('\n').Select(static row => new string([.. row.Reverse()])));
}
