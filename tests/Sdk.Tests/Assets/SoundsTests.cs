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
            Assert.InRange(samples.Max(MathF.Abs), 0.1f, 0.6f);
            Assert.Equal(0, samples[0]);
            Assert.Equal(0, samples[^1], 1e-4f);
            Assert.InRange(clip.Length, 0.1f, 3.5f);
        });
    }

    [Fact]
    public void The_pitch_rises_with_the_streak_and_falls_with_the_figure_size()
    {
        int[] clears = [.. Enumerable.Range(0, 8).Select(static streak => Pitch(Sounds.Clear(streak)))];
        Assert.Equal(clears.Order().Distinct(), clears);
        int[] drops = [.. Enumerable.Range(1, 5).Select(static size => Pitch(Sounds.Drop(size)))];
        Assert.Equal(drops.OrderDescending().Distinct(), drops);

        // Approximates the pitch by counting the rising zero crossings of the first half second.
        static int Pitch(SoundEffect effect) =>
            CountSwings(effect.AudioClip!.Samples[..(effect.AudioClip.Rate / 2)]);
    }

    [Fact]
    public void The_melody_of_the_music_lasts_as_long_as_its_bass()
    {
        var samples = Sounds.Music.Samples;
        var quarter = samples.Length / 4;
        var first = CountSwings(samples[..quarter]);
        var last = CountSwings(samples[^quarter..]);
        Assert.InRange((double)last / first, 0.5, 2);
    }

    static int CountSwings(ReadOnlySpan<short> samples)
    {
        var swings = 0;
        for (var i = 1; i < samples.Length; i++)
        {
            if (samples[i - 1] < 0 && samples[i] >= 0) swings++;
        }
        return swings;
    }

    [Fact]
    public void The_loudest_possible_move_does_not_clip()
    {
        var sum = new float[100_000];
        foreach (var effect in new[] { Sounds.Drop(9), Sounds.Clear(99), Sounds.Combo(9) }) Add(effect);
        // The special tiles that the move clears.
        Add(Sounds.Unfold, 0.1f);
        Add(Sounds.Knock, 0.15f);
        Add(Sounds.Clack, 0.25f);
        Add(Sounds.Pop, 0.3f);
        Add(Sounds.Record, Sounds.RecordDelay);
        Assert.InRange(sum.Max(MathF.Abs) + Sounds.Music.ToFloats().Max(MathF.Abs), 0, 1);

        void Add(SoundEffect effect, float at = 0)
        {
            var start = (int)(at * effect.AudioClip!.Rate);
            foreach (var (i, sample) in effect.AudioClip.ToFloats().Index()) sum[start + i] += sample;
        }
    }
}
