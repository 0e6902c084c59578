// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// The common base lets one Destroy or DestroyNow accept scene objects and components alike.
/// IsDestroyed can be read anywhere but set only inside the assembly.
/// </summary>
public abstract class EngineObject { public virtual string Name { get; set; } = ""; public int Id { get; } public bool IsDestroyed { get; internal set; } }

public static class Life
{
    /// <summary>
    /// T is only constrained to reference types, so a reference held through an interface can be
    /// tested too. After a true result the compiler treats x as not null, so callers need no second
    /// null check.
    /// </summary>
    public static bool Alive<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this T? x) where T : class => throw new NotImplementedException();
    public static void Destroy(this EngineObject? x, float afterSeconds = 0) => throw new NotImplementedException();
    public static void DestroyNow(this EngineObject? x) => throw new NotImplementedException();
}

/// <summary>
/// Sealed, so behaviour is added by attaching components and not by subclassing.
/// </summary>
public sealed class SceneObject : EngineObject
{
    public SceneObject(string name, SceneObject? parent = null) { throw new NotImplementedException(); }
    public static SceneObject Create(string name, SceneObject? parent = null) => throw new NotImplementedException();
    public string Tag { get; set; } = "";
    public Rectangle Rectangle => throw new NotImplementedException();
    public SceneObject? Parent => throw new NotImplementedException();
    public IReadOnlyList<SceneObject> Children => throw new NotImplementedException();
    public IReadOnlyList<Component> Components => throw new NotImplementedException();
    public int SiblingIndex { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public void SetParent(SceneObject? parent, bool keepWorld = false) => throw new NotImplementedException();
    public void MoveFirst() => throw new NotImplementedException();
    public void MoveLast() => throw new NotImplementedException();
    public void KeepAcrossScenes() => throw new NotImplementedException();
    public bool ActiveSelf => throw new NotImplementedException();
    /// <summary>
    /// Component tests this value, not ActiveSelf, before it runs OnCreated or starts a routine.
    /// </summary>
    public bool ActiveInHierarchy => throw new NotImplementedException();
    public void SetActive(bool on) => throw new NotImplementedException();
    /// <summary>
    /// The new() constraint rejects abstract components and those without a public parameterless
    /// constructor at compile time.
    /// </summary>
    public T Add<T>() where T : Component, new() => throw new NotImplementedException();
    /// <summary>
    /// Takes a type known only at run time, such as one named by RequiresAttribute. The compiler
    /// cannot check it, and the caller has to cast the result.
    /// </summary>
    public Component Add(Type type) => throw new NotImplementedException();
    /// <summary>
    /// T need not be a Component, so a component can be looked up by an interface that it
    /// implements.
    /// </summary>
    public T? Get<T>() where T : class => throw new NotImplementedException();
    public T? GetInParents<T>() where T : class => throw new NotImplementedException();
    public T? GetInChildren<T>(bool inactive = false) where T : class => throw new NotImplementedException();
    public List<T> GetAllInChildren<T>(bool inactive = false) where T : class => throw new NotImplementedException();
}

public abstract class Component : EngineObject
{
    public SceneObject Object => throw new NotImplementedException();
    public Rectangle Rectangle => throw new NotImplementedException();
    public bool Enabled { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool IsActiveAndEnabled => throw new NotImplementedException();
    public T? Get<T>() where T : class => throw new NotImplementedException();
    public T? GetInParents<T>() where T : class => throw new NotImplementedException();
    public T? GetInChildren<T>(bool inactive = false) where T : class => throw new NotImplementedException();
    public List<T> GetAllInChildren<T>(bool inactive = false) where T : class => throw new NotImplementedException();
    /// <summary>
    /// The hooks have empty bodies, so a subclass overrides only those it needs and loses nothing
    /// from this class by not calling base.
    /// </summary>
    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    /// <summary>
    /// ComponentHooks finds this hook by name, as it does the frame, pause, focus and rectangle
    /// hooks. A subclass must override it: a method that hides it with new is not counted.
    /// </summary>
    protected internal virtual void OnFirstFrame() { }
    protected internal virtual void OnFrame() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnAppPause(bool paused) { }
    protected internal virtual void OnAppFocus(bool focused) { }
    protected internal virtual void OnRectangleChanged() { }
    /// <summary>
    /// The parameter has the base type, so an override must cast source to its own type before it
    /// can read its settings.
    /// </summary>
    protected internal virtual void CopyFrom(Component source) { }
    /// <summary>
    /// An iterator method can be passed directly. Keep the returned routine if it has to be ended
    /// on its own with Stop; StopAll needs no reference.
    /// </summary>
    public Routine Run(System.Collections.IEnumerator steps) => throw new NotImplementedException();
    public void Stop(Routine? routine) => throw new NotImplementedException();
    public void StopAll() => throw new NotImplementedException();
}

/// <summary>
/// A class can carry one order at most. FrameHooks sorts in ascending order, so components with 10,
/// no attribute and -5 run as -5, 0, 10, and equal orders follow their position in the tree.
/// </summary>
[AttributeUsage(AttributeTargets.Class)] public sealed class FrameOrderAttribute(int order) : Attribute { public int Order => order; }
/// <summary>
/// AllowMultiple lets a class name several requirements, one per attribute. The argument is a plain
/// Type, so the compiler also accepts one that is not a component.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)] public sealed class RequiresAttribute(Type component) : Attribute { public Type Component => component; }

public static class Scene
{
    public static SceneObject Root => throw new NotImplementedException();
    public static Container Container => throw new NotImplementedException();
    /// <summary>
    /// Called without installers, the method receives an empty array, not null.
    /// </summary>
    public static void Load(SceneObject tree, params IInstaller[] installers) => throw new NotImplementedException();
    public static T? Find<T>() where T : class => throw new NotImplementedException();
    public static List<T> FindAll<T>() where T : class => throw new NotImplementedException();
    /// <summary>
    /// The result is nullable because a tag may match nothing, so callers must check it before use.
    /// </summary>
    public static SceneObject? FindTagged(string tag) => throw new NotImplementedException();
}
