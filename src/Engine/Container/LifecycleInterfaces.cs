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
