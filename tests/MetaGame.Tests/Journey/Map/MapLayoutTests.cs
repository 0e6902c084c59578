using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>The positions of the levels on a map, and the path that connects them.</summary>
public sealed class MapLayoutTests : GameTest
{
    readonly ProgressionEventDefaultConfig pieces = ProgressionEventDefaultConfig.Create();

    [Theory]
    [InlineData(2), InlineData(11), InlineData(12), InlineData(13), InlineData(14)]
    public void The_path_leads_upwards_past_every_level_to_the_door(int levels)
    {
        MapElementsLayoutHelper layout = new();
        layout.Initialize(new JourneyMapNodeTemplateProvider(null!, null!, pieces, levels), 1, levels + 1);
        var pipes = new MapPipeTemplateProvider(pieces, 1, levels);
        var path = new MapLineLayoutHelper(layout, pipes, 1, levels).MapLineCoords;

        Assert.Equal(path.OrderBy(static point => point.Y), path);
        for (var level = 1; level <= levels; level++)
        {
            var size = layout.GetMapElementSize(level);
            var top = layout.GetMapElementPosition(level) + new Vector2(0, size.Y);
            var distance = path.Min(point => Vector2.Distance(point, top));
            Assert.InRange(distance, 0, 1);
        }

        var end = layout.GetMapElementPosition(levels + 1);
        Assert.Equal(new Vector2(0, end.Y + MapElementController.DoorHeight), path[^1]);
        Assert.Equal(layout.MapElementsRectHeightSum, end.Y + layout.GetMapElementSize(levels + 1).Y);
    }

    [Fact]
    public void Path_segments_and_images_are_used_in_rotation()
    {
        MapPipeTemplateProvider pipes = new(pieces, 1, 20);
        var groups = pieces.mapPipeGroups;
        Assert.Equal(
            [pieces.mapPipeStart, groups[1], null, groups[0], null, groups[1], pieces.mapPipeEnd],
            new[] { 1, 2, 3, 4, 5, 6, 20 }.Select(pipes.GetTemplate));

        Assert.Equal(
            [0, 1, 2, 3, 0],
            new[] { 1, 3, 5, 7, 9 }.Select(static level => MapImageObjectsPoolHelper.GetImageIndexForLevel(level, 4)));
    }
}
