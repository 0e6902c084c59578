// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// At is a time in the same unit as the clip's length, not a fraction: the opening clip in
/// ScreenAnimations is 0.25 long and has its last key at 0.25. OutQuad is also the enum's zero
/// value, so a default key has the same ease as one built without an ease.
/// </summary>
public readonly record struct ClipKey(float At, float Value, Ease Ease = Ease.OutQuad);
public sealed class Clip(string name, float length, bool loop = false)
{
    /// <summary>
    /// These only read the constructor's parameters, so they stay fixed for the clip's life.
    /// ClipState.NormalizedTime relies on Length: setting 0.5 on a clip of length 0.25 jumps to
    /// 0.125.
    /// </summary>
    public string Name => name; public float Length => length; public bool Loop => loop;
    /// <summary>
    /// The value is reached through two delegates because a track both reads and writes it: the
    /// change to the first key starts from the value that was read.
    /// </summary>
    public Clip Float<T>(string path, Func<T, float> get, Action<T, float> set, params ClipKey[] keys) where T : Component => throw new NotImplementedException();
    /// <summary>
    /// Track splits a path at slashes and descends one child per name, so "Panel/Title" means the
    /// child Title of the child Panel.
    /// </summary>
    public Clip X(string path, params ClipKey[] keys) => throw new NotImplementedException(); public Clip Y(string path, params ClipKey[] keys) => throw new NotImplementedException(); public Clip Turn(string path, params ClipKey[] keys) => throw new NotImplementedException(); public Clip Scale(string path, params ClipKey[] keys) => throw new NotImplementedException();
    /// <summary>
    /// One key is enough, as in ScreenAnimations.Closing, because Track fills the time before the
    /// first key from the start value. Fading from 1 to 0 at 0.15, the time 0.075 gives progress
    /// 0.5, eased to 0.75, and so an alpha of 0.25.
    /// </summary>
    public Clip Width(string path, params ClipKey[] keys) => throw new NotImplementedException(); public Clip Height(string path, params ClipKey[] keys) => throw new NotImplementedException(); public Clip Alpha(string path, params ClipKey[] keys) => throw new NotImplementedException();
    /// <summary>
    /// These keys are plain pairs without an ease, so a caller cannot choose one per key as with
    /// ClipKey.
    /// </summary>
    public Clip Tint(string path, params (float At, Color Value)[] keys) => throw new NotImplementedException(); public Clip Active(string path, params (float At, bool On)[] keys) => throw new NotImplementedException();
    /// <summary>
    /// A sprite key may hold null. Call takes no path, so only T tells which component is meant.
    /// </summary>
    public Clip Show(string path, params (float At, Sprite? Value)[] keys) => throw new NotImplementedException(); public Clip Call<T>(float at, Action<T> call) where T : Component => throw new NotImplementedException();
}
/// <summary>
/// The call carries no arguments, so an implementer has to read the changed values itself.
/// </summary>
public interface IValuesAnimated { void OnValuesAnimated(); }
public sealed class ClipState { public Clip Clip => throw new NotImplementedException(); public bool Enabled { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Weight { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float NormalizedTime { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } }
public sealed class ClipPlayer : Component
{
    /// <summary>
    /// The initializer gives each player its own empty list, so adding to one player's clips leaves
    /// the others alone.
    /// </summary>
    public List<Clip> Clips = []; public bool PlayOnEnable; public float Speed { get; set; } = 1; public bool IsPlaying => throw new NotImplementedException();
    public bool Has(string name) => throw new NotImplementedException(); public void Add(Clip clip, string? name = null) => throw new NotImplementedException(); public void Play(string name) => throw new NotImplementedException(); public ClipState Queue(string name) => throw new NotImplementedException();
    /// <summary>
    /// State can return null, so callers have to handle a name that has no state.
    /// </summary>
    public void Stop() => throw new NotImplementedException(); public ClipState? State(string name) => throw new NotImplementedException(); public IEnumerable<ClipState> States => throw new NotImplementedException(); public void Sample() => throw new NotImplementedException();
}
/// <summary>
/// The state arrives as a hash, to be compared with the result of Animator.Hash rather than with a
/// name.
/// </summary>
public abstract class StateBehaviour { public virtual void OnEnter(Animator a, int state) { } public virtual void OnExit(Animator a, int state) { } }
/// <summary>
/// Without a second argument, Is resolves to the bool overload and means true, since the int
/// overload has no default.
/// </summary>
public readonly struct When { public static When Trigger(string n) => throw new NotImplementedException(); public static When Is(string n, bool v = true) => throw new NotImplementedException(); public static When Is(string n, int v) => throw new NotImplementedException(); public static When Above(string n, float v) => throw new NotImplementedException(); }
/// <summary>
/// The entry is given by name before any state exists. ScreenAnimations passes "Init" here and
/// declares that state afterwards.
/// </summary>
public sealed class AnimatorGraph(string entry)
{
    /// <summary>
    /// Stands in for the source state in Go, which lets ScreenAnimations close a screen even while
    /// it is still opening. A state with this name would be confused with it.
    /// </summary>
    public const string Any = "*";
    /// <summary>
    /// A float starts at 1 while the others start at zero or false. ScreenAnimations.Make relies on
    /// this when it declares its speed parameter without a value.
    /// </summary>
    public AnimatorGraph Trigger(string n) => throw new NotImplementedException(); public AnimatorGraph Bool(string n, bool v = false) => throw new NotImplementedException(); public AnimatorGraph Int(string n, int v = 0) => throw new NotImplementedException(); public AnimatorGraph Float(string n, float v = 1) => throw new NotImplementedException();
    /// <summary>
    /// The clip may be null for a state that only holds, such as "Off". The behaviour is a factory
    /// because each animator creates its own instance.
    /// </summary>
    public AnimatorGraph State(string name, Clip? clip = null, string? speedBy = null, Func<StateBehaviour>? behaviour = null) => throw new NotImplementedException();
    /// <summary>
    /// A transition may have no conditions: ScreenAnimations leads from "Opening" to "Idle" that
    /// way once the clip has played.
    /// </summary>
    public AnimatorGraph Go(string from, string to, params When[] all) => throw new NotImplementedException(); public AnimatorGraph Overlay(Clip pose) => throw new NotImplementedException();
}
/// <summary>
/// Equality compares all values including NormalizedTime, so two readings of the same state usually
/// differ. Compare Hash or Name to detect a change of state.
/// </summary>
public readonly record struct AnimatorState(string Name, int Hash, float Length, float NormalizedTime, bool Loop);
public sealed class Animator : Component
{
    public AnimatorGraph? Graph { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool KeepState { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Speed { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float OverlayWeight { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public AnimatorState Current => throw new NotImplementedException();
    /// <summary>
    /// Hash is static, so a caller can compute a hash once without an animator and keep it for the
    /// int overloads below.
    /// </summary>
    public IReadOnlyList<string> Parameters => throw new NotImplementedException(); public static int Hash(string name) => throw new NotImplementedException();
    /// <summary>
    /// The argument's type picks the overload: a literal 1 selects int, so a float parameter needs
    /// 1f.
    /// </summary>
    public void Set(string n, bool v) => throw new NotImplementedException(); public void Set(string n, int v) => throw new NotImplementedException(); public void Set(string n, float v) => throw new NotImplementedException(); public void Trigger(string n) => throw new NotImplementedException(); public void ResetTrigger(string n) => throw new NotImplementedException(); public void Play(string state) => throw new NotImplementedException();
    public void Set(int hash, bool v) => throw new NotImplementedException(); public void Set(int hash, int v) => throw new NotImplementedException(); public void Set(int hash, float v) => throw new NotImplementedException(); public void Trigger(int hash) => throw new NotImplementedException(); public void ResetTrigger(int hash) => throw new NotImplementedException(); public void Play(int hash) => throw new NotImplementedException();
    public void Advance(float s) => throw new NotImplementedException(); public void Rebind() => throw new NotImplementedException(); public IReadOnlyList<T> Behaviours<T>() where T : StateBehaviour => throw new NotImplementedException();
}
public static class ScreenMotion { public static AnimatorGraph Graph => throw new NotImplementedException(); public static AnimatorGraph Make(Clip? opening = null, Clip? idle = null, Clip? closing = null, string? speedBy = null, Func<StateBehaviour>? onOpening = null) => throw new NotImplementedException(); }
