namespace Zorvane.Scripts.Installers;

/// <summary>Registers the widget texts, the basic popup and the screen factory.</summary>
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
