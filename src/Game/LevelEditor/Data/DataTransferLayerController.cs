namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IDataTransferLayer"/>
public sealed class DataTransferLayerController(
    ITokenProvider tokenProvider, ILevelSelector levelSelector, IDataLayerService dataService, IZorvaneGameConfigService gameConfigService)
    : IDataTransferLayer
{
    /// <summary>A selector that finds nothing to choose from may answer at once, and would do so for ever.</summary>
    const int MostQuestions = 100;

    LevelKey currentLevel;

    public async Task<LevelData> Load()
    {
        await gameConfigService.LoadFigureSets();
        await tokenProvider.GetToken();
        var chosen = await ChooseLevel();
        var level = await dataService.Load(chosen);
        // Only now: until the level is here, the designer still sees the one before and saves that.
        currentLevel = chosen;
        return level;
    }

    public Task Save(LevelData data) => dataService.Save(currentLevel, data);

    async Task<LevelKey> ChooseLevel()
    {
        for (var i = 0; i < MostQuestions; i++)
            if ((await levelSelector.SelectLevel() ?? currentLevel) is { IsDefault: false } level) return level;
        throw new InvalidOperationException("No level was chosen, so none is opened");
    }
}
