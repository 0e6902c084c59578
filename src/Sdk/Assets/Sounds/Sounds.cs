using System.Runtime.CompilerServices;
using static Zorvane.Scripts.Assets.Instrument;

namespace Zorvane.Scripts.Assets;

/// <summary>The game's sound effects and music. All use the same scale, so that they sound good in any order.</summary>
public static class Sounds
{
    const string EffectsVolume = "SoundEffectsVolume";
    const string MusicVolume = "MusicVolume";

    static readonly List<SoundEffect> effects = [];

    static Sounds() => Statics.OnReset(static () =>
    {
        Mixer.Set(EffectsVolume, 0);
        Mixer.Set(MusicVolume, 0);
        lastLanding = 0;
    });

    /// <summary>The mixer for all sounds.</summary>
    public static Mixer Mixer { get; } = new() { Name = "Mixer" };
    public static MixerGroup EffectsGroup { get; } = Mixer.Add("Effects", EffectsVolume);
    public static MixerGroup MusicGroup { get; } = Mixer.Add("Music", MusicVolume);

    public static IReadOnlyList<SoundEffect> Effects => effects;

    // In a score, Play takes the time of a note in seconds, its step on the scale and its volume. Run takes the time of
    // the first note, the interval between the notes, and their steps.

    // Moving figures. These sounds vary slightly in pitch, because they are played so often.
    public static SoundEffect PickUp { get; } =
        Make(volume: 0.12f, new Score().Play(Wood, 0, 2, 0.6f).Play(Wood, 0.03f, 4), vary: 0.01f);

    public static SoundEffect WrongDrop { get; } =
        Make(volume: 0.22f, new Score().Play(Wood, 0, -1).Play(Wood, 0.09f, -3, 0.8f), vary: 0.01f);

    /// <summary>Played when the next figures appear.</summary>
    public static SoundEffect Deal { get; } =
        Make(volume: 0.09f, new Score().Run(Wood, 0.1f, 0.05f, 0, 1, 3), vary: 0.01f);

    static readonly SoundEffect[] drops = Series(5, MakeDrop);

    /// <summary>
    /// Returns the sound for placing a figure on the board. Large figures sound heavier than small ones.
    /// </summary>
    public static SoundEffect Drop(int cells) => Of(drops, cells - 1);

    // Results of a move, and rewards.

    /// <summary>
    /// The delay between the sounds of a move and the sound of a new record, in seconds. The notes of the record
    /// therefore follow those of the move.
    /// </summary>
    public const float RecordDelay = 0.45f;

    static readonly SoundEffect[][] clears = Series(8, static shift => new[]
    {
        MakeClear(shift, "a", -5, -4, -3, -2, 0),
        MakeClear(shift, "b", -5, -3, -4, -2, 0),
    });

    /// <summary>Returns the sound for clearing tiles: a run of notes, in one of two variants.</summary>
    /// <param name="shift">The number of steps on the scale by which to raise the notes, up to a limit.</param>
    public static SoundEffect Clear(int shift) => PickRandom(Of(clears, shift));

    static readonly SoundEffect[] combos = Series(3, MakeCombo);

    /// <summary>
    /// Returns the sound for clearing several regions at once, which is played on top of <see cref="Clear"/>. More
    /// regions make it longer, up to a limit.
    /// </summary>
    /// <param name="extraRegions">The number of cleared regions after the first.</param>
    public static SoundEffect Combo(int extraRegions) => Of(combos, extraRegions - 1);

    const float LandingGap = 0.045f;
    static readonly SoundEffect[] landings = Series(4, MakeLanding);
    static double lastLanding;

    /// <summary>
    /// Plays the sound of a collected item that reaches its destination. The pitch is random, so that several in a row
    /// form a tune. Does nothing if the previous sound has only just started.
    /// </summary>
    public static void PlayRewardLanding()
    {
        if (Time.RealExact - lastLanding < LandingGap) return;

        lastLanding = Time.RealExact;
        PickRandom(landings).Play();
    }

    /// <summary>Played when coins burst out and fly to their counter.</summary>
    public static SoundEffect Coins { get; } = Make(volume: 0.1f, new Score().Run(Glass, 0, 0.03f, 5, 8, 7, 10));

    // Achievements and the end of a game.

    /// <summary>
    /// Played for the best score of a day, week, month or year. It is short, because it may be played several times in
    /// one game.
    /// </summary>
    public static SoundEffect Best { get; } =
        Make(volume: 0.18f, new Score().Run(Glass, 0.1f, 0.09f, 2, 3).Play(Chime, 0.28f, 5, 0.7f));

    public static SoundEffect Record { get; } = Make(volume: 0.22f, new Score()
        .Run(Glass, 0.1f, 0.09f, 0, 2, 3, 5)
        .Play(Chime, 0.5f, 3).Play(Chime, 0.5f, 5).Play(Chime, 0.5f, 7));

    public static SoundEffect Win { get; } = Make(volume: 0.32f, new Score()
        .Run(Glass, 0, 0.09f, 0, 2, 3, 5, 7)
        .Play(Chime, 0.45f, 0, 0.7f).Play(Chime, 0.45f, 5, 0.7f).Play(Chime, 0.45f, 10, 0.6f));

    /// <summary>Played when the map marks a level as won, and for similar successes.</summary>
    public static SoundEffect Bloom { get; } =
        Make(volume: 0.2f, new Score().Run(Glass, 0, 0.07f, 0, 2, 4).Play(Chime, 0.22f, 7, 0.6f));

    /// <summary>Played when a game is lost. Starts with a short pause.</summary>
    public static SoundEffect Lose { get; } =
        Make(volume: 0.23f, new Score().Run(Glass, 0.15f, 0.19f, 3, 2, 0).Play(Chime, 0.72f, -5));

    // Controls, popups and counters.
    public static SoundEffect Button { get; } = Make(volume: 0.18f, new Score().Play(Wood, 0, 2));

    public static SoundEffect Toggle { get; } =
        Make(volume: 0.14f, new Score().Play(Wood, 0, 2, 0.7f).Play(Wood, 0.05f, 4));

    // These share a group, so that only the later sound is heard when one popup replaces another.
    public static SoundEffect PopupOpen { get; } =
        Make(volume: 0.09f, new Score().Run(Glass, 0, 0.06f, 0, 3), group: "Popup");

    public static SoundEffect PopupClose { get; } =
        Make(volume: 0.09f, new Score().Run(Glass, 0, 0.06f, 3, 0), group: "Popup");

    static readonly SoundEffect[] ticks = Series(8, MakeTick);

    /// <summary>
    /// Returns the sound of a tick while counting up. The pitch rises with every second tick, up to a limit.
    /// </summary>
    public static SoundEffect CountTick(int tick) => Of(ticks, tick / 2);

    // Special tiles, power-ups and other effects.
    public static SoundEffect Rustle { get; } = Make(
        volume: 0.21f,
        new Score().Play(Wood, 0, 6, 0.6f).Play(Wood, 0.03f, 9, 0.7f).Play(Wood, 0.07f, 7, 0.5f),
        vary: 0.01f);

    public static SoundEffect Clack { get; } =
        Make(volume: 0.21f, new Score().Play(Wood, 0, 1).Play(Wood, 0.05f, 3, 0.8f), vary: 0.01f);

    public static SoundEffect Knock { get; } = Make(
        volume: 0.25f,
        new Score().Play(Wood, 0, -6).Play(Wood, 0, -1).Play(Wood, 0.08f, -6, 0.5f).Play(Wood, 0.08f, -1, 0.5f),
        vary: 0.01f);

    public static SoundEffect Flap { get; } =
        Make(volume: 0.18f, new Score().Play(Wood, 0, 3, 0.7f).Play(Wood, 0.045f, -2), vary: 0.01f);

    public static SoundEffect Pop { get; } =
        Make(volume: 0.2f, new Score().Play(Wood, 0, 5).Play(Glass, 0.015f, 10, 0.35f), vary: 0.006f);

    public static SoundEffect Crack { get; } = Make(
        volume: 0.1f,
        new Score().Run(Wood, 0, 0.018f, 9, 6).Run(Glass, 0.01f, 0.025f, 11, 8, 12, 9),
        vary: 0.006f);

    public static SoundEffect Unfold { get; } = Make(volume: 0.16f, new Score().Run(Chime, 0, 0.07f, 0, 2, 4, 5));

    /// <summary>The background music. It lasts more than two minutes.</summary>
    public static SoundClip Music { get; } = Tune.ToClip(nameof(Music), 0.18f);

    /// <summary>
    /// Renders all effects in advance, so that no move has to wait for its sound. Thread-safe, and can be called
    /// repeatedly.
    /// </summary>
    public static void Prepare()
    {
        foreach (var effect in effects) _ = effect.AudioClip!.Samples;
    }

    /// <summary>Returns an item of a series, or the nearest one if the index is out of range.</summary>
    static T Of<T>(T[] series, int index) => series[Math.Clamp(index, 0, series.Length - 1)];

    static SoundEffect PickRandom(SoundEffect[] variants) => variants[GlobalRandom.Range(0, variants.Length)];

    static T[] Series<T>(int count, Func<int, T> make)
    {
        var series = new T[count];
        for (var i = 0; i < count; i++) series[i] = make(i);
        return series;
    }

    static SoundEffect MakeDrop(int index)
    {
        var score = new Score().Play(Wood, 0, 1 - index).Play(Wood, 0.012f, 6 - index, 0.45f);
        return Make(0.24f + 0.03f * index, score, vary: 0.01f, name: $"Drop{index + 1}");
    }

    static SoundEffect MakeCombo(int index)
    {
        ReadOnlySpan<int> steps = [5, 7, 8, 10, 12];
        var score = new Score().Run(Chime, 0.22f, 0.07f, steps[..(index + 3)]);
        return Make(volume: 0.19f, score, name: $"Combo{index + 1}");
    }

    static SoundEffect MakeLanding(int index)
    {
        var score = new Score().Play(Wood, 0, 5 + index, 0.5f).Play(Glass, 0, 5 + index);
        return Make(volume: 0.13f, score, name: $"Landing{index}");
    }

    static SoundEffect MakeTick(int index) =>
        Make(volume: 0.11f, new Score().Play(Wood, 0, index), name: $"Tick{index}");

    static SoundEffect MakeClear(int shift, string variant, params int[] steps)
    {
        var score = new Score().Run(Glass, 0.12f, 0.045f, Array.ConvertAll(steps, step => step + shift));
        return Make(0.18f + 0.013f * shift, score, name: $"Clear{shift}{variant}");
    }

    static SoundEffect Make(
        float volume, Score score, float vary = 0, string group = "", [CallerMemberName] string name = "")
    {
        var effect = new SoundEffect
        {
            Name = name,
            AudioClip = score.ToClip(name, volume),
            PitchVariation = vary,
            MixerGroup = EffectsGroup,
            GroupId = group,
        };
        effects.Add(effect);
        return effect;
    }
}
