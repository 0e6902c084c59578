namespace Zorvane.Engine;

/// <summary>A service that starts its work in the first frame after its container, before any first-frame hook.</summary>
public interface IInitializable { void Initialize(); }

/// <summary>A service that is called every frame, before the components.</summary>
public interface ITickable { void Tick(); }

/// <summary>A service with work left after all others of its container are disposed.</summary>
public interface ILateDisposable { void LateDispose(); }

/// <summary>What a container does for a service of its own accord.</summary>
[Flags]
enum Roles { None, Initialize = 1, Tick = 2, Dispose = 4, LateDispose = 8 }
