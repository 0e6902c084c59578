/*
 * Checks how likely Orlwin is to appear after a game and which picture he then shows. The
 * probability is read from the data provider of a program that is only loaded, while the picture
 * needs a full game that ends on the result screen. Both tests set their overrides before the
 * program loads.
 */
using SkiaSharp;

namespace Zorvane.Game.Tests;

public sealed class OrlwinTests : GameTest
{
    /// <summary>
    /// The "classic" value applies to lost games only, and a combination without a key, such as a
    /// won daily challenge, gives 0.
    /// </summary>
    [Theory]
    [InlineData(GameLogic.GameMode.Classic, false, 0.1f)]
    [InlineData(GameLogic.GameMode.Classic, true, 0)]
    [InlineData(GameLogic.GameMode.Journey, true, 0.2f)]
    [InlineData(GameLogic.GameMode.Journey, false, 0.3f)]
    [InlineData(GameLogic.GameMode.DailyChallenge, true, 0)]   // not configured
    [InlineData(GameLogic.GameMode.DailyChallenge, false, 0.5f)]
    [InlineData(GameLogic.GameMode.Minigame, true, 0)]
    public void The_show_probability_is_configured_per_mode_and_result(
        GameLogic.GameMode mode, bool success, float expected)
    {
        SDK.RemoteConfig.SetLocalOverrides(
            """{"orw_end_popup_probabilities":{"classic":0.1,"journey_win":0.2,"journey_lose":0.3,"dc_lose":0.5}}""");
        Program.Load();
        Assert.Equal(expected, Scene.Container.Resolve<IOrlwinDataProvider>().GetShowProbability(new(mode, success)));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Orlwin_holds_up_a_star_only_if_the_target_score_was_reached(bool isReached)
    {
        // A probability of 1 makes Orlwin appear for certain, so that the test does not depend on
        // chance.
        SDK.RemoteConfig.SetLocalOverrides("""{"orw_end_popup_probabilities":{"journey_win":1,"journey_lose":1}}""");
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);
        Player.Game.DebugEndGame(win: isReached);
        WaitFor(static () => RunningGame.CurrentScreen is EndGameScreen);

        var orlwin = RunningGame.CurrentScreen.GetInChildren<OrlwinPopupUIStates>()!;
        using var picture = SKBitmap.Decode(orlwin.GetInChildren<Image>()!.Sprite!.Texture.ToPng());
        var placeOfStar = picture.GetPixel(20, 130);   // beside Orlwin, so otherwise transparent
        Assert.Equal(isReached, placeOfStar.Alpha > 0);
    }
}
