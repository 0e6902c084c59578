using System.Globalization;
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A level on the path of the journey widget: won, next or still to come.</summary>
public sealed class JourneyStation : Component
{
    enum State { Won, Next, Later }

    public TextLabel number = null!;
    public SceneObject won = null!;
    public SceneObject next = null!;
    public SceneObject later = null!;
    public SceneObject reward = null!;

    public static SceneObject Build() => Box("Station").Size(108, 108).Add(out JourneyStation station).With(
        Disc(0x48C4AA, 0x249080, 0x15635A).Get(out station.won),
        Disc(0xFFD872, 0xF2A933, 0xB47012).Get(out station.next),
        Disc(0xFFFEFA, 0xEFE7D4, 0xB9AF98).Get(out station.later),
        Title("1", Medium).Aligned(Align.Center).Pin(Align.Center, 0, 4).Get(out station.number),
        Token(Icons.Gift, 56).Pin(Align.TopRight, -12, -12).Get(out station.reward));

    /// <param name="level">The level to show, or null to hide the station because the journey has fewer levels.</param>
    public void Show(Level<IGameLogicComponentsProvider>? level, int levelsWon)
    {
        Object.SetActive(level is not null);
        if (level is null) return;
        var state = level.Number <= levelsWon ? State.Won : level.Number == levelsWon + 1 ? State.Next : State.Later;
        won.SetActive(state == State.Won);
        next.SetActive(state == State.Next);
        later.SetActive(state == State.Later);
        reward.SetActive(state != State.Won && level.Rewards is { Length: > 0 });
        number.Text = level.Number.ToString(CultureInfo.InvariantCulture);
        number.FaceColor = state == State.Won ? Bright : Ink;
    }

    static SceneObject Disc(uint top, uint bottom, uint lip) => Art(Brush.Shared("Disc", () => Sprite.Draw(108, 108, canvas =>
    {
        const float corner = 49;
        const float depth = 10;
        SKRect face = new(5, 0, 103, 98);
        canvas.Shadow(face with { Bottom = face.Bottom + depth }, corner, 6, 6, 0.2f);
        canvas.RoundRect(face with { Top = depth, Bottom = face.Bottom + depth }, corner, Opaque(lip));
        canvas.RoundRect(face, corner, Opaque(top), Opaque(bottom));
        canvas.Rim(face, corner, 4, SKColors.White.WithAlpha(170), SKColors.White.WithAlpha(0));
    }, bleed: 30), (int)top)).Fill();
}
