/*
 * Checks the samples of the sounds directly, without starting the game: effects for loudness,
 * length and silent ends, music for a smooth loop.
 */
using Corvantis.Sound;
using Zorvane.Scripts.Assets;

namespace Zorvane.Game.Tests;

public sealed class SoundsTests
{
    [Fact]
    public void Effects_are_soft_and_begin_and_end_without_a_click()
    {
        SoundEffect[] effects =
        [
            Sounds.PickUp, Sounds.Drop, Sounds.WrongDrop, Sounds.Win, Sounds.Lose, Sounds.Button, Sounds.Toggle, Sounds.CountTick, Sounds.Coin,
            Sounds.PopupOpen, Sounds.PopupClose, .. Enumerable.Range(0, Sounds.ClearSteps).Select(Sounds.Clear),
        ];
        Assert.All(effects, static effect =>
        {
            var clip = effect.AudioClip!;
            var samples = clip.Samples.ToArray();
            Assert.InRange(samples.Max(MathF.Abs), 0.1f, 0.5f);
            Assert.Equal(0, samples[0]);
            // The last sample may differ slightly from zero, since a fade can end just above it.
            Assert.Equal(0, samples[^1], 1e-4f);
            Assert.InRange(clip.Length, 0.1f, 3.5f);
        });
    }

    [Fact]
    public void The_music_has_no_seam()
    {
        var samples = Sounds.Music.Samples.ToArray();
        // The largest step between neighbouring samples is the measure: the jump from the end back
        // to the start must not exceed it.
        var steepest = samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(b - a)).Max();
        Assert.InRange(MathF.Abs(samples[0] - samples[^1]), 0, steepest);
    }
}
