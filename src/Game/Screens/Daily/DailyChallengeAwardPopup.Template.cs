/*
 * Builds the award popup's object tree and the clips that open and close it. Build also fills the
 * popup's fields for the month text, the collect button and the parent of the flying gem. The
 * clips address their targets by object name, so a box renamed here must be renamed in the clips
 * too. The opening clip calls Celebrate while the gem is still growing, and the closing clip ends
 * by starting the gem's flight.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyChallengeAwardPopup
{
    /// <summary>
    /// OnClose also uses this to fade a gem that cannot fly, so that it vanishes together with the
    /// light and the shade.
    /// </summary>
    const float ClosingSeconds = 0.2f;
    const float GemSize = 380;
    /// <summary>
    /// Light and gem share this offset, and the panel hangs 480 below it, at 250 - 480 = -230.
    /// </summary>
    const float GemY = 250;

    /// <summary>The gem grows out of the light. On closing, everything around the gem fades out.</summary>
    static readonly AnimatorGraph motion = ScreenAnimations.Make(
        opening: new Clip("Opening", 0.9f)
            .Alpha("", new(0, 0), new(0.15f, 1))
            .Alpha("Light", new(0, 0), new(0.2f, 0), new(0.6f, 1))
            .Scale("Light", new(0, 0.3f), new(0.2f, 0.3f), new(0.8f, 1))
            .Scale("Gem", new(0, 0), new(0.2f, 0), new(0.5f, 1.15f), new(0.7f, 1, Ease.InOutQuad))
            .Alpha("Panel", new(0, 0), new(0.55f, 0), new(0.65f, 1))
            .Scale("Panel", new(0, 0.84f), new(0.55f, 0.84f), new(0.75f, 1.025f), new(0.9f, 1))
            .Call<DailyChallengeAwardPopup>(0.45f, static p => p.Celebrate()),
        closing: new Clip("Close", ClosingSeconds)
            .Alpha("Light", new ClipKey(ClosingSeconds, 0))
            .Alpha("Panel", new ClipKey(0.12f, 0))
            .Alpha("Shade", new ClipKey(ClosingSeconds, 0))
            .Call<DailyChallengeAwardPopup>(ClosingSeconds, static p => p.StartFlyAnimation()));

    public static SceneObject Build()
    {
        var root = Box("DailyChallengeAwardPopup").Fill()
            .Add(out DailyChallengeAwardPopup popup)
            .WithOpenCloseAnimations(motion)
            .Add(out ClosePopupOnTapBehaviour _);
        popup.Transparent = true;

        var shade = Box("Shade").Fill().Add(out CanvasGroup _).Add(out Image shadeImage);
        shadeImage.Color = Dusk;
        shadeImage.RepeatsInMargins = true;

        var light = Box("Light").Pin(Align.Center, 0, GemY).Add(out CanvasGroup _)
            .With(Rays(1080).Pin(Align.Center));
        var gem = Box("Gem").Size(GemSize, GemSize).Pin(Align.Center, 0, GemY).Get(out popup.flyItemParent);
        // The gem comes last and stays outside "Light" and "Panel", so the fades of the closing
        // clip leave it visible for the flight.
        return root.With(shade, light, BuildPanel(popup), gem);
    }

    static SceneObject BuildPanel(DailyChallengeAwardPopup popup)
    {
        var title = Title("A gem for you!").Term("Daily/Award").Fitted();
        // Stays empty until OnScreenLoaded passes the pending gem's date to the month viewer.
        var month = Text("").Add(out popup.month);
        popup.month.patternTerm = "Common/Patterns/Month";
        var collectButton = MainButton("Collect").Term("Rewards/Collect").Width(420)
            .Get(out popup.tapToCollectButton).OnClick(popup, static p => p.OnCollectClick());

        return Card("Panel").Size(760, 400).Pin(Align.Center, 0, GemY - 480)
            .Add(out CanvasGroup _).Add(out GroupFadeLayer _)
            .AsColumn(spacing: 18, around: 48)
            .With(title, month, collectButton);
    }
}
