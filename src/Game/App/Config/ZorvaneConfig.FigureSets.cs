public static partial class ZorvaneConfig
{
    /// <summary>A list of figure sets from the file that the game server names. No such file is fetched yet.</summary>
    public static FiguresSetByLevel[]? GetFigureSetById(string id)
    {
        ZorvaneLogger.Log(
            $"Trying to get not existed figure set or figure sets config not loaded from GS, figure set id: {id}",
            ZorvaneLogger.Context.Config);
        return null;
    }
}
