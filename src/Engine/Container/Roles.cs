namespace Zorvane.Engine;

/// <summary>A service that is initialised in the first frame after its container has started, before any first-frame hook.</summary>
public interface IInitializable { void Initialize(); }

/// <summary>A service that is called every frame, before the components.</summary>
public interface ITickable { void Tick(); }

/// <summary>A service that has to clean up after all other services of its container are disposed.</summary>
public interface ILateDisposable { void LateDispose(); }

/// <summary>The interfaces that make a container call a service by itself.</summary>
[Flags]
enum Roles { None, Initialize = 1, Tick = 2, Dispose = 4, LateDispose = 8 }
