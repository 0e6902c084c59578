namespace Zorvane.Scripts.LevelEditor;

/// <summary>Asks the designer on a page of rows, one of which gives the answer.</summary>
static class Question
{
    /// <summary>Null when he goes back without an answer.</summary>
    public static async Task<T?> Ask<T>(this INavigation navigation, string title, IReadOnlyList<DebugItem> rows, Task<T> answer)
        where T : struct
    {
        var screen = navigation.Push<DebugScreen, DebugScreenIntent>(new(title, rows), animated: true);
        if (await Task.WhenAny(screen.CloseTask, answer) != answer) return null;
        await navigation.Remove(screen, animated: true);
        return await answer;
    }

    /// <summary>Opens a page whose first text can be typed at once.</summary>
    public static DebugScreen PushForm(this INavigation navigation, string title, IReadOnlyList<DebugItem> rows) =>
        navigation.Push<DebugScreen, DebugScreenIntent>(new(title, rows) { BeginsTyping = true }, animated: true);
}
