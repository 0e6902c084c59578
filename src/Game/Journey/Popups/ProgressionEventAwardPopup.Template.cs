/*
 * Builds the award popup's layout and the animation that drives it. The clips do more than move
 * parts: the opening one calls Celebrate and then AutoCollectAward, and the closing one calls
 * StartFlyAnimation. The public Build makes two templates that differ only in their opening, and
 * links the slower one to the first through afterCoinsTemplate, where ScreenTemplateOverride picks
 * it up.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventAwardPopup
{
    const float Size = 420;
    const float AutoCollectDelay = 1.5f;
    /// <summary>The time at which the award appears, in seconds.</summary>
    const float DefaultDelay = 0.1f;
    /// <summary>The same after a chest, whose coins have to leave the centre first.</summary>
    const float DelayAfterCoins = 0.75f;

    /// <param name="opening">The clip that the award's animation is added to.</param>
    /// <param name="at">The time at which the award appears, in seconds.</param>
    static AnimatorGraph Motion(Clip opening, float at)
    {
        // Times are offsets from the appearance, so both variants keep the same rhythm. With at =
        // 0.1, the award overshoots to 1.14 at 0.4 s and settles at 0.6 s. The button has its
        // final size at 1.0 s, which leaves 0.6 s to tap it before AutoCollectAward is called at
        // 1.6 s.
        opening
            .Scale("Award", new(0, 0), new(at, 0), new(at + 0.3f, 1.14f), new(at + 0.5f, 1, Ease.InOutQuad))
            .Scale("Rays", new(0, 0.2f), new(at + 0.15f, 0.2f), new(at + 0.6f, 1))
            .Alpha("Rays", new(0, 0), new(at + 0.15f, 0), new(at + 0.4f, 1))
            .Alpha("Words", new(0, 0), new(at + 0.3f, 0), new(at + 0.5f, 1))
            .Scale("Collect", new(0, 0), new(at + 0.6f, 0), new(at + 0.8f, 1.06f), new(at + 0.9f, 1, Ease.InOutQuad))
            .Call<ProgressionEventAwardPopup>(at + 0.12f, static p => p.Celebrate())
            .Call<ProgressionEventAwardPopup>(at + AutoCollectDelay, static p => p.AutoCollectAward());

        // The flight starts at 0.2 s, when the fades are over and the award has grown to 1.08,
        // just before the clip ends at 0.22 s.
        var closing = new Clip("Close", 0.22f)
            .Float<Image>(
                "",
                static image => image.Color.A,
                static (image, alpha) => image.Color = image.Color with { A = alpha },
                new ClipKey(0.2f, 0))
            .Alpha("Rays", new ClipKey(0.16f, 0))
            .Alpha("Words", new ClipKey(0.12f, 0))
            .Scale("Award", new ClipKey(0.2f, 1.08f, Ease.InOutQuad))
            .Call<ProgressionEventAwardPopup>(0.2f, static p => p.StartFlyAnimation());
        return ScreenAnimations.Make(opening, closing: closing);
    }

    public static SceneObject Build()
    {
        var motion = Motion(Opening(DefaultDelay).Darken(Dusk), DefaultDelay);
        var template = Build(motion);

        // The variant shown after a chest darkens almost at once. Otherwise, the map would flash up while the chest
        // popup closes.
        var motionAfterCoins = Motion(Opening(DelayAfterCoins), DelayAfterCoins);
        template.Get<ProgressionEventAwardPopup>()!.afterCoinsTemplate = Build(motionAfterCoins);
        return template;
    }

    /// <summary>
    /// The clip ends exactly when AutoCollectAward is called, for example at 0.1 + 1.5 = 1.6 s, so
    /// its length has to grow with that delay.
    /// </summary>
    static Clip Opening(float at) =>
        new Clip("Opening", length: at + AutoCollectDelay).Alpha("", new(0, 0), new(0.08f, 1));

    static SceneObject Build(AnimatorGraph motion)
    {
        var root = Stage("ProgressionEventAwardPopup", motion)
            .Add(out ProgressionEventAwardPopup popup)
            .Add(out ClosePopupOnTapBehaviour _);
        popup.Transparent = true;

        // Rays and words get a CanvasGroup because Motion animates their alpha. The award is only
        // scaled and needs none.
        var rays = Rays(1100).Pin(Align.Center, y: 60).Add(out CanvasGroup _);
        var title = Title("You found an award").Tinted(Bright).Term("Journey/Award");
        var words = Box("Words").AsRow().Pin(Align.Center, y: 500).Add(out CanvasGroup _).With(title);
        var award = Box("Award").Size(Size, Size).Pin(Align.Center, y: 60).Get(out popup.flyItemParent);
        var sparks = Sparks(30).Pin(Align.Center, y: 60);
        var collectButton = MainButton("Collect")
            .Term("Rewards/Collect")
            .Width(420)
            .Pin(Align.Center, y: -580)
            .Get(out popup.tapToCollectButton)
            .OnClick(popup, static p => p.OnCollectClick());
        return root.With(rays, words, award, sparks, collectButton);
    }

    void Celebrate()
    {
        GetInChildren<ParticleSystem>()!.Play();
        Sounds.Win.Play();
    }
}
