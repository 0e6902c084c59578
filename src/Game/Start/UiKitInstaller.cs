namespace Zorvane.Scripts.Installers;

/// <summary>Registers the texts of the widgets and the factory that creates screens.</summary>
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
        Container.Bind<IUIScreenFactory>().FromScene().AsSingle();
        Container.Decorate<IUIScreenFactory, InjectableUiFactory>();
    }
}
