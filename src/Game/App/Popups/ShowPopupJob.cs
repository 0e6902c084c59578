using Corvantis.UI;
using Zorvane.Scripts.Screens;

namespace Zorvane.Scripts.Helpers;

/// <summary>Jobs that show one screen, if it is wanted when their turn comes, and end when it has closed.</summary>
public static class ShowPopupJob
{
    public static IJob CreateJob<TScreen>(Func<bool> shouldShow) where TScreen : UIScreen<EmptyIntent> => CreateJob<TScreen, EmptyIntent>(static () => new(), shouldShow);

    public static IJob CreateJob<TScreen, TIntent>(Func<TIntent> getIntent, Func<bool> shouldShow) where TScreen : UIScreen<TIntent> =>
        new SimpleJob(() => shouldShow() ? ZorvaneNavigation.Instance!.Push<TScreen, TIntent>(getIntent(), animated: true).AwaitScreen() : Task.CompletedTask);
}
