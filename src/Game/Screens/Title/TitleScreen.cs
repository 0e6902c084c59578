using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The title screen, shown while the game starts. The game's name stays in place if the lobby shows it as well.
/// </summary>
public sealed class TitleScreen : Component
{
    /// <summary>How long to wait for the first screen to open, in seconds.</summary>
    const float Opening = 0.25f;
    /// <summary>How long each part of the title takes to fade out, in seconds.</summary>
    const float Fading = 0.12f;

    const string Waiting = "Waiting";

    /// <summary>Fades in the loading indicator if the game takes a while to start.</summary>
    static readonly Clip spinnerFadeIn = new Clip("Patience", 1.2f).Alpha("", new(0, 0), new(0.9f, 0), new(1.2f, 1));

    public static SceneObject Build()
    {
        var spinner = Box(Waiting).Size(72, 72).Pin(Align.Center, 0, -480)
            .Add(out CanvasGroup spinnerGroup).Add(out ClipPlayer player).With(Spinner().Fill());
        spinnerGroup.Alpha = 0;
        player.PlayOnEnable = spinnerFadeIn;

        var content = LobbyContent.Build(Title("Zorvane", Huge), titleStays: true).With(spinner);
        return Page("Screen_TitleScreen").Add(out TitleScreen _).With(content);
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
        // After this frame the first screen is laid out, and the lobby knows whether it has space for the name.
        yield return null;
        var nameStays = Scene.Find<HomeScreen>()?.GetInChildren<LobbyContent>() is { IsTitleVisible: true };

        Object.FindChildRecursively(Waiting)!.Get<ClipPlayer>()!.Stop();
        Fade(Waiting, after: 0);
        Fade("Background", after: nameStays ? 0 : Fading);
        Fade("Foreground", after: nameStays ? Opening : 0);

        yield return Wait.Seconds(Opening + Fading);
        Object.Destroy();
    }

    void Fade(string part, float after)
    {
        var group = Object.FindChildRecursively(part)!.Get<CanvasGroup>()!;
        Tweens.Fade(group, 0, Fading).Delay(after);
    }
}
