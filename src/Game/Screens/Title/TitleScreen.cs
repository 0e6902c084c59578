using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The title screen, shown while the game starts. The game's name stays in place if the lobby shows it as well.
/// </summary>
public sealed class TitleScreen : Component
{
    /// <summary>
    /// How long to wait for the first screen to open, and how long each part of the title takes to fade out.
    /// </summary>
    const float Opening = 0.25f;
    const float Fading = 0.12f;

    const string Waiting = "Waiting";

    /// <summary>Fades in the loading indicator if the game takes a while to start.</summary>
    static readonly Clip spinnerFadeIn = new Clip("Patience", 1.2f).Alpha("", new(0, 0), new(0.9f, 0), new(1.2f, 1));

    public static SceneObject Build()
    {
        var page = Page("Screen_TitleScreen").Add(out TitleScreen _).With(LobbyContent.Build(Title("Zorvane", Huge), titleStays: true).With(
            Box(Waiting).Size(72, 72).Pin(Align.Center, 0, -480)
                .Add(out CanvasGroup spinnerGroup).Add(out ClipPlayer player).With(Spinner().Fill())));
        player.Clips = [spinnerFadeIn];
        player.PlayOnEnable = true;
        spinnerGroup.Alpha = 0;
        return page;
    }

    /// <summary>
    /// Fades out to reveal the first screen, which is opening below. The game's name fades out first. If the lobby
    /// shows it in the same place, it fades out last instead, so that it appears to stay.
    /// </summary>
    public void FadeOut()
    {
        Get<CanvasGroup>()!.TakesHits = false;
        Run(FadeOutParts());
    }

    IEnumerator FadeOutParts()
    {
        yield return null;   // after this frame the first screen is laid out, and the lobby knows whether it has space for the name
        var nameStays = Scene.Find<HomeScreen>()?.GetInChildren<LobbyContent>() is { IsTitleVisible: true };
        Object.FindChildRecursively(Waiting)!.Get<ClipPlayer>()!.Stop();
        Fade(Waiting, after: 0);
        Fade("Ground", after: nameStays ? 0 : Fading);
        Fade("Things", after: nameStays ? Opening : 0);
        yield return Wait.Seconds(Opening + Fading);
        Object.Destroy();
    }

    void Fade(string part, float after) => Tweens.Fade(Object.FindChildRecursively(part)!.Get<CanvasGroup>()!, 0, Fading).Delay(after);
}
