/*
 * Tests the strip in a classic game that names the next best score to beat. Each test prepares
 * saved best scores, opens a game with one row nearly complete, and clears that row to raise the
 * score by 21. CentredText then tells which line the strip has come to rest on. Since the score
 * counts up and the strip scrolls over several frames, Open, ClearRow and DragStrip all run the
 * game for a while before a test may read it.
 */
using System.Numerics;
using System.Text;

namespace Zorvane.Game.Tests;

public sealed class HighScoreCounterTests : GameTest
{
    /// <summary>
    /// The gap covers x = 3 to 5 in the middle row, y = 4, which is the same counted from the top
    /// or the bottom. A horizontal bar of three fills it.
    /// </summary>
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

    /// <summary>
    /// Searched for on every access, because some tests open several games and need the strip of
    /// the current one.
    /// </summary>
    static HighScoreCounter Strip => Scene.Find<HighScoreCounter>()!;

    /// <summary>The text of the line that is centred in the strip; empty while the strip is scrolling.</summary>
    static string CentredText => string.Join(' ',
        from line in Strip.scoreLabelsSorted
        where Vector3.Distance(line.Rectangle.WorldCenter, Strip.Rectangle.WorldCenter) < 0.01f
        from text in line.GetAllInChildren<TextLabel>()
        select text.Text);

    /// <summary>Opens a game in which the first figure earns 21 points by completing the row.</summary>
    void Open(int score)
    {
        PreparedGame.OpenClassic(score, Row, "111", "1", "1");
        Host.Run(1.5);
    }

    /// <summary>Clears the row and waits, because the strip follows the displayed score, which counts up.</summary>
    void ClearRow()
    {
        // Figure 0 is the bar "111" given to OpenClassic, and (3, 4) is the left end of the gap.
        Player.Drag(Player.Game.figureControllers[0], new(3, 4));
        Host.Run(0.5);
    }

    [Fact]
    public void The_strip_shows_the_record_to_beat_and_scrolls_to_the_next_once_beaten()
    {
        // A score of 70 has beaten the 50 of today, so the week with 80 is next. Clearing the row
        // gives 91, which passes 80 but not the 110 of the month.
        PreparedGame.SetBestScores(allTime: 900, today: 50, week: 80, month: 110, year: 300);
        Open(score: 70);
        Assert.Equal("Best this week 80", CentredText);

        ClearRow();

        Assert.Equal("Best this month 110", CentredText);
    }

    [Fact]
    public void Beating_every_record_shows_a_new_record()
    {
        // 70 beats all records but the overall one of 80; 91 beats that as well.
        PreparedGame.SetBestScores(allTime: 80, today: 50, week: 50, month: 50, year: 50);
        Open(score: 70);
        Assert.Equal("Best 80", CentredText);

        ClearRow();

        Assert.Equal("New record!", CentredText);
    }

    [Fact]
    public void The_first_game_has_no_record_to_beat()
    {
        RunningGame.OpenClassic();
        Host.Run(1);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);   // without a popup for the goal

        Open(score: 0);
        Assert.Equal("Set your first record", CentredText);

        // Scoring 21 points must not turn the text into a new record, as there was none to beat.
        ClearRow();

        Assert.Equal("Set your first record", CentredText);
    }

    [Fact]
    public void A_text_that_is_long_in_a_new_language_shrinks_to_fit_the_strip()
    {
        const string translation = "Stabilisci subito il tuo primo record";
        const string texts = $$"""{ "terms": { "Game/Best/First": { "en": "{{translation}}" } } }""";
        // Loaded before the game opens, so that the strip is built with the long text.
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(texts)));
        Open(score: 0);

        // The label must also be active, because a hidden one with the same text would say nothing
        // about what the player sees.
        var label = Strip.GetAllInChildren<TextLabel>()
            .First(static label => label.Text == translation && label.Object.ActiveInHierarchy);
        Assert.InRange(label.Preferred(Axis.Horizontal), 1, Strip.Rectangle.Size.X);
    }

    [Fact]
    public void A_record_stays_one_when_the_game_is_resumed_even_if_the_only_earlier_game_was_abandoned()
    {
        // The abandoned game leaves a record of 21. The next one starts at 10 and reaches 31,
        // which beats it.
        Open(score: 0);
        ClearRow();
        PressEscape();

        Open(score: 10);
        ClearRow();
        Assert.Equal("New record!", CentredText);

        PressEscape();
        // Resumes the second game with its 31 points. Its own score is by now among the saved ones
        // and must not count as the record to beat.
        Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: false, ScreenNames.LobbyScreen);
        Host.Run(1.5);
        Assert.Equal("New record!", CentredText);
    }

    [Fact]
    public void The_strip_can_be_dragged_in_a_loop_and_scrolls_back_by_itself()
    {
        PreparedGame.SetBestScores(allTime: 900, today: 50, week: 80, month: 110, year: 300);
        Open(score: 70);
        // The distance between two neighbouring lines, so that a drag by a multiple of it ends
        // exactly on a line.
        var lineHeight = Strip.scoreLabelsSorted[0].Rectangle.Size.Y + Strip.verticalLayoutGroup.Spacing;

        // The lines run today, week, month, year, overall. Three steps on from the week lead to
        // the overall record; three steps back pass today and wrap around to the year.
        DragStrip(-3 * lineHeight);
        Assert.Equal("Best 900", CentredText);
        Host.Run(1.5);
        Assert.Equal("Best this week 80", CentredText);

        DragStrip(3 * lineHeight);
        Assert.Equal("Best this year 300", CentredText);
        Host.Run(1.5);

        // The score is now 91, so the strip rests on the month, and two steps back lead to today.
        // The 50 saved there has been replaced by the running score.
        ClearRow();
        DragStrip(2 * lineHeight);
        Assert.Equal("Best today 91", CentredText);   // the score of the current game
        Host.Run(1.5);
        Assert.Equal("Best this month 110", CentredText);
    }

    /// <summary>Drags the strip by the given number of canvas units, in many small steps.</summary>
    void DragStrip(float by)
    {
        var from = Pixel.Of(Strip.Rectangle);
        var distance = by / 2;   // one pixel is two canvas units
        InputFeed.Move(from);
        InputFeed.Press();
        Host.Frame();

        for (var i = 1; i <= 40; i++)
        {
            // Computed from the start point in every step, so rounding errors do not add up and
            // the last step ends exactly at the full distance.
            InputFeed.Move(from + new Vector2(0, distance * i / 40));
            Host.Frame();
        }
        InputFeed.Release();
        // Long enough for the strip to settle on a line, but too short for it to scroll back; the
        // tests wait another 1.5 seconds for that.
        Host.Run(0.9);
    }
}
