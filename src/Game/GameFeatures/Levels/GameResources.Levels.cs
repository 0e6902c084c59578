public static partial class GameResources
{
    static void RegisterLevels()
    {
        LoadTexts("Levels");
        Templates.Register<PopupGameStart>("PopupGameStart", PopupGameStart.Build);
    }
}
