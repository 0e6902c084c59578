/*
 * Checks the sounds by their samples instead of by ear: loudness, clean edges, pitch and the mix
 * of many effects at once. Pitch is estimated by CountSwings(), which serves both the effects and
 * the music.
 */
namespace Zorvane.Game.Tests;

public sealed class SoundsTests
{
    [Fact]
    public void Effects_are_soft_and_begin_and_end_without_a_click()
    {
        Assert.All(Sounds.Effects, static effect =>
        {
            var clip = effect.AudioClip!;
            var samples = clip.ToFloats();
            // The lower limit rules out a nearly silent effect, and the upper one leaves room for
            // others playing at the same time.
            Assert.InRange(samples.Max(MathF.Abs), 0.1f, 0.6f);
            // A jump away from silence would be heard as a click, so both ends must be at or very
            // near zero.
            Assert.Equal(0, samples[0]);
            Assert.Equal(0, samples[^1], 1e-4f);
            Assert.InRange(clip.Length, 0.1f, 3.5f);
        });
    }

    [Fact]
    public void The_pitch_rises_with_the_streak()
    {
        int[] pitches = [.. Enumerable.Range(0, 8).Select(static streak => PitchOf(Sounds.Clear(streak)))];
        // Sorting and removing duplicates changes nothing only if each pitch is higher than the
        // one before: 200, 220, 220 would fail.
        Assert.Equal(pitches.Order().Distinct(), pitches);
    }

    [Fact]
    public void The_pitch_falls_with_the_figure_size()
    {
        int[] pitches = [.. Enumerable.Range(1, 5).Select(static size => PitchOf(Sounds.Drop(size)))];
        Assert.Equal(pitches.OrderDescending().Distinct(), pitches);
    }

    /// <summary>Approximates the pitch by counting the swings of the first half second.</summary>
    static int PitchOf(SoundEffect effect) => CountSwings(effect.AudioClip!.Samples[..(effect.AudioClip.Rate / 2)]);

    /// <summary>If only the bass were left at the end, the sound would swing much less often there.</summary>
    [Fact]
    public void The_melody_of_the_music_lasts_as_long_as_its_bass()
    {
        var samples = Sounds.Music.Samples;
        var quarter = samples.Length / 4;
        var first = CountSwings(samples[..quarter]);
        var last = CountSwings(samples[^quarter..]);
        // If the first quarter has 400 swings, the last one may have 200 to 800.
        Assert.InRange((double)last / first, 0.5, 2);
    }

    /// <summary>Counts how often the sound rises through zero.</summary>
    static int CountSwings(ReadOnlySpan<short> samples)
    {
        var swings = 0;
        for (var i = 1; i < samples.Length; i++)
        {
            // Zero counts as risen, so -3, 0, 5 is one swing and not two.
            if (samples[i - 1] < 0 && samples[i] >= 0) swings++;
        }
        return swings;
    }

    [Fact]
    public void The_loudest_possible_move_does_not_clip()
    {
        // Must be long enough for each clip including its delay, or adding it would go out of
        // range.
        var sum = new float[100_000];
        Add(Sounds.Drop(9));
        Add(Sounds.Clear(99));
        Add(Sounds.Combo(9));

        // The special tiles that the move clears.
        Add(Sounds.Unfold, 0.1f);
        Add(Sounds.Knock, 0.15f);
        Add(Sounds.Clack, 0.25f);
        Add(Sounds.Pop, 0.3f);

        Add(Sounds.Record, Sounds.RecordDelay);
        // Adding the two peaks covers the worst case, in which the music is loudest at the same
        // moment as the effects.
        Assert.InRange(sum.Max(MathF.Abs) + Sounds.Music.ToFloats().Max(MathF.Abs), 0, 1);

        void Add(SoundEffect effect, float afterSeconds = 0)
        {
            // Turns the delay into a number of samples: 0.25 seconds at a rate of 8000 would be
            // 2000.
            var start = (int)(afterSeconds * effect.AudioClip!.Rate);
            foreach (var (i, sample) in effect.AudioClip.ToFloats().Index()) sum[start + i] += sample;
        }
    }
}
