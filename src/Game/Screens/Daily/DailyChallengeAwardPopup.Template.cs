using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyChallengeAwardPopup
{
    const float ClosingSeconds = 0.2f, GemSize = 380;

    /// <summary>The gem grows out of the light; when all else has gone, it flies on from where it is.</summary>
    static readonly AnimatorGraph motion = ScreenMotion.Make(
        opening: new Clip("Opening", 1.1f).Alpha("", new(0, 0), new(0.15f, 1))
            .Alpha("Light", new(0, 0), new(0.2f, 0), new(0.6f, 1)).Scale("Light", new(0, 0.3f), new(0.2f, 0.3f), new(0.8f, 1))
            .Scale("Gem", new(0, 0), new(0.2f, 0), new(0.5f, 1.15f), new(0.7f, 1, Ease.InOutQuad))
            .Alpha("Words", new(0, 0), new(0.5f, 0), new(0.7f, 1)).Y("Words", new(0, -40), new(0.5f, -40), new(0.75f, 0))
            .Scale("Collect", new(0, 0), new(0.8f, 0), new(0.95f, 1.06f), new(1.1f, 1, Ease.InOutQuad))
            .Call<DailyChallengeAwardPopup>(0.45f, static p => p.Celebrate()),
        closing: new Clip("Close", ClosingSeconds)
            .Alpha("Light", new ClipKey(ClosingSeconds, 0)).Alpha("Words", new ClipKey(0.1f, 0)).Alpha("Shade", new ClipKey(ClosingSeconds, 0))
            .Call<DailyChallengeAwardPopup>(ClosingSeconds, static p => p.StartFlyAnimation()));

    public static SceneObject Build()
    {
        var root = Box("DailyChallengeAwardPopup").Fill().Add(out DailyChallengeAwardPopup popup).Add(out CanvasGroup _)
            .Add(out Animator animator).Add(out ClosePopupOnTapBehaviour _).With(
                Box("Shade").Fill().Add(out CanvasGroup _).Add(out Image shade),
                Box("Light").Pin(Align.Center, 0, 90).Add(out CanvasGroup _).With(Rays(1200).Pin(Align.Center), Sparks(30).Pin(Align.Center)),
                Box("Gem").Size(GemSize, GemSize).Pin(Align.Center, 0, 90).Get(out popup.flyItemParent),
                Box("Words").Fill().Add(out CanvasGroup _).With(
                    Title("A gem for you!", Large).Term("Daily/Award").Tinted(Bright).Pin(Align.Center, 0, 470),
                    Text("").Tinted(Bright).Pin(Align.Center, 0, 400).Add(out popup.month)),
                MainButton("Collect").Term("Rewards/Collect").Width(420).Pin(Align.Center, 0, -330).Get(out popup.tapToCollectButton)
                    .OnClick(popup, static p => p.OnCollectClick()));
        (shade.Color, shade.GoesOnBeside) = (Shade, true);
        popup.month.patternTerm = "Common/Patterns/Month";
        (animator.Graph, animator.KeepState, popup.Transparent) = (motion, true, true);
        return root;
    }
}
