namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>
/// The gems of the months, for tiles on the board and for the trophies of the daily challenge. Months start at 1,
/// indexes at 0. If a config has no gem for a month, the board shows the one that is shipped with the game.
/// </summary>
public sealed class GemsConfig : Asset, IAssetBuildReport
{
    /// <summary>The shape and colour of a gem. The board ignores it unless both are set.</summary>
    public readonly record struct GemConfig(GemShapeConfig? gemShapeConfig, GemColourConfig? gemColourConfig)
    {
        public bool HasValue => gemShapeConfig is not null && gemColourConfig is not null;
    }

    public Gem gemBaseTemplate = null!;
    public GemSocket gemSocketBaseTemplate = null!;

    /// <summary>The default shape of gems on the board.</summary>
    public GemShapeConfig inGame = null!;
    public GemConfig[] monthGems = [];

    /// <summary>
    /// The gems that have a special shape on the board, by month. All other months use <see cref="inGame"/> there.
    /// </summary>
    public GemConfig[] inGameCustomGems = [];

    // The trophy shapes that are the same in every month.
    public GemShapeConfig smallGem = null!;
    public GemShapeConfig mediumGem = null!;
    public GemShapeConfig largeGem = null!;

    /// <summary>Creates a gem as it appears on the board, optionally with an empty socket behind it.</summary>
    public Gem CreateInGameGem(int month, SceneObject? container, bool addSocket)
    {
        var shipped = ZorvaneDailyChallengeGemsHolder.GetGemsConfig();
        if (!HasGemConfig(month - 1) && shipped != this) return shipped.CreateInGameGem(month, container, addSocket);

        var gem = gemBaseTemplate.Instantiate(container);
        gem.Init(this, month, addSocket);
        return gem;
    }

    public Gem CreateSmallCommonGem(int month, SceneObject? container) =>
        InstantiateCommonGem(smallGem, month, container);

    public Gem CreateMediumCommonGem(int month, SceneObject? container) =>
        InstantiateCommonGem(mediumGem, month, container);

    public Gem CreateLargeCommonGem(int month, SceneObject? container) =>
        InstantiateCommonGem(largeGem, month, container);

    public Gem CreateGemForMonth(int month, SceneObject? container) => InstantiateMonthGem(month, container);

    public GemSocket CreateSmallGemSocket(int targetDay, SceneObject? container) =>
        InstantiateGemSocket(smallGem, targetDay, container);

    public GemSocket CreateMediumGemSocket(int targetDay, SceneObject? container) =>
        InstantiateGemSocket(mediumGem, targetDay, container);

    public GemSocket CreateLargeGemSocket(int targetDay, SceneObject? container) =>
        InstantiateGemSocket(largeGem, targetDay, container);

    public GemSocket CreateGemSocketForMonth(int month, int targetDay, SceneObject? container) =>
        InstantiateGemSocket(GetGemConfig(month - 1).gemShapeConfig!, targetDay, container);

    /// <summary>Creates a gem of this shape in the colour of the month.</summary>
    public Gem InstantiateCommonGem(GemShapeConfig shape, int month, SceneObject? container) =>
        Instantiate(shape, GetGemConfig(month - 1).gemColourConfig!, container);

    public Gem InstantiateMonthGem(int month, SceneObject? container)
    {
        var gem = GetGemConfig(month - 1);
        return Instantiate(gem.gemShapeConfig!, gem.gemColourConfig!, container);
    }

    public GemSocket InstantiateGemSocket(GemShapeConfig shape, int targetDay, SceneObject? container)
    {
        var socket = gemSocketBaseTemplate.Instantiate(container);
        socket.Initialize(shape, targetDay);
        return socket;
    }

    /// <summary>Returns the gem with this index. Throws if the index is out of range.</summary>
    public GemConfig GetGemConfig(int index)
    {
        if (HasGemId(index)) return monthGems[index];

        ZorvaneLogger.LogError(
            $"Trying to get gem at index: {index}, u probably need to specify correct one! "
                + $"config only has {monthGems.Length} gems",
            ZorvaneLogger.Context.Config);
        throw new ArgumentOutOfRangeException(nameof(index), index, "There is no gem with this index");
    }

    public GemConfig? GetCustomGemConfig(int index)
    {
        var gem = inGameCustomGems.ElementAtOrDefault(index);
        return gem.HasValue ? gem : null;
    }

    public GemColourConfig GetColourConfig(int month)
    {
        var gem = GetCustomGemConfig(month - 1) ?? GetGemConfig(month - 1);
        return gem.gemColourConfig!;
    }

    public GemShapeConfig GetInGameOrCustomShapeConfig(int month) =>
        GetCustomGemConfig(month - 1)?.gemShapeConfig ?? inGame;

    public bool HasGemId(int gemId) => gemId >= 0 && gemId < monthGems.Length;
    public bool HasGemConfig(int gemId) => HasGemId(gemId) && monthGems[gemId].HasValue;
    public int GetMonthGemsCount() => monthGems.Length;

    public object AssetInfo() => new Dictionary<string, string>
    {
        ["gemsAmount"] = $"{monthGems.Length}",
        ["baseGems ids"] = ListMonths(monthGems),
        ["customGems ids"] = ListMonths(inGameCustomGems),
    };

    public bool IsValid() => true;

    Gem Instantiate(GemShapeConfig shape, GemColourConfig colour, SceneObject? container)
    {
        var gem = gemBaseTemplate.Instantiate(container);
        gem.InitializeGem(shape, colour);
        return gem;
    }

    /// <summary>Lists the months that have a gem.</summary>
    static string ListMonths(GemConfig[] gems)
    {
        var months = gems.Index().Where(static gem => gem.Item.HasValue).Select(static gem => gem.Index + 1);
        return string.Join(',', months);
    }
}

/// <summary>The main asset of a gem bundle.</summary>
public sealed class GemsConfigAssetsHolder : Asset, IAssetBuildReport
{
    public GemsConfig gemsConfig = null!;

    public object AssetInfo() => gemsConfig.AssetInfo();
    public bool IsValid() => gemsConfig.IsValid();
}
