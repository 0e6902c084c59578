public sealed partial class RootInstaller
{
    void BindUiKit()
    {
        Container.Bind<ScreenManager>().FromScene().AsSingle();
        Container.Bind<IUIScreenFactory>().FromScene().AsSingle();
        // Wraps the factory bound above, so it has to come after that binding.
        Container.Decorate<IUIScreenFactory, InjectableUiFactory>();
    }
}
