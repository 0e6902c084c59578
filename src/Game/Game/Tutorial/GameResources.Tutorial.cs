using Zorvane.Engine;
using Zorvane.Scripts.Screens;

public static partial class GameResources
{
    static void RegisterTutorial()
    {
        LoadTexts("Tutorial");
        Templates.Register<GameScreenTutorial>("GameScreenTutorial", GameScreenTutorial.Build);
        Resources.Register("TutorialConfig", TutorialCards.Build);
        Templates.Register<TutorialCardPopup>("TutorialCardPopup", TutorialCardPopup.Build);
        Templates.Register<TutorialLibraryScreen>("TutorialLibraryScreen", TutorialLibraryScreen.Build);
        RegisterPopup<PopupSkipTutorialScreen>();
    }
}
