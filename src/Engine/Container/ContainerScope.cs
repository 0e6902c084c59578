namespace Zorvane.Engine;

/// <summary>
/// Gives an object and its descendants their own container, which is disposed when the object is destroyed.
/// </summary>
public sealed class ContainerScope : Component
{
    public List<IInstaller> Installers = [];

    /// <summary>The container of this scope, or null before the object is injected.</summary>
    public Container? Container { get; private set; }

    internal void Open(Container parent)
    {
        if (Container is not null) return;

        Container = new(parent, Object);
        foreach (var installer in Installers) Container.Install(installer);
        Container.Start();
        Container.InjectOwn(Object);
    }

    internal override void AfterDestroyed() => Container?.Dispose();
}
