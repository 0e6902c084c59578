using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The shape of the path: every other level is in the centre, the rest alternate between right and left. The last level
/// is always in the centre.
/// </summary>
static class GardenPath
{
    /// <summary>The vertical distance between levels.</summary>
    public const float LevelHeight = 270;
    /// <summary>The maximum distance of the path from the centre.</summary>
    public const float Amplitude = 285;

    /// <summary>The number of levels after which the path repeats.</summary>
    public const int Period = 4;

    const int PointsPerLevel = 4;

    /// <summary>
    /// Returns the path's horizontal offset from the centre. Fractional level numbers are points between two levels.
    /// </summary>
    public static float X(float levelNumber) => Amplitude * MathF.Sin((levelNumber - 1) * MathF.Tau / Period);

    /// <summary>
    /// Returns points on a section of the path, relative to the bottom centre of a level's map element.
    /// </summary>
    /// <param name="height">The height of the map element. The level is at its upper edge.</param>
    /// <param name="from">The start of the section, as an offset in levels from <paramref name="levelNumber"/>.</param>
    /// <param name="to">The end of the section, as an offset in levels from <paramref name="levelNumber"/>.</param>
    public static IEnumerable<Vector2> Points(int levelNumber, float height, float from, float to)
    {
        var steps = (int)MathF.Round((to - from) * PointsPerLevel);
        return Enumerable.Range(0, steps + 1)
            .Select(i => from + (float)i / PointsPerLevel)
            .Select(offset => new Vector2(X(levelNumber + offset), height + LevelHeight * offset));
    }
}
