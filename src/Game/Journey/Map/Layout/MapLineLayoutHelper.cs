/*
 * Builds the line once, on construction, by lifting each segment's control points to the height of
 * its level's map element.
 */
using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Joins the path segments of all levels into one line from bottom to top.</summary>
public sealed class MapLineLayoutHelper(
    IMapElementsLayoutHelper layout, IMapPipeTemplateProvider pipes, int minLevelNumber, int maxLevelNumber)
{
    /// <summary>
    /// The spread runs the iterator to its end at once, so the layout must already be initialized.
    /// </summary>
    public IReadOnlyList<Vector2> MapLineCoords { get; } =
        [.. GetControlPointsPositions(layout, pipes, minLevelNumber, maxLevelNumber)];

    static IEnumerable<Vector2> GetControlPointsPositions(
        IMapElementsLayoutHelper layout, IMapPipeTemplateProvider pipes, int minLevelNumber, int maxLevelNumber)
    {
        for (var level = minLevelNumber; level <= maxLevelNumber; level++)
        {
            if (pipes.GetTemplate(level) is not { } pipe) continue;

            var bottom = layout.GetMapElementPosition(level).Y;
            foreach (var point in pipe.ControlPoints)
            {
                // Only Y is shifted: a point at (40, 30) in an element with its bottom at 500
                // becomes (40, 530).
                yield return new(point.LocalPosition.X, bottom + point.LocalPosition.Y);
            }
        }
    }
}
