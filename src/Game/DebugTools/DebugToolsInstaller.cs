namespace Zorvane.Scripts.Installers;

/// <summary>What testers use.</summary>
public sealed class DebugToolsInstaller : AreaInstaller
{
    public override void InstallBindings()
    {
        Container.Bind<DebugModeStatusEmitter>().AtStart();
        Container.Bind<DebugScreenShower>().AsSingle();
        Container.Bind<DebugControllersInitHelper>().AsSingle();
        Container.BindInterfaces<DebugGestures.DebugGesturesDetector>().AtStart();
    }
}
