using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>How the way winds through the garden: every other level lies in the middle, the rest to the right and left in turn.</summary>
static class GardenPath
{
    /// <summary>How much higher each level lies than the one before, and how far the way swings aside.</summary>
    public const float LevelHeight = 270, Swing = 285;

    /// <summary>Levels after which the way repeats itself.</summary>
    public const int Period = 4;

    const int PointsPerLevel = 4;

    /// <summary>From the middle, also between two levels.</summary>
    public static float X(float levelNumber) => Swing * MathF.Sin((levelNumber - 1) * MathF.Tau / Period);

    /// <summary>A part of the way, seen from the lower end of a level's piece of the map.</summary>
    /// <param name="height">Of the piece, at whose upper edge the level lies.</param>
    /// <param name="from">Counted in levels from this one.</param>
    /// <param name="to">Counted in levels from this one.</param>
    public static IEnumerable<Vector2> Points(int levelNumber, float height, float from, float to) =>
        Enumerable.Range(0, (int)MathF.Round((to - from) * PointsPerLevel) + 1).Select(i => from + (float)i / PointsPerLevel)
            .Select(away => new Vector2(X(levelNumber + away), height + LevelHeight * away));
}
