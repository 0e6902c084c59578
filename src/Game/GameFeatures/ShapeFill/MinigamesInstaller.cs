/*
 * Binds the minigame manager, its provider and its rules, which reach MinigameStaticLogic as
 * constructor lists.
 */
namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>Installs the minigames and their rules in their own container.</summary>
public sealed class MinigamesInstaller : Installer
{
    public override void InstallBindings()
    {
        Container.BindInterfaces<MinigamesManager>().AsSingle();
        Container.Bind<IGameLogicComponentsProvider>().To<MinigameStaticLogic>().AsSingle();
        Container.Bind<IMinigameProvider>().To<MinigameProvider>().AsSingle();
        // Another binding of this type would add a rule to the injected list, not replace this
        // one.
        Container.Bind<AbstractNewGameProcessor>().To<ShapeFillNewGameProcessor>();
        Container.Bind<AbstractWinProcessor>().To<ShapeFillWinProcessor>();
    }
}
