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

    List<FigureSetEditorConfig> figureSets = [];
    /// <summary>The sequences of figure sets that a level can advance through.</summary>
    List<FigureSetEditorDynamicConfig> sequences = [];
    /// <summary>The level's choice of figure sets.</summary>
    DynamicLevelConfig config = new();

    IConfigsService configsService = null!;

    [Inject]
    void Construct(IConfigsService configsService) => this.configsService = configsService;

    /// <summary>
    /// Loads the figure sets that the form offers. If that fails, logs the error and keeps the previous ones, because
    /// the rest of the level can be edited without them.
    /// </summary>
    public async Task LoadFigureSets()
    {
        List<FigureSetEditorConfig> loadedFigureSets = [];
        List<FigureSetEditorDynamicConfig> loadedSequences = [];
        try
        {
            await configsService.GetFigureSetConfig(loadedFigureSets);
            await configsService.GetFigureSetDynamicConfig(loadedSequences);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return;
        }

        figureSets = loadedFigureSets;
        sequences = loadedSequences;
    }

    protected override void InitFieldValues()
    {
        config = LogicProvider.DynamicLevelConfig ?? new() { LoseThreshold = UnreachableLossCount, LoseStep = 1 };
        lossesBeforeFigureSetDynamicConfigAppliedField.Text = $"{config.LoseThreshold}";
        dynamicStepPerLossField.Text = config.LoseStep.ToString(CultureInfo.CurrentCulture);

        var names = sequences.Select(static sequence => sequence.Name);
        var selected = sequences.FindIndex(sequence => $"{sequence.Id}" == config.Id);
        SetOptions(figureSetDynamicConfigField, names, selected);
        if (sequences.Count == 0) return;   // they could not be loaded, so the level keeps its settings

        // The level's own sequence may be missing or unavailable, so apply the one shown in the field.
        LogicProvider.DynamicLevelConfig = config;
        OnSequenceChosen(figureSetDynamicConfigField.Value);
    }

    protected override void Subscribe()
    {
        figureSetDynamicConfigField.Changed.Add(OnSequenceChosen);
        startFigureSetField.Changed.Add(OnStartFigureSetChosen);
        lossesBeforeFigureSetDynamicConfigAppliedField.Changed.Add(OnLossesChanged);
        dynamicStepPerLossField.Changed.Add(OnStepChanged);
    }

    protected override void Unsubscribe()
    {
        figureSetDynamicConfigField.Changed.Remove(OnSequenceChosen);
        startFigureSetField.Changed.Remove(OnStartFigureSetChosen);
        lossesBeforeFigureSetDynamicConfigAppliedField.Changed.Remove(OnLossesChanged);
        dynamicStepPerLossField.Changed.Remove(OnStepChanged);
    }

    static void SetOptions(Dropdown dropdown, IEnumerable<string> options, int selected)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(options);
        dropdown.SetSilently(selected);
    }

    /// <summary>
    /// Applies a sequence, offers its figure sets as starting sets, and applies the one that the field selects.
    /// </summary>
    void OnSequenceChosen(int option)
    {
        var sequence = sequences[option];
        var ids = sequence.FigureSetIds;
        config.Id = $"{sequence.Id}";
        LogicProvider.EventDynamicLevelConfig = [.. ids.Select(static id => $"{id}")];

        var names = ids.Select(id => figureSets.Find(set => set.Id == id).Name ?? "");
        var selected = config.StartIndex < ids.Length ? config.StartIndex : 0;
        SetOptions(startFigureSetField, names, selected);
        OnStartFigureSetChosen(startFigureSetField.Value);
    }

    void OnStartFigureSetChosen(int option) => config.StartIndex = option;

    void OnLossesChanged(string text)
    {
        if (int.TryParse(text, out var losses)) config.LoseThreshold = losses;
    }

    void OnStepChanged(string text)
    {
        if (FloatInputFieldValueValidator.TryParse(text, out var step)) config.LoseStep = step;
    }
}
