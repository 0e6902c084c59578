// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

public sealed class SoundClip : Asset { public float Length => throw new NotImplementedException(); public static SoundClip FromWav(string name, byte[] wav) => throw new NotImplementedException(); public static SoundClip FromSamples(string name, float[] samples, int rate, int channels = 1) => throw new NotImplementedException(); }
public sealed class MixerGroup { public string Name => throw new NotImplementedException(); public Mixer Mixer => throw new NotImplementedException(); }
public sealed class Mixer : Asset { public MixerGroup Add(string group, string? volumeParameter = null, MixerGroup? under = null) => throw new NotImplementedException(); public IReadOnlyList<MixerGroup> Find(string name) => throw new NotImplementedException(); public bool Set(string parameter, float decibels) => throw new NotImplementedException(); }
public sealed class AudioSource : Component
{
    public SoundClip? Clip { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public MixerGroup? Group { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool Loop { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool PlayOnEnable { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Volume { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Pitch { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool IsPlaying => throw new NotImplementedException();
    public void Play() => throw new NotImplementedException(); public void Pause() => throw new NotImplementedException(); public void Stop() => throw new NotImplementedException();
}
public static class Sound { public static event Action? DeviceChanged; public static void Restart() => throw new NotImplementedException(); }
public sealed class VideoPlayer : Component { public string? Path { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool Muted { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Texture? Frame => throw new NotImplementedException(); public void Prepare() => throw new NotImplementedException(); public bool IsPrepared => throw new NotImplementedException(); public bool IsPlaying => throw new NotImplementedException(); public float Time { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Length => throw new NotImplementedException(); }
