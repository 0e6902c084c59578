using Zorvane.Engine;
using Zorvane.Scripts.Screens;

public static partial class GameResources
{
    static void RegisterScreens()
    {
        Resources.Register("OpenSans-ExtraBold", static () => Font.FromBytes(Resources.Bytes("Fonts/OpenSans-ExtraBold")!));
        Templates.Register<TitleScreen>("Screen_TitleScreen", TitleScreen.Build);
        Templates.Register<HomeScreen>("HomeScreen", HomeScreen.Build);
    }
}
