/*
 * Registers the objects that the power-ups of a game need, without creating the views right away.
 * The button bar and the layer in front of the board are instantiated from templates when first
 * resolved, each below its own parent on the game screen. Their parts are bound through getters on
 * these two objects, so whoever asks for a part gets the one on screen. The entry point requests
 * the bar and the factory lazily, after its check.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the power-ups of one game. Their objects are only created if the game has power-ups.</summary>
public sealed class PowerupInstaller : ICustomGameplayInstaller
{
    public void Install(Container container)
    {
        container.BindInterfaces<PowerupsEntryPoint>().AsSingle();
        container.Bind<PowerupController.Factory>().AsSingle();

        container.Bind<PowerUpsContainerView>()
            .FromMethod(static request => Make<PowerUpsContainerView>(request, Screen(request).powerUps))
            .AsSingle();
        container.Bind<PowerupButtonsContainer>()
            .FromGetter<PowerUpsContainerView>(static view => view.powerUpButtonsContainer);
        container.Bind<PowerUpPreviewPanel>()
            .FromGetter<PowerUpsContainerView>(static view => view.Get<PowerUpPreviewPanel>()!);

        container.Bind<PowerUpsInFront>()
            .FromMethod(static request => Make<PowerUpsInFront>(request, Screen(request).aboveBoard))
            .AsSingle();
        BindPart(static front => front.singleTile);
        BindPart(static front => front.cannon);
        BindPart(static front => front.arrow);
        BindPart(static front => front.singleTileEffects);
        BindPart(static front => front.arrowAnimation);
        BindPart(static front => front.cannonAnimation);

        // Several providers share this interface: the three draggable images, for drags, and the
        // click provider.
        container.Bind<ISocketSelectionProvider>().FromGetter<PowerUpsInFront>(static front => front.singleTile);
        container.Bind<ISocketSelectionProvider>().FromGetter<PowerUpsInFront>(static front => front.cannon);
        container.Bind<ISocketSelectionProvider>().FromGetter<PowerUpsInFront>(static front => front.arrow);
        container.Bind<ISocketSelectionProvider>().To<OnFixedClickSocketProvider>().AsSingle();

        container.Bind<SingleTilePowerUpSocketsHighlighter>().AsSingle();
        container.Bind<CannonPowerUpSocketsHighlighter>().AsSingle();
        container.Bind<ArrowPowerUpSocketsHighlighter>().AsSingle();

        // The factory receives these as a list and picks one by its type, so the order doesn't
        // matter.
        container.Bind<IPowerupLogic>().To<SingleTilePowerUpLogic>().AsSingle();
        container.Bind<IPowerupLogic>().To<CannonPowerUpLogic>().AsSingle();
        container.Bind<IPowerupLogic>().To<ArrowPowerUpLogic>().AsSingle();
        // Bound as itself too, because the factory asks for the concrete class.
        container.BindInterfacesAndSelf<DisposableAdStateListener>().AsSingle();

        void BindPart<T>(Func<PowerUpsInFront, T> get) where T : class =>
            container.Bind<T>().FromGetter<PowerUpsInFront>(get);
    }

    /// <summary>
    /// Instantiates through the container so that components in the copy get their dependencies,
    /// such as the field and the grid of the draggable images. A template must exist for the type.
    /// </summary>
    static T Make<T>(Request request, SceneObject parent) where T : Component =>
        request.Container.Instantiate(Templates.Find(typeof(T))!.Get<T>()!, parent);

    static GameScreen Screen(Request request) => request.Container.Resolve<GameScreen>();
}
