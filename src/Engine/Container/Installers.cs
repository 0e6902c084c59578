namespace Zorvane.Engine;

/// <summary>Adds bindings to a container.</summary>
public interface IInstaller
{
    Container Container { get; set; }
    void InstallBindings();
}

/// <summary>A plain installer. If the container creates it, its constructor can request services.</summary>
public abstract class Installer : IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}

/// <summary>An installer that is also an asset.</summary>
public abstract class AssetInstaller : Asset, IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}

/// <summary>An installer that is also a component, so that it can reference scene objects.</summary>
public abstract class SceneInstaller : Component, IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}
