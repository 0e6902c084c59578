using Zorvane.Engine;
using Zorvane.Scripts.Screens;

public static partial class GameResources
{
    static void RegisterScreens()
    {
        Templates.Register<TitleScreen>("Screen_TitleScreen", TitleScreen.Build);
        Templates.Register<HomeScreen>("HomeScreen", HomeScreen.Build);
    }
}
