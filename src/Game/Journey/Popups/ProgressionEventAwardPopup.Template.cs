using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventAwardPopup
{
    const float Size = 420, Shown = 1.6f;

    static readonly AnimatorGraph motion = ScreenMotion.Make(
        opening: new Clip("Opening", Shown).Alpha("", new(0, 0), new(0.08f, 1))
            .Float<Image>(
                "", static i => i.Color.A, static (i, alpha) => i.Color = i.Color with { A = alpha }, new(0, 0), new(0.2f, Shade.A))
            .Scale("Award", new(0, 0), new(0.1f, 0), new(0.4f, 1.14f), new(0.6f, 1, Ease.InOutQuad))
            .Scale("Rays", new(0, 0.2f), new(0.25f, 0.2f), new(0.7f, 1)).Alpha("Rays", new(0, 0), new(0.25f, 0), new(0.5f, 1))
            .Alpha("Words", new(0, 0), new(0.4f, 0), new(0.6f, 1))
            .Scale("Collect", new(0, 0), new(0.7f, 0), new(0.9f, 1.06f), new(1, 1, Ease.InOutQuad))
            .Call<ProgressionEventAwardPopup>(0.22f, static p => p.Celebrate())
            .Call<ProgressionEventAwardPopup>(Shown, static p => p.AutoCollectAward()),
        closing: new Clip("Close", 0.22f)
            .Float<Image>("", static i => i.Color.A, static (i, alpha) => i.Color = i.Color with { A = alpha }, new ClipKey(0.2f, 0))
            .Alpha("Rays", new ClipKey(0.16f, 0)).Alpha("Words", new ClipKey(0.12f, 0))
            .Scale("Award", new ClipKey(0.2f, 1.08f, Ease.InOutQuad))
            .Call<ProgressionEventAwardPopup>(0.2f, static p => p.StartFlyAnimation()));

    public static SceneObject Build()
    {
        var root = Shaded("ProgressionEventAwardPopup").Add(out ProgressionEventAwardPopup popup).Add(out ClosePopupOnTapBehaviour _).With(
            Rays(1100).Pin(Align.Center, 0, 60).Add(out CanvasGroup _),
            Card("Words").AsRow().Padded(48, 48, 24, 24).Pin(Align.Center, 0, 500).Add(out CanvasGroup _)
                .With(Title("You found an award").Term("Journey/Award")),
            Box("Award").Size(Size, Size).Pin(Align.Center, 0, 60).Get(out popup.flyItemParent),
            Sparks(30).Pin(Align.Center, 0, 60),
            MainButton("Collect").Term("Rewards/Collect").Width(420).Pin(Align.Bottom, 0, 240).Get(out popup.tapToCollectButton)
                .OnClick(popup, static p => p.OnCollectClick()));
        root.Get<Animator>()!.Graph = motion;
        popup.Transparent = true;
        return root;
    }

    void Celebrate()
    {
        GetInChildren<ParticleSystem>()!.Play();
        Sounds.Win.Play();
    }
}
