using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>The form for the level's figure sets, and for how they get easier after losses.</summary>
public sealed class FigureSetLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    /// <summary>A number of losses that is not reached in practice, so that the figure set does not change.</summary>
    const int UnreachableLossCount = 999;

    public Dropdown figureSetDynamicConfigField = null!;
    public Dropdown startFigureSetField = null!;
    public TextField lossesBeforeFigureSetDynamicConfigAppliedField = null!;
    public TextField dynamicStepPerLossField = null!;

    List<FigureSetEditorConfig> figureSetConfigs = [];
    /// <summary>The sequences of figure sets that a level can advance through.</summary>
    List<FigureSetEditorDynamicConfig> figureSetDynamicConfigs = [];
    IConfigsService configsService = null!;

    [Inject]
    void Construct(IConfigsService configsService) => this.configsService = configsService;

    /// <summary>
    /// The level's figure set config. If the level has none, this is null until the figure sets have been loaded.
    /// </summary>
    DynamicLevelConfig? Config => LogicProvider.DynamicLevelConfig;

    protected override void InitFieldValues() => Completion = Complete();

    protected override void Subscribe()
    {
        figureSetDynamicConfigField.Changed.Add(OnDynamicConfigChosen);
        startFigureSetField.Changed.Add(OnStartFigureSetChosen);
        lossesBeforeFigureSetDynamicConfigAppliedField.Changed.Add(OnLossesChanged);
        dynamicStepPerLossField.Changed.Add(OnStepChanged);
    }

    protected override void Unsubscribe()
    {
        figureSetDynamicConfigField.Changed.Remove(OnDynamicConfigChosen);
        startFigureSetField.Changed.Remove(OnStartFigureSetChosen);
        lossesBeforeFigureSetDynamicConfigAppliedField.Changed.Remove(OnLossesChanged);
        dynamicStepPerLossField.Changed.Remove(OnStepChanged);
    }

    /// <summary>
    /// Fills in the form. Logs errors instead of throwing, because the rest of the level can be edited without figure
    /// sets.
    /// </summary>
    async Task Complete()
    {
        try { await InitFieldValuesAsync(); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>
    /// Fills the fields once the figure sets are loaded, unless another level was opened in the meantime.
    /// </summary>
    async Task InitFieldValuesAsync()
    {
        var level = LogicProvider;
        List<FigureSetEditorConfig> sets = [];
        List<FigureSetEditorDynamicConfig> rows = [];
        await configsService.GetFigureSetConfig(sets);
        await configsService.GetFigureSetDynamicConfig(rows);
        if (level != LogicProvider || !this.Alive()) return;
        figureSetConfigs = sets;
        figureSetDynamicConfigs = rows;

        var config = level.DynamicLevelConfig ??= new()
        {
            Id = rows is [var first, ..] ? $"{first.Id}" : null, LoseThreshold = UnreachableLossCount, LoseStep = 1,
        };
        lossesBeforeFigureSetDynamicConfigAppliedField.Text = $"{config.LoseThreshold}";
        dynamicStepPerLossField.Text = config.LoseStep.ToString(CultureInfo.CurrentCulture);
        SetOptions(figureSetDynamicConfigField, rows.Select(static row => row.Name), rows.FindIndex(row => $"{row.Id}" == config.Id));
        // If the level's sequence is not available, use the one shown in the field instead.
        if (rows.Count > 0) config.Id = $"{rows[figureSetDynamicConfigField.Value].Id}";
        UpdateStartFigureSets(config);
    }

    /// <summary>
    /// Offers the sets of the selected sequence as starting sets, and applies the one that the field selects.
    /// </summary>
    void UpdateStartFigureSets(DynamicLevelConfig config)
    {
        var ids = GetFigureSets(config);
        LogicProvider.EventDynamicLevelConfig = [.. ids.Select(static id => $"{id}")];
        var names = ids.Select(id => figureSetConfigs.Find(set => set.Id == id).Name ?? "");
        SetOptions(startFigureSetField, names, config.StartIndex < ids.Length ? config.StartIndex : -1);
        OnStartFigureSetChosen(startFigureSetField.Value);
    }

    int[] GetFigureSets(DynamicLevelConfig config) => figureSetDynamicConfigs.Find(row => $"{row.Id}" == config.Id).FigureSetIds ?? [];

    static void SetOptions(Dropdown dropdown, IEnumerable<string> options, int chosen)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(options);
        dropdown.SetSilently(chosen);
    }

    void OnDynamicConfigChosen(int option)
    {
        if (Config is not { } config) return;
        config.Id = $"{figureSetDynamicConfigs[option].Id}";
        UpdateStartFigureSets(config);
    }

    void OnStartFigureSetChosen(int option)
    {
        if (Config is { } config && GetFigureSets(config) is { Length: > 0 }) config.StartIndex = option;
    }

    void OnLossesChanged(string text)
    {
        if (Config is { } config && int.TryParse(text, out var losses)) config.LoseThreshold = losses;
    }

    void OnStepChanged(string text)
    {
        if (Config is { } config && FloatInputFieldValueValidator.TryParse(text, out var step)) config.LoseStep = step;
    }
}
