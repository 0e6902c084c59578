namespace Corvantis.UI;

/// <summary>The stack of screens, as screens and services use it.</summary>
public interface INavigation
{
    event Action<UIScreenWithoutIntent>? ScreenSuspended, ScreenResumed, ScreenPushed;

    TScreen Push<TScreen, TIntent>(TIntent? intent, bool animated) where TScreen : UIScreen<TIntent>;
    TScreen Push<TScreen>(bool animated) where TScreen : UIScreenWithoutIntent;
    /// <summary>Puts a screen in the place of the top one.</summary>
    TScreen Replace<TScreen, TIntent>(TIntent? intent) where TScreen : UIScreen<TIntent>;
    TScreen Replace<TScreen>() where TScreen : UIScreenWithoutIntent;
    /// <summary>The same, after the top screen's close animation or, in stacks that make no pause, during it.</summary>
    Task<TScreen> NavigateTo<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<TIntent>;
    Task<TScreen> NavigateTo<TScreen>(bool pushWithOpenAnimation, bool popWithCloseAnimation) where TScreen : UIScreen<EmptyIntent>;

    Task Pop(bool animated);
    /// <summary>Closes a screen wherever it stands in the stack; one that is not there is left alone.</summary>
    Task Remove(UIScreenWithoutIntent screen, bool animated);
    /// <summary>Closes screens down to the nearest one of this type, or to the root.</summary>
    void PopTo<TScreen>(bool animated);
    void PopToRoot(bool animated);
    void PopEverything(bool animated);

    /// <summary>Asks the player; true for yes.</summary>
    Task<bool> ShowPopup<TPopup>(SimplePopupIntent popupIntent, bool forceNativePopup = false) where TPopup : UIScreen<SimplePopupIntent>;

    /// <summary>The screens, the top one last.</summary>
    IReadOnlyList<UIScreenWithoutIntent> Stack { get; }

    /// <summary>Input rests while any key is held.</summary>
    bool InputEnabled { get; }
    void DisableInput(string key);
    void EnableInput(string key);
}
