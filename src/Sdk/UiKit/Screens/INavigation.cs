namespace Corvantis.UI;

/// <summary>A navigation stack, as seen by screens and services.</summary>
public interface INavigation
{
    event Action<UIScreenWithoutIntent>? ScreenSuspended;
    event Action<UIScreenWithoutIntent>? ScreenResumed;
    event Action<UIScreenWithoutIntent>? ScreenPushed;

    TScreen Push<TScreen, TIntent>(TIntent? intent, bool animated) where TScreen : UIScreen<TIntent>;
    TScreen Push<TScreen>(bool animated) where TScreen : UIScreenWithoutIntent;
    /// <summary>Replaces the top screen.</summary>
    TScreen Replace<TScreen, TIntent>(TIntent? intent) where TScreen : UIScreen<TIntent>;
    TScreen Replace<TScreen>() where TScreen : UIScreenWithoutIntent;
    /// <summary>Usually replaces the top screen once its close animation has finished.</summary>
    Task<TScreen> NavigateTo<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<TIntent>;
    Task<TScreen> NavigateTo<TScreen>(bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<EmptyIntent>;

    Task Pop(bool animated);
    /// <summary>Closes a screen anywhere in the stack. A screen that is not on the stack is ignored.</summary>
    Task Remove(UIScreenWithoutIntent screen, bool animated);
    /// <summary>Closes screens until a <typeparamref name="TScreen"/> or the root screen is on top.</summary>
    void PopTo<TScreen>(bool animated);
    void PopToRoot(bool animated);
    void PopEverything(bool animated);

    /// <summary>Asks the player a question and returns true for yes.</summary>
    Task<bool> ShowPopup<TPopup>(SimplePopupIntent popupIntent, bool forceNativePopup = false)
        where TPopup : UIScreen<SimplePopupIntent>;

    /// <summary>The open screens; the top one is last.</summary>
    IReadOnlyList<UIScreenWithoutIntent> Stack { get; }

    /// <summary>
    /// Whether input is enabled. It stays disabled until <see cref="EnableInput"/> has been called for each key that
    /// disabled it.
    /// </summary>
    bool InputEnabled { get; }
    void DisableInput(string key);
    void EnableInput(string key);
}
