namespace Zorvane.Scripts.Installers;

/// <summary>Installs the UI kit: its texts, its basic popup and its services.</summary>
public sealed class UiKitInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("UiKit");
        RegisterPopup<SimplePopup>(DebugHelper.CreateRestartPopupIntent);
    }

    public override void InstallBindings()
    {
        Container.Bind<ScreenManager>().FromScene().AsSingle();
        Container.Bind<IUIScreenFactory>().To<InjectableUiFactory>().AsSingle();
        Container.Bind<IUIScreenFactory>().FromScene().AsSingle().WhenInjectedInto(typeof(InjectableUiFactory));
    }
}
