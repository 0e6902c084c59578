namespace Zorvane.Engine;

/// <summary>
/// A shared service that is initialised soon after its container starts, usually before the first frame of the
/// container's components. Like the other lifecycle interfaces, this one has no effect unless the service is bound to
/// it.
/// </summary>
public interface IInitializable { void Initialize(); }

/// <summary>
/// A shared service that is updated every frame, before the <see cref="Component.OnFrame"/> hooks of the components.
/// </summary>
public interface ITickable { void Tick(); }

/// <summary>
/// A service that must clean up only after all <see cref="IDisposable"/> services of its container have been disposed.
/// </summary>
public interface ILateDisposable { void LateDispose(); }

/// <summary>The lifecycle interfaces that a container calls on its services.</summary>
[Flags]
enum Roles { None, Initialize = 1, Tick = 2, Dispose = 4, LateDispose = 8 }
