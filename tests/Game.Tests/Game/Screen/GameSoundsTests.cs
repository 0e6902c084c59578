namespace Zorvane.Game.Tests;

public sealed class GameSoundsTests : GameTest
{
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

    [Fact]
    public void The_first_figures_are_dealt_only_after_the_bank_becomes_visible()
    {
        Program.Start();
        var listener = new Listener();
        Zorvane.Engine.Sound.Output = listener;

        RunningGame.OpenClassic();
        for (var frame = 0; frame < 60 && !listener.Heard.Contains("Deal"); frame++) Host.Frame();
        Assert.InRange(Scene.Find<GameScreen>()!.bankGroup.Alpha, 0.3f, 1);
        Assert.All(
            Player.Game.figureControllers, static figure => Assert.InRange(figure.tilesHolder.LocalScale.X, 0, 0.5f));

        Host.Run(2);
        Assert.Single(listener.Heard, "Deal");
        Assert.All(Player.Game.figureControllers, static figure => Assert.Equal(1, figure.tilesHolder.LocalScale.X));
    }

    [Fact]
    public void A_move_plays_a_sound_for_each_of_its_effects()
    {
        Program.Start();
        PreparedGame.SetBestScores(allTime: 9000, 120, 9000, 9000, 9000);
        PreparedGame.OpenClassic(score: 100, """
            .........
            .........
            #######..
            .........
            ####.####
            ####.####
            .........
            ####.####
            .........
            """, "1", "1\n1", "11");
        Host.Run(1.5);
        var listener = new Listener();
        Zorvane.Engine.Sound.Output = listener;

        Assert.Equal(["PickUp", "Drop1", "Clear0"], SoundsOfMove(0, 4, 1));
        Assert.Equal(["PickUp", "Drop2", "Clear2", "Combo1", "Best"], SoundsOfMove(1, 4, 3));
        Assert.Equal(["PickUp", "Drop2", "Clear2", "Deal"], SoundsOfMove(2, 7, 6));
        Assert.Matches("^PickUp Drop.$", string.Join(' ', SoundsOfMove(0, 0, 0)));   // clears nothing

        PreparedGame.SetBestScores(allTime: 1);
        listener.Heard.Clear();
        Player.Game.ClearTheRegion(new(0, 0), LayoutConfigProvider.Row, LayoutConfigType.Regions);
        Host.Run(0.5);
        Assert.Equal(["Clear0", "Record"], listener.Heard);

        string[] SoundsOfMove(int slot, int x, int y)
        {
            listener.Heard.Clear();
            Player.Drag(Player.Game.figureControllers[slot], new(x, y));
            return [.. listener.Heard];
        }
    }

    [Fact]
    public void Sound_events_without_a_matching_sound_are_ignored()
    {
        Program.Start();
        var listener = new Listener();
        Zorvane.Engine.Sound.Output = listener;
        var view = SceneObject.Create("View").Add<SoundHelper>();
        view.sounds = [null, Sounds.Deal];
        listener.Heard.Clear();   // discards any sounds that were already playing

        for (var place = -1; place <= 2; place++) view.PlaySoundEvent(place);
        Assert.Equal(["Deal"], listener.Heard);
    }
}
