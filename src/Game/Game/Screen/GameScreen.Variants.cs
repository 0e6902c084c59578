public partial class GameScreen
{
    static readonly GameLogic.ScoreMode[] variantModes =
        [GameLogic.ScoreMode.TargetScore, GameLogic.ScoreMode.TilesCollect, GameLogic.ScoreMode.ShapeFill];

    /// <summary>Registers a variant of the screen for each score mode that has its own goal view.</summary>
    public static void RegisterVariants()
    {
        foreach (var mode in variantModes)
        {
            var name = NameOf(mode);
            Templates.Register<GameScreen>(name, () => Build<GameScreen>(name, mode));
        }
    }

    public override SceneObject? ScreenTemplateOverride(GameIntent? intent) =>
        intent?.Info is { } info ? FindVariant(info.ScoreMode) : null;

    /// <summary>Returns the screen template for a mode, or null if the mode uses the default screen.</summary>
    public static SceneObject? FindVariant(GameLogic.ScoreMode mode) =>
        variantModes.Contains(mode) ? Templates.Find(NameOf(mode)) : null;

    static string NameOf(GameLogic.ScoreMode mode) => $"GameScreen{mode}";
}
