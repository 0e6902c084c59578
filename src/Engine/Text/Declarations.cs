// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

public sealed class Font : Asset { public static Font FromBytes(byte[] file) => throw new NotImplementedException(); public static Font Default => throw new NotImplementedException(); }
public record struct Quad(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight);
public record struct CharacterInfo(bool Visible, Quad Corners);
public struct CharacterQuad { public Quad Corners; public Color Color; }
public delegate void CharacterHook(Span<CharacterQuad> characters);
public class TextLabel : Graphic, ILayoutSize
{
    public string Text { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Font? Font { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Size { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Color FaceColor { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Color OutlineColor { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Color UnderlayColor { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public float OutlineWidth { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector2 UnderlayOffset { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Align Align { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool Wrap { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public int MaxVisibleCharacters { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int CharacterCount => throw new NotImplementedException(); public int LineCount => throw new NotImplementedException(); public Vector2 TextSize => throw new NotImplementedException(); public IReadOnlyList<CharacterInfo> Characters => throw new NotImplementedException();
    public string? LinkAt(Vector2 pixel, Camera? camera) => throw new NotImplementedException(); public string MissingCharacters(string text) => throw new NotImplementedException(); public event CharacterHook? BeforeDraw; public void Redraw() => throw new NotImplementedException();
    public virtual float Min(Axis axis) => throw new NotImplementedException(); public virtual float Preferred(Axis axis) => throw new NotImplementedException(); public virtual float Flexible(Axis axis) => throw new NotImplementedException();
}
public sealed record Language(string Code, string Name, bool RightToLeft);
public enum TermKind { Text, Asset }
public enum MissingTranslation { FirstLanguage, Empty }
public static class Localization
{
    public static IReadOnlyList<(string Key, TermKind Kind)> Terms => throw new NotImplementedException(); public static IReadOnlyList<Language> Languages => throw new NotImplementedException(); public static Language Current => throw new NotImplementedException(); public static string CurrentCode { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public static MissingTranslation Missing { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public static event Action? Changed; public static Language? Find(string code) => throw new NotImplementedException();
    public static string Translate(string? term, TextParameters? parameters = null, Language? language = null) => throw new NotImplementedException(); public static void Load(Stream json) => throw new NotImplementedException();
}
public interface ILocalizedTarget { void Apply(SceneObject on, string translation); }
public sealed class Localized : Component { public string? Term { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public string? SecondaryTerm { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public ILocalizedTarget? Target { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public readonly WiredEvent Applied = new(); public void Refresh() => throw new NotImplementedException(); }
public sealed class TextParameters : Component { public string? this[string name] { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } }
