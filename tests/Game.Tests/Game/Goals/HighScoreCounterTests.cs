using System.Numerics;
using Zorvane.Engine;
using Zorvane.Scripts.Game;
using static Zorvane.Scripts.Game.ScoreInfo.ScoreType;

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

    readonly Player player;

    public HighScoreCounterTests()
    {
        StartScene.Load();
        Host.Run(1);
        player = new(Host);
        PreparedGame.SetBestScores(allTime: 900, 50, 80, 110, 300);
        PreparedGame.OpenClassic(70, Row, "111", "1", "1");
        Host.Run(1.5);
    }

    static HighScoreCounter Strip => Scene.Find<HighScoreCounter>()!;

    /// <summary>The line that lies in the strip's window, or none while it moves.</summary>
    static (ScoreInfo.ScoreType Type, string Score)? InView => Strip.scoreLabelsSorted
        .Where(static line => Vector3.Distance(line.Rectangle.WorldMiddle, Strip.Rectangle.WorldMiddle) < 0.01f)
        .Select(static line => ((ScoreInfo.ScoreType, string)?)(line.GetScoreType(), line.scoreText.Text)).FirstOrDefault();

    [Fact]
    public void The_strip_shows_the_record_to_beat_and_scrolls_on_when_it_is_passed()
    {
        Assert.Equal((ThisWeek, "80"), InView);
        player.Drag(Player.Game.figureControllers[0], new(3, 4));   // 91 points
        Assert.Equal((ThisMonth, "110"), InView);
    }

    [Fact]
    public void Turned_by_hand_the_strip_goes_round_and_comes_back()
    {
        var line = Strip.scoreLabelsSorted[0].Rectangle.Size.Y + Strip.verticalLayoutGroup.Spacing;
        Turn(-3 * line);
        Assert.Equal((AllTime, "900"), InView);
        Host.Run(1.5);
        Assert.Equal((ThisWeek, "80"), InView);
        Turn(3 * line);
        Assert.Equal((ThisYear, "300"), InView);
    }

    /// <summary>Drags the strip by so many units, in many small steps.</summary>
    void Turn(float by)
    {
        var from = Camera.Main!.ToScreen(Strip.Rectangle.WorldMiddle);
        InputFeed.Move(new(from.X, from.Y));
        InputFeed.Press();
        Host.Frame();
        for (var i = 1; i <= 40; i++)
        {
            InputFeed.Move(new(from.X, from.Y + by / 2 * i / 40));   // half as many pixels as units
            Host.Frame();
        }
        InputFeed.Release();
        Host.Run(0.9);
    }
}
