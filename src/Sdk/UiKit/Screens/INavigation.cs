namespace Corvantis.UI;

/// <summary>A stack of screens, as screens and services use it.</summary>
public interface INavigation
{
    event Action<UIScreenWithoutIntent>? ScreenSuspended, ScreenResumed, ScreenPushed;

    TScreen Push<TScreen, TIntent>(TIntent? intent, bool animated) where TScreen : UIScreen<TIntent>;
    TScreen Push<TScreen>(bool animated) where TScreen : UIScreenWithoutIntent;
    /// <summary>Replaces the top screen.</summary>
    TScreen Replace<TScreen, TIntent>(TIntent? intent) where TScreen : UIScreen<TIntent>;
    TScreen Replace<TScreen>() where TScreen : UIScreenWithoutIntent;
    /// <summary>Replaces the top screen after its close animation. Some stacks open the new screen during that animation.</summary>
    Task<TScreen> NavigateTo<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<TIntent>;
    Task<TScreen> NavigateTo<TScreen>(bool pushWithOpenAnimation, bool popWithCloseAnimation) where TScreen : UIScreen<EmptyIntent>;

    Task Pop(bool animated);
    /// <summary>Closes a screen anywhere in the stack. Does nothing if it is not on the stack.</summary>
    Task Remove(UIScreenWithoutIntent screen, bool animated);
    /// <summary>Closes screens until one of this type, or the root, is on top.</summary>
    void PopTo<TScreen>(bool animated);
    void PopToRoot(bool animated);
    void PopEverything(bool animated);

    /// <summary>Asks the player a question and returns true for yes.</summary>
    Task<bool> ShowPopup<TPopup>(SimplePopupIntent popupIntent, bool forceNativePopup = false) where TPopup : UIScreen<SimplePopupIntent>;

    /// <summary>The open screens; the top one is last.</summary>
    IReadOnlyList<UIScreenWithoutIntent> Stack { get; }

    /// <summary>Whether input is enabled, meaning that no key passed to <see cref="DisableInput"/> is still active.</summary>
    bool InputEnabled { get; }
    void DisableInput(string key);
    void EnableInput(string key);
}
