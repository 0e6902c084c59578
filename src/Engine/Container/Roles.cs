namespace Zorvane.Engine;

/// <summary>A service that is initialised in the first frame after its container has started, before any first-frame hook.</summary>
public interface IInitializable { void Initialize(); }

/// <summary>A service that is updated every frame, before the components.</summary>
public interface ITickable { void Tick(); }

/// <summary>A service that must clean up only after all other services of its container have been disposed.</summary>
public interface ILateDisposable { void LateDispose(); }

/// <summary>The lifecycle interfaces that a container calls on its services.</summary>
[Flags]
enum Roles { None, Initialize = 1, Tick = 2, Dispose = 4, LateDispose = 8 }
