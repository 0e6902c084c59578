// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

public sealed class FrameLoop(TimeProvider time)
{
    /// <summary>
    /// These are plain delegate fields, null until something is assigned. Use += to add a handler,
    /// because = drops those already there. Within this class the simple name Layout means this
    /// field, so the static Layout class needs its namespace in front.
    /// </summary>
    public Action? Input, Tweens, Animators, Layout, Present;
    public Action<bool>? Draw;
    public void Step(double seconds) => throw new NotImplementedException();
}
public static class Time
{
    /// <summary>
    /// ScrollView bases drag speed, inertia and wheel steps on UnscaledDelta. It divides by the
    /// value to measure a drag, so it skips that step at 0 or less. Floats coarsen as they grow:
    /// near 131072, neighbouring values are 1/64 apart, which a double avoids.
    /// </summary>
    public static float Now => throw new NotImplementedException(); public static double NowExact => throw new NotImplementedException(); public static float Delta => throw new NotImplementedException(); public static float UnscaledDelta => throw new NotImplementedException();
    public static float Scale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public static float Real => throw new NotImplementedException(); public static int Frame => throw new NotImplementedException();
    public static DateTime Utc => throw new NotImplementedException(); public static DateTime Local => throw new NotImplementedException(); public static TimeSpan WallOffset { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public static TimeProvider Provider => throw new NotImplementedException();
    /// <summary>
    /// Without a token the default is CancellationToken.None, which can't be cancelled.
    /// </summary>
    public static Task Delay(int milliseconds, CancellationToken cancel = default) => throw new NotImplementedException();
    public static Task NextFrame() => throw new NotImplementedException();
    public static bool Passed(double since, double seconds) => throw new NotImplementedException();
}
public sealed class Routine { public bool IsRunning => throw new NotImplementedException(); }
public static class Wait
{
    public static object Seconds(float s) => throw new NotImplementedException(); public static object RealSeconds(float s) => throw new NotImplementedException();
    public static object EndOfFrame => throw new NotImplementedException(); public static object Until(Func<bool> condition) => throw new NotImplementedException();
}
public static class MainThread { public static bool IsCurrent => throw new NotImplementedException(); public static void Post(Action action) => throw new NotImplementedException(); }
/// <summary>
/// Values follow the order of declaration, from Error = 0 to Exception = 4, so they don't rank
/// severity, and default(LogType) is Error.
/// </summary>
public enum LogType { Error, Assert, Warning, Log, Exception }
public static class Log
{
    /// <summary>
    /// Null while nobody has subscribed, so raising it needs a null check.
    /// </summary>
    public static event Action<string, string, LogType>? Received;
    public static void Info(string text) => throw new NotImplementedException(); public static void Warning(string text) => throw new NotImplementedException(); public static void Error(string text) => throw new NotImplementedException();
    /// <summary>
    /// LayoutController.ArrangeIfNeeded calls Exception inside its catch block, before it stores
    /// the arranged size. Anything thrown from here would skip that step and leave the layout call.
    /// An async lambda passed to Guard becomes async void, so it returns at its first incomplete
    /// await.
    /// </summary>
    public static void Assert(string text) => throw new NotImplementedException(); public static void Exception(Exception e) => throw new NotImplementedException(); public static bool Guard(Action action) => throw new NotImplementedException();
    public static void SetCrashFact(string key, string value) => throw new NotImplementedException();
}
public static class GlobalRandom { public static void Seed(int seed) => throw new NotImplementedException(); public static int Range(int from, int below) => throw new NotImplementedException(); public static float Value => throw new NotImplementedException(); }
