namespace Zorvane.Engine;

/// <summary>Adds the bindings of one feature to a container.</summary>
public interface IInstaller
{
    Container Container { get; set; }
    void InstallBindings();
}

/// <summary>An installer that the container creates, so that its constructor can request services.</summary>
public abstract class Installer : IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}

/// <summary>An installer whose settings are stored in an asset.</summary>
public abstract class AssetInstaller : Asset, IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}

/// <summary>An installer that references objects of its scene or template.</summary>
public abstract class SceneInstaller : Component, IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}
