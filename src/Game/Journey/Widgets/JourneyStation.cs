/*
 * Shows one level of the path as a disc with its number and, if there is something left to win, a
 * gift. Build stacks all three discs in the same place, and Show then picks one by comparing the
 * level's number with the count of levels won. Show can be called repeatedly, since it sets every
 * part again whenever it has a level.
 */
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

    public static SceneObject Build()
    {
        var root = Box("Station").Size(108, 108).Add(out JourneyStation station);
        station.won = Disc(top: 0x48C4AA, bottom: 0x249080, lip: 0x15635A);
        station.next = Disc(top: 0xFFD872, bottom: 0xF2A933, lip: 0xB47012);
        station.later = Disc(top: 0xFFFEFA, bottom: 0xEFE7D4, lip: 0xB9AF98);
        var number = Title("1", Medium).Aligned(Align.Center).Pin(Align.Center, y: 4).Get(out station.number);
        station.reward = Token(Icons.Gift, 56).Pin(Align.TopRight, -12, -12);
        return root.With(station.won, station.next, station.later, number, station.reward);
    }

    /// <param name="level">The level to show, or null to hide the station because the journey has fewer levels.</param>
    public void Show(Level<IGameLogicComponentsProvider>? level, int levelsWon)
    {
        // Also turns a station back on that an earlier call with null had hidden.
        Object.SetActive(level is not null);
        if (level is null) return;

        var state = GetState(level.Number, levelsWon);
        won.SetActive(state == State.Won);
        next.SetActive(state == State.Next);
        later.SetActive(state == State.Later);
        // The gift disappears once the level is won, and levels with a null or empty reward list
        // never show it.
        reward.SetActive(state != State.Won && level.Rewards is { Count: > 0 });

        number.Text = level.Number.ToString(CultureInfo.InvariantCulture);
        number.FaceColor = state == State.Won ? Bright : Ink;
    }

    static State GetState(int level, int levelsWon)
    {
        // Level numbers start at 1. With 4 levels won, levels 1 to 4 are won, 5 is next and 6 is
        // later; with none won, level 1 is next.
        if (level <= levelsWon) return State.Won;
        return level == levelsWon + 1 ? State.Next : State.Later;
    }

    /// <summary>Builds a disc with a gradient face above a lip.</summary>
    static SceneObject Disc(uint top, uint bottom, uint lip)
    {
        // The key holds all three colours, and the static lambda can read nothing else, so a
        // drawing cannot depend on a value that its key lacks.
        var sprite = Brush.Shared(
            "Disc", (top, bottom, lip), static colors => DrawDisc(colors.top, colors.bottom, colors.lip));
        return Art(sprite).Fill();
    }

    static Sprite DrawDisc(uint top, uint bottom, uint lip)
    {
        return Sprite.Draw(108, 108, Draw, bleed: 30);

        void Draw(SKCanvas canvas)
        {
            // Half of the face's 98 units, which makes the rounded square a full circle. Change it
            // together with the face's size.
            const float corner = 49;
            const float depth = 10;
            var face = new SKRect(5, 0, 103, 98);
            canvas.Shadow(face with { Bottom = face.Bottom + depth }, corner, below: 6, blur: 6, strength: 0.2f);
            // The lip is the same circle moved down by 10, ending at the sprite's bottom edge of
            // 108. The face is drawn after it and covers all but a crescent at the bottom.
            canvas.RoundRect(face with { Top = depth, Bottom = face.Bottom + depth }, corner, Opaque(lip));
            canvas.RoundRect(face, corner, Opaque(top), Opaque(bottom));
            canvas.Rim(face, corner, 4, SKColors.White.WithAlpha(170), SKColors.White.WithAlpha(0));
        }
    }
}
