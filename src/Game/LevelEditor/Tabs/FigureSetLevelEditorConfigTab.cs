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
    /// <summary>The available sequences of figure sets, each from hardest to easiest. A level uses one.</summary>
    List<FigureSetEditorDynamicConfig> sequences = [];
    /// <summary>The level's settings that this form edits.</summary>
    DynamicLevelConfig settings = new();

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
        settings = LogicProvider.DynamicLevelConfig ?? new() { LoseThreshold = UnreachableLossCount, LoseStep = 1 };
        lossesBeforeFigureSetDynamicConfigAppliedField.Text = $"{settings.LoseThreshold}";
        dynamicStepPerLossField.Text = settings.LoseStep.ToString(CultureInfo.CurrentCulture);

        var names = sequences.Select(static sequence => sequence.Name);
        var index = sequences.FindIndex(sequence => $"{sequence.Id}" == settings.Id);
        SetOptions(figureSetDynamicConfigField, names, index);
        if (sequences.Count == 0) return;   // they could not be loaded, so the level keeps its settings

        // If the level has no sequence or an unknown one, the field selects the first, which must then be applied.
        LogicProvider.DynamicLevelConfig = settings;
        ApplySequence(figureSetDynamicConfigField.Value);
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

    /// <summary>Replaces the options and selects one by its index, or the first if the index is -1.</summary>
    static void SetOptions(Dropdown dropdown, IEnumerable<string> options, int selected)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(options);
        dropdown.SetSilently(selected);
    }

    /// <summary>
    /// Changes the sequence. The level keeps its starting set if the new sequence contains it, otherwise it starts with
    /// the first one.
    /// </summary>
    void OnSequenceChosen(int index)
    {
        var startSet = LogicProvider.EventDynamicLevelConfig?.ElementAtOrDefault(settings.StartIndex);
        settings.StartIndex = Array.FindIndex(sequences[index].FigureSetIds, id => $"{id}" == startSet);
        ApplySequence(index);   // replaces -1 with 0
    }

    /// <summary>Applies a sequence and offers its figure sets as starting sets.</summary>
    void ApplySequence(int index)
    {
        var sequence = sequences[index];
        var ids = sequence.FigureSetIds;
        settings.Id = $"{sequence.Id}";
        LogicProvider.EventDynamicLevelConfig = [.. ids.Select(static id => $"{id}")];   // for test games

        var hasStartSet = settings.StartIndex >= 0 && settings.StartIndex < ids.Length;
        if (!hasStartSet) settings.StartIndex = 0;

        var names = ids.Select(id => figureSets.Find(set => set.Id == id).Name ?? "");
        SetOptions(startFigureSetField, names, settings.StartIndex);
    }

    void OnStartFigureSetChosen(int index) => settings.StartIndex = index;

    void OnLossesChanged(string text)
    {
        if (int.TryParse(text, out var losses)) settings.LoseThreshold = losses;
    }

    void OnStepChanged(string text)
    {
        if (FloatInputFieldValueValidator.TryParse(text, out var step)) settings.LoseStep = step;
    }
}
