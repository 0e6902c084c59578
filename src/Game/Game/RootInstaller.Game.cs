using Zorvane.Scripts.Game;

public sealed partial class RootInstaller
{
    void BindGame()
    {
        Container.BindInterfaces<ZorvaneTutorialManager>().AsSingle();
    }
}
