public partial class GameScreen
{
    static readonly GameLogic.ScoreMode[] variants =
        [GameLogic.ScoreMode.TargetScore, GameLogic.ScoreMode.TilesCollect, GameLogic.ScoreMode.ShapeFill];

    /// <summary>Each way to win has a screen that shows its goal.</summary>
    public static void RegisterVariants()
    {
        foreach (var mode in variants) Templates.Register<GameScreen>(NameOf(mode), () => Build<GameScreen>(NameOf(mode), mode));
    }

    public override SceneObject? ScreenTemplateOverride(GameIntent? intent) =>
        intent?.Info is { } info && variants.Contains(info.ScoreMode)
            ? Templates.Find(NameOf(info.ScoreMode))
            : base.ScreenTemplateOverride(intent);

    static string NameOf(GameLogic.ScoreMode mode) => $"GameScreen{mode}";
}
