// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Equality covers code, name and direction together, so two records with the same code but
/// different names are not equal.
/// </summary>
public sealed record Language(string Code, string Name, bool RightToLeft);
/// <summary>
/// Text comes first and so has the value 0, which makes it the kind of any term whose kind is never
/// set.
/// </summary>
public enum TermKind { Text, Asset }
public enum MissingTranslation { FirstLanguage, Empty }
public static class Localization
{
    public static IReadOnlyList<(string Key, TermKind Kind)> Terms => throw new NotImplementedException(); public static IReadOnlyList<Language> Languages => throw new NotImplementedException(); public static Language Current => throw new NotImplementedException(); public static string CurrentCode { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Subscribing to Changed works, while the members beside it throw when used. Because the event
    /// is static, it keeps its subscribers reachable until they are removed.
    /// </summary>
    public static MissingTranslation Missing { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public static event Action? Changed; public static Language? Find(string code) => throw new NotImplementedException();
    public static string Translate(string? term, TextParameters? parameters = null, Language? language = null) => throw new NotImplementedException(); public static void Load(Stream json) => throw new NotImplementedException();
}
public interface ILocalizedTarget { void Apply(SceneObject on, string translation); }
/// <summary>
/// Applied is created with the component, so when a tree is copied, TreeCopy finds an event in the
/// new component and fills that one instead of replacing it. Wired calls carry over, aimed at
/// copied targets; listeners do not.
/// </summary>
public sealed class Localized : Component { public string? Term { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public string? SecondaryTerm { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public ILocalizedTarget? Target { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public readonly WiredEvent Applied = new(); public void Refresh() => throw new NotImplementedException(); }
public sealed class TextParameters : Component { public string? this[string name] { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } }
