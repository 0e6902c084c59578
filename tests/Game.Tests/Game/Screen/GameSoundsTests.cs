namespace Zorvane.Game.Tests;

public sealed class GameSoundsTests : GameTest
{
    const string Board = """
        .........
        .........
        #######..
        .........
        ####.####
        ####.####
        .........
        ####.####
        .........
        """;

    /// <summary>Plays nothing, but records the names of all sounds except the music.</summary>
    sealed class Listener : ISoundOutput
    {
        public readonly List<string> Heard = [];

        public ISoundVoice? Start(SoundClip clip, double from, bool loop, float volume, float pitch)
        {
            if (clip != Sounds.Music) Heard.Add(clip.Name.TrimEnd('a', 'b'));   // clears come in two variants, a and b
            return null;
        }
    }

    static Listener Listen()
    {
        var listener = new Listener();
        Zorvane.Engine.Sound.Output = listener;
        listener.Heard.Clear();   // discards any sounds that were already playing
        return listener;
    }

    [Fact]
    public void The_first_figures_are_dealt_only_after_the_bank_becomes_visible()
    {
        Program.Start();
        var listener = Listen();

        RunningGame.OpenClassic();
        for (var frame = 0; frame < 60 && !listener.Heard.Contains("Deal"); frame++) Host.Frame();

        Assert.InRange(Scene.Find<GameScreen>()!.bankGroup.Alpha, 0.3f, 1);
        Assert.All(
            Player.Game.figureControllers, static figure => Assert.InRange(figure.tilesHolder.LocalScale.X, 0, 0.5f));

        Host.Run(2);
        Assert.Single(listener.Heard, "Deal");
        Assert.All(Player.Game.figureControllers, static figure => Assert.Equal(1, figure.tilesHolder.LocalScale.X));
    }

    /// <summary>
    /// Drops are numbered by their tiles, and clears by how much higher a streak or combo makes them sound.
    /// </summary>
    [Fact]
    public void A_move_plays_a_sound_for_each_of_its_effects()
    {
        Program.Start();
        PreparedGame.SetBestScores(allTime: 9000, today: 120, week: 205, month: 9000, year: 9000);
        PreparedGame.OpenClassic(score: 100, Board, "1", "1\n1", "11");
        Host.Run(1.5);
        var listener = Listen();

        // Completes a row.
        Place(figure: 0, column: 4, row: 1);
        Assert.Equal(["PickUp", "Drop1", "Clear0"], listener.Heard);

        // Completes two rows and beats the best score of today.
        Place(figure: 1, column: 4, row: 3);
        Assert.Equal(["PickUp", "Drop2", "Clear2", "Combo1", "Best"], listener.Heard);

        // Completes a row and uses up the bank.
        Place(figure: 2, column: 7, row: 6);
        Assert.Equal(["PickUp", "Drop2", "Clear2", "Deal"], listener.Heard);

        // Completes nothing, but beats the best score of the week as well. The size of the new figure is random.
        Place(figure: 0, column: 0, row: 0);
        Assert.Collection(
            listener.Heard,
            static first => Assert.Equal("PickUp", first),
            static second => Assert.Matches("^Drop.$", second),
            static third => Assert.Equal("Best", third));

        void Place(int figure, int column, int row)
        {
            listener.Heard.Clear();
            Player.Drag(Player.Game.figureControllers[figure], new(column, row));
        }
    }

    [Fact]
    public void A_power_up_that_beats_the_all_time_record_sounds_like_a_clear_and_a_record()
    {
        Program.Start();
        PreparedGame.SetBestScores(allTime: 101);
        PreparedGame.OpenClassic(score: 100, Board, "1", "1", "1");
        Host.Run(1.5);
        var listener = Listen();

        var rowOfEightTiles = new Coord(0, 1);
        Player.Game.ClearTheRegion(rowOfEightTiles, LayoutConfigProvider.Row, LayoutConfigType.Regions);
        Host.Run(0.5);

        Assert.Equal(["Clear0", "Record"], listener.Heard);
    }

    [Fact]
    public void Sound_events_without_a_matching_sound_are_ignored()
    {
        Program.Start();
        var listener = Listen();
        var view = SceneObject.Create("View").Add<SoundHelper>();
        view.sounds = [null, Sounds.Deal];

        for (var index = -1; index <= 2; index++) view.PlaySoundEvent(index);
        Assert.Equal(["Deal"], listener.Heard);
    }
}
