namespace Zorvane.Scripts.Installers;

/// <summary>The widgets' words and the way in which screens are made.</summary>
public sealed class UiKitInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("UiKit");
        RegisterPopup<SimplePopup>(DebugHelper.AskToRestart);
    }

    public override void InstallBindings()
    {
        Container.Bind<ScreenManager>().FromScene().AsSingle();
        Container.Bind<IUIScreenFactory>().FromScene().AsSingle();
        Container.Decorate<IUIScreenFactory, InjectableUiFactory>();
    }
}
