public static partial class GameResources
{
    static void RegisterUiKit()
    {
        LoadTexts("UiKit");
        RegisterPopup<SimplePopup>();
    }

    /// <summary>A popup with a title, a text and two buttons.</summary>
    /// <param name="terms">What testers see it ask; without them it shows what stands for missing words.</param>
    static void RegisterPopup<T>(string? terms = null) where T : SimplePopup, new()
    {
        Templates.Register<T>(typeof(T).Name, static () => SimplePopup.Build<T>(typeof(T).Name));
        DebugNavigationOpenScreen.BindScreen<T, SimplePopupIntent>(
            () => terms is null ? new() : DebugScreensMockData.SimplePopupIntent(terms), animated: true);
    }
}
