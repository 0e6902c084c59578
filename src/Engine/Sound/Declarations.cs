// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Gives code that uses a video component its path, mute, frame, preparation and timing members to
/// compile against. Each getter, setter and method throws NotImplementedException, so even reading
/// IsPlaying or Length fails at run time, whereas creating the component runs none of these bodies.
/// </summary>
public sealed class VideoPlayer : Component { public string? Path { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool Muted { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Texture? Frame => throw new NotImplementedException(); public void Prepare() => throw new NotImplementedException(); public bool IsPrepared => throw new NotImplementedException(); public bool IsPlaying => throw new NotImplementedException(); public float Time { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Length => throw new NotImplementedException(); }
