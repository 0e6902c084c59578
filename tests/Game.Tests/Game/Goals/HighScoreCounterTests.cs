using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class HighScoreCounterTests : GameTest
{
    const string Row = """
        .........
        .........
        .........
        .........
        ###...###
        .........
        .........
        .........
        .........
        """;

    public HighScoreCounterTests()
    {
        Program.Start();
    }

    static HighScoreCounter Strip => Scene.Find<HighScoreCounter>()!;

    /// <summary>What the line in the strip's window says; nothing while the strip moves.</summary>
    static string Shown => string.Join(' ',
        from line in Strip.scoreLabelsSorted
        where Vector3.Distance(line.Rectangle.WorldMiddle, Strip.Rectangle.WorldMiddle) < 0.01f
        from text in line.GetAllInChildren<TextLabel>()
        select text.Text);

    /// <summary>The first figure earns 21 points in the middle of the row.</summary>
    void Open(int score)
    {
        PreparedGame.OpenClassic(score, Row, "111", "1", "1");
        Host.Run(1.5);
    }

    /// <summary>The strip follows the score that is shown, which counts.</summary>
    void ClearRow()
    {
        Player.Drag(Player.Game.figureControllers[0], new(3, 4));
        Host.Run(0.5);
    }

    [Fact]
    public void The_strip_shows_the_record_to_beat_and_scrolls_on_when_it_is_passed()
    {
        PreparedGame.SetBestScores(allTime: 900, 50, 80, 110, 300);
        Open(score: 70);
        Assert.Equal("Best this week 80", Shown);
        ClearRow();
        Assert.Equal("Best this month 110", Shown);
    }

    [Fact]
    public void A_game_that_passes_every_record_holds_the_new_one()
    {
        PreparedGame.SetBestScores(allTime: 80, 50, 50, 50, 50);
        Open(score: 70);
        Assert.Equal("Best 80", Shown);
        ClearRow();
        Assert.Equal("New record!", Shown);
    }

    [Fact]
    public void The_first_game_has_no_record_to_beat()
    {
        Open(score: 0);
        Assert.Equal("Set your first record", Shown);
        ClearRow();
        Assert.Equal("Set your first record", Shown);
    }

    [Fact]
    public void Turned_by_hand_the_strip_goes_round_and_comes_back()
    {
        PreparedGame.SetBestScores(allTime: 900, 50, 80, 110, 300);
        Open(score: 70);
        var line = Strip.scoreLabelsSorted[0].Rectangle.Size.Y + Strip.verticalLayoutGroup.Spacing;
        Turn(-3 * line);
        Assert.Equal("Best 900", Shown);
        Host.Run(1.5);
        Assert.Equal("Best this week 80", Shown);
        Turn(3 * line);
        Assert.Equal("Best this year 300", Shown);
        Host.Run(1.5);
        Turn(line);
        Assert.Equal("Best today 70", Shown);   // the game has raised it
    }

    /// <summary>Drags the strip by so many units, in many small steps.</summary>
    void Turn(float by)
    {
        var from = Pixel.Of(Strip.Rectangle);
        InputFeed.Move(from);
        InputFeed.Press();
        Host.Frame();
        for (var i = 1; i <= 40; i++)
        {
            InputFeed.Move(from + new Vector2(0, by / 2 * i / 40));   // half as many pixels as units
            Host.Frame();
        }
        InputFeed.Release();
        Host.Run(0.9);
    }
}
