using Corvantis.UI;
using Zorvane.Engine;

public static partial class GameResources
{
    static void RegisterUiKit()
    {
        LoadTexts("UiKit");
        Templates.Register<SimplePopup>("SimplePopup", static () => SimplePopup.Build<SimplePopup>("SimplePopup"));
    }
}
