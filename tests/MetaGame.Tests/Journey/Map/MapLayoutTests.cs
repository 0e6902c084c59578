/*
 * Checks the geometry of the map by calling the layout helpers directly, without opening a map.
 * The layout places the levels and one further element for the door, the pipe provider chooses the
 * segment for each level, and the line helper combines both into the points of the path.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>The positions of the levels on a map, and the path that connects them.</summary>
public sealed class MapLayoutTests : GameTest
{
    readonly ProgressionEventDefaultConfig pieces = ProgressionEventDefaultConfig.Create();

    /// <summary>
    /// Besides the shortest path, four consecutive counts cover each remainder modulo 4, and so
    /// each way the alternating segments can end.
    /// </summary>
    [Theory]
    [InlineData(2), InlineData(11), InlineData(12), InlineData(13), InlineData(14)]
    public void The_path_leads_upwards_past_every_level_to_the_door(int levels)
    {
        MapElementsLayoutHelper layout = new();
        layout.Initialize(new JourneyMapNodeTemplateProvider(null!, null!, pieces, levels), 1, levels + 1);
        var pipes = new MapPipeTemplateProvider(pieces, 1, levels);
        var path = new MapLineLayoutHelper(layout, pipes, 1, levels).MapLineCoords;

        // The sort is stable, so points of equal height keep their order and only a descent fails.
        Assert.Equal(path.OrderBy(static point => point.Y), path);
        for (var level = 1; level <= levels; level++)
        {
            var size = layout.GetMapElementSize(level);
            // The path has to pass within one unit of the top of each level, not of its position.
            var top = layout.GetMapElementPosition(level) + new Vector2(0, size.Y);
            var distance = path.Min(point => Vector2.Distance(point, top));
            Assert.InRange(distance, 0, 1);
        }

        var end = layout.GetMapElementPosition(levels + 1);
        Assert.Equal(new Vector2(0, end.Y + MapElementController.DoorHeight), path[^1]);
        Assert.Equal(layout.MapElementsRectHeightSum, end.Y + layout.GetMapElementSize(levels + 1).Y);
    }

    [Fact]
    public void The_path_has_a_segment_for_every_second_level_in_rotation()
    {
        // Levels 1 and 20 bound the range and get the start and end pieces. Between them even
        // levels alternate between two segments and odd ones get none.
        MapPipeTemplateProvider pipes = new(pieces, 1, 20);
        var segments = pieces.mapPipeGroups;
        Assert.Equal(pieces.mapPipeStart, pipes.GetTemplate(1));
        Assert.Equal(segments[1], pipes.GetTemplate(2));
        Assert.Null(pipes.GetTemplate(3));
        Assert.Equal(segments[0], pipes.GetTemplate(4));
        Assert.Null(pipes.GetTemplate(5));
        Assert.Equal(segments[1], pipes.GetTemplate(6));
        Assert.Equal(pieces.mapPipeEnd, pipes.GetTemplate(20));
    }

    /// <summary>
    /// The expected index is (level - 1) / 2 modulo 4: level 7 gives 3, and level 9 gives 4, which
    /// wraps to 0.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 1)]
    [InlineData(5, 2)]
    [InlineData(7, 3)]
    [InlineData(9, 0)]
    public void The_four_images_beside_the_path_are_used_in_rotation(int level, int image) =>
        Assert.Equal(image, MapImageObjectsPoolHelper.GetImageIndexForLevel(level, 4));
}
