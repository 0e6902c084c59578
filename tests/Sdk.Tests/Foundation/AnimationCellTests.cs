/*
 * Checks the poses of animated cells at the start, on the way and at the end, and the moment of
 * their next event. Cells made by CreateCell raise the shared counter nextEvents, which begins at
 * 0 because xUnit creates a new instance of the class for each test.
 */
namespace Zorvane.Game.Tests;

public sealed class AnimationCellTests : GameTest
{
    /// <summary>The angles between which an object swings by default.</summary>
    const float StartAngle = -10;
    const float WidestAngle = 15;

    int nextEvents;

    AnimationCell CreateCell(AnimationCellSettings settings)
    {
        var cell = SceneObject.Create("cell").Add<AnimationCell>();
        cell.settings = settings;
        cell.nextEvent.Add(() => nextEvents++);
        return cell;
    }

    Rectangle Play(AnimationCellSettings settings)
    {
        var cell = CreateCell(settings);
        cell.Play();
        return cell.Rectangle;
    }

    [Fact]
    public void A_rotated_object_swings_and_comes_to_rest()
    {
        var rectangle = Play(new AnimationCellSettingsRotate { length = 1 });
        Assert.Equal(StartAngle, rectangle.RotationZ, 0.01);

        Host.Run(0.5);
        Assert.Equal(WidestAngle, rectangle.RotationZ, 0.5);
        Assert.Equal(0, nextEvents);

        // Makes 1.02 s in total, just past the length of 1 s. Without a timed event, the next
        // event comes at the end.
        Host.Run(0.52);
        Assert.Equal(0, rectangle.RotationZ, 0.005);
        Assert.Equal(1, nextEvents);
    }

    [Fact]
    public void A_timed_cell_raises_its_next_event_before_it_ends()
    {
        var rectangle = Play(new AnimationCellSettingsScale { length = 1, timedEvent = true, eventTime = 0.25f });
        Assert.Equal(0, rectangle.LocalScale.X);

        Host.Run(0.2);
        Assert.Equal(0, nextEvents);

        // 0.3 s have passed now, which is after the event time of 0.25 but well before the end.
        Host.Run(0.1);
        Assert.Equal(1, nextEvents);

        Host.Run(0.8);
        Assert.Equal(1, rectangle.LocalScale.X, 0.001);
    }

    [Fact]
    public void All_cells_of_a_sequence_play_at_the_same_time()
    {
        var sequence = SceneObject.Create("sequence").Add<AnimationSequence>();
        var settings = new AnimationCellSettingsRotate { length = 1 };
        sequence.cells = [CreateCell(settings), CreateCell(settings)];
        sequence.Play(pause: false);
        // No frame has run yet, so neither cell can have waited for the other.
        Assert.All(sequence.cells, static cell => Assert.Equal(StartAngle, cell.Rectangle.RotationZ, 0.01));
    }
}
