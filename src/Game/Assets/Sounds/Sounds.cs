using System.Runtime.CompilerServices;
using Corvantis.Sound;
using Zorvane.Engine;
using static Zorvane.Scripts.Assets.Instrument;

namespace Zorvane.Scripts.Assets;

/// <summary>The game's own sounds, short, wooden and glassy, on one scale, so that any order of them sounds right. Each is made when first needed.</summary>
public static class Sounds
{
    /// <summary>Clears of one combo climb this many steps; later ones stay at the top.</summary>
    public const int ClearSteps = 10;

    const string EffectsVolume = "SoundEffectsVolume", MusicVolume = "MusicVolume";

    static readonly Dictionary<string, SoundEffect> made = [];
    static readonly Lazy<SoundClip> music = new(static () => Tune.Render("Music", 0.25f));

    static Sounds() => Statics.OnReset(static () =>
    {
        Mixer.Set(EffectsVolume, 0);
        Mixer.Set(MusicVolume, 0);
    });

    /// <summary>What everything is heard through.</summary>
    public static Mixer Mixer { get; } = new() { Name = "Mixer" };
    public static MixerGroup EffectsGroup { get; } = Mixer.Add("Effects", EffectsVolume);
    public static MixerGroup MusicGroup { get; } = Mixer.Add("Music", MusicVolume);

    public static SoundEffect PickUp => Make(0.22f, static s => s.Play(Wood, 0, 4).Play(Wood, 0.035f, 5, 0.7f));
    public static SoundEffect Drop => Make(0.35f, static s => s.Play(Wood, 0, -5).Play(Wood, 0.012f, 0, 0.5f));
    public static SoundEffect WrongDrop => Make(0.36f, static s => s.Play(Wood, 0, -4).Play(Wood, 0.09f, -6, 0.9f));
    public static SoundEffect Win => Make(0.42f, static s => Run(s, Glass, 0.09f, 0, 2, 3, 5, 7).Play(Chime, 0.45f, 5, 0.7f).Play(Chime, 0.45f, 10, 0.6f));
    public static SoundEffect Lose => Make(0.32f, static s => Run(s, Glass, 0.19f, 3, 2, 0).Play(Chime, 0.57f, -5, 0.9f));
    public static SoundEffect Button => Make(0.2f, static s => s.Play(Wood, 0, 2));
    public static SoundEffect Toggle => Make(0.2f, static s => s.Play(Wood, 0, 2, 0.7f).Play(Wood, 0.05f, 4));
    public static SoundEffect CountTick => Make(0.12f, static s => s.Play(Wood, 0, 7));
    public static SoundEffect Coin => Make(0.18f, static s => s.Play(Glass, 0, 9, 0.7f).Play(Glass, 0.06f, 12));
    // One group: where a popup takes the place of another, only the one that comes is heard.
    public static SoundEffect PopupOpen => Make(0.2f, static s => Run(s, Glass, 0.06f, 0, 3), group: "Popup");
    public static SoundEffect PopupClose => Make(0.18f, static s => Run(s, Glass, 0.06f, 3, 0), group: "Popup");

    public static SoundEffect Rustle => Make(0.22f, static s => s.Play(Wood, 0, 6, 0.6f).Play(Wood, 0.03f, 9, 0.7f).Play(Wood, 0.07f, 7, 0.5f));
    public static SoundEffect Clack => Make(0.28f, static s => s.Play(Wood, 0, 1).Play(Wood, 0.05f, 3, 0.8f));
    public static SoundEffect Knock => Make(0.4f, static s => s.Play(Wood, 0, -6).Play(Wood, 0.08f, -6, 0.5f));
    public static SoundEffect Flap => Make(0.22f, static s => s.Play(Wood, 0, 3, 0.7f).Play(Wood, 0.045f, -2));
    public static SoundEffect Pop => Make(0.2f, static s => s.Play(Wood, 0, 8).Play(Glass, 0.015f, 13, 0.35f));
    public static SoundEffect Crack => Make(0.22f, static s => Run(s, Glass, 0.022f, 14, 11, 16, 12));
    public static SoundEffect Gather => Make(0.18f, static s => Run(s, Glass, 0.05f, 7, 9));
    public static SoundEffect Unfold => Make(0.28f, static s => Run(s, Chime, 0.07f, 0, 2, 4, 5));

    /// <summary>Eight slow bars that start anew without a seam. They take a moment to make, and any thread may do it.</summary>
    public static SoundClip Music => music.Value;

    /// <summary>A cleared region: the higher the combo, the higher the note.</summary>
    public static SoundEffect Clear(int combo)
    {
        var step = Math.Clamp(combo, 0, ClearSteps - 1);
        return Make(0.4f, s => s.Play(Wood, 0, step, 0.5f).Play(Glass, 0, step).Play(Glass, 0.055f, step + 2, 0.8f), name: $"Clear{step}");
    }

    static Score Run(Score score, Instrument instrument, float seconds, params ReadOnlySpan<int> steps)
    {
        for (var i = 0; i < steps.Length; i++) score.Play(instrument, i * seconds, steps[i]);
        return score;
    }

    static SoundEffect Make(float peak, Func<Score, Score> write, string group = "", [CallerMemberName] string name = "") =>
        made.GetValueOrDefault(name) ??
        (made[name] = new() { Name = name, AudioClip = write(new()).Render(name, peak), MixerGroup = EffectsGroup, GroupId = group });
}
