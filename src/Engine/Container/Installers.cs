namespace Zorvane.Engine;

/// <summary>Fills a container with the bindings of one area.</summary>
public interface IInstaller
{
    Container Container { get; set; }
    void InstallBindings();
}

/// <summary>An installer that the container makes: its constructor may ask for services.</summary>
public abstract class Installer : IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}

/// <summary>An installer whose settings are an asset.</summary>
public abstract class AssetInstaller : Asset, IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}

/// <summary>An installer that refers to objects of its scene or template.</summary>
public abstract class SceneInstaller : Component, IInstaller
{
    public Container Container { get; set; } = null!;
    public abstract void InstallBindings();
}
