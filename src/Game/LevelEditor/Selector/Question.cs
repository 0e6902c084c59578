namespace Zorvane.Scripts.LevelEditor;

/// <summary>Asks the designer for input on a screen with a list of rows.</summary>
static class Question
{
    /// <summary>
    /// Shows the rows and waits for an answer. Returns null if the designer goes back without answering.
    /// </summary>
    public static async Task<T?> Ask<T>(
        this INavigation navigation,
        string title,
        IReadOnlyList<DebugItem> rows,
        Task<T> answer)
        where T : struct
    {
        var screen = navigation.Push<DebugScreen, DebugScreenIntent>(new(title, rows), animated: true);
        var isAnswered = await navigation.WaitForAnswer(screen, answer, animated: true);
        return isAnswered ? await answer : null;
    }

    /// <summary>
    /// Waits until the designer answers or closes the screen. Removes the screen after an answer. Returns whether there
    /// was one.
    /// </summary>
    public static async Task<bool> WaitForAnswer(
        this INavigation navigation, DebugScreen screen, Task answer, bool animated)
    {
        var firstCompleted = await Task.WhenAny(screen.CloseTask, answer);
        if (firstCompleted != answer) return false;

        await navigation.Remove(screen, animated);
        return true;
    }

    /// <summary>Opens a screen of rows with the focus on its first text field.</summary>
    public static DebugScreen PushForm(this INavigation navigation, string title, IReadOnlyList<DebugItem> rows) =>
        navigation.Push<DebugScreen, DebugScreenIntent>(new(title, rows) { FocusesTextField = true }, animated: true);
}
