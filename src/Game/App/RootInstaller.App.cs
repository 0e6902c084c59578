using Zorvane.Scripts.Helpers;
using Zorvane.Scripts.Managers;
using Zorvane.Scripts.Screens;

public sealed partial class RootInstaller
{
    void BindApp()
    {
        Container.BindInterfacesAndSelf<GeneralPopupSequenceManager>().AtStart();
        Container.Bind<ZorvaneNotificationManager>().FromMethod(static _ => SingleInstance<ZorvaneNotificationManager>.Instance).AsSingle();
        Container.BindInterfaces<ZorvaneNavigation>().FromScene().AsSingle();
        Container.BindInterfacesAndSelf<ZorvaneSoundManager>().FromScene().AsSingle();
        Container.BindInterfacesAndSelf<ApplicationActionsManager>().AtStart();
        Container.Bind<IUrlOpener>().To<OpenUrlHelper>().AsSingle();
    }
}
