namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Lists the levels of a bank and lets the designer select or create one. Remembers which bank was selected.
/// </summary>
public sealed class LevelSelectorPopup(
    INavigation navigation, IBankSelector bankSelector, IBankAPI bankApi, ILevelsAPI levelsApi) : ILevelSelector
{
    const string NewLevelName = "new level";

    BankKey? currentBank;

    public async Task<LevelKey?> SelectLevel()
    {
        if ((currentBank ??= await bankSelector.SelectBank()) is not { } bank) return null;
        var levels = await bankApi.GetSingleBank(new(bank.Id, bank.GameMode));
        var answer = new TaskCompletionSource<LevelKey>();
        DebugItem[] rows =
        [
            DebugItem.Action("Create new...", () => TaskExtensions.RunTask(() => HandleCreateNewLevel(answer, bank))),
            DebugItem.String(
                "Manual selection", "", text => TaskExtensions.RunTask(() => HandleLoadManualLevel(text, answer, bank)),
                hint: "Level number"),
            DebugItem.Space(),
            .. levels.Levels.Select(level => DebugItem.Action(
                string.IsNullOrEmpty(level.name) ? $"Level {level.id}" : level.name,
                () => answer.TrySetResult(new(bank.GameMode, level.id)))),
        ];
        return await navigation.Ask("Select level...", rows, answer.Task);
    }

    /// <summary>
    /// Selects the level with the typed number. If it cannot be loaded, the list stays open for another attempt.
    /// </summary>
    async Task HandleLoadManualLevel(string text, TaskCompletionSource<LevelKey> answer, BankKey bank)
    {
        if (int.TryParse(text, out var id) && await Exists(new(id, bank.GameMode))) answer.TrySetResult(new(bank.GameMode, id));
        await Time.NextFrame();   // pressing Return also ends the text input, so wait until that has happened
        if (!answer.Task.IsCompleted && navigation.Stack is [.., DebugScreen list]) list.FocusTextField();
    }

    async Task<bool> Exists(GetLevelRequest level)
    {
        try
        {
            await levelsApi.GetLevel(level);
            return true;
        }
        catch (Exception) { return false; }
    }

    /// <summary>
    /// Creates a level and selects it. If the designer closes the form, the level gets the default name.
    /// </summary>
    async Task HandleCreateNewLevel(TaskCompletionSource<LevelKey> answer, BankKey bank)
    {
        var name = new TaskCompletionSource<string>();
        var screen = navigation.PushForm(
            "Create new level", [DebugItem.String("Level name", NewLevelName, text => name.TrySetResult(text)), DebugItem.Send("Create")]);
        var isNamed = await Task.WhenAny(screen.CloseTask, name.Task) == name.Task;
        CreateLevelResponse level;
        try
        {
            level = await levelsApi.CreateLevel(
                new(bank.GameMode, bank.Id, isNamed ? await name.Task : NewLevelName, NewLevel.CreateConfig()));
        }
        finally
        {
            if (isNamed) await navigation.Remove(screen, animated: true);
        }
        answer.TrySetResult(new(bank.GameMode, level.id));
    }
}
