/*
 * Builds journeys on the device, either upcoming ones for play or past ones that are saved as
 * completed. Both paths choose a map bundle and call GenerateEvent, which takes the next ID from a
 * stored counter, registers the bundles and creates the levels with their medallions. Map bundles
 * and notification pictures come from what the game already knows from the server, while the
 * levels themselves come from DebugLevels.
 */
using System.Globalization;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Generates journeys for testing, including a year of past ones.</summary>
public static class DebugLocalEventCreator
{
    const int AnnouncedDays = 2;
    const int RewardedLevels = 5;
    const int SecondsBeforeEnd = 3600;
    const int Medallions = 3;
    const int OldLevels = 20;
    const int OldDays = 14;
    const int FewestOldRewards = 6;
    const int MostOldRewards = 14;
    /// <summary>
    /// Lies outside the range of the random medallions, which are "0" to "2", so the final reward
    /// differs from the others.
    /// </summary>
    const string LastMedallion = "4";
    const string RewardsPostfix = "_rewards";

    static readonly DateTime lastOldEvent = new(2021, 8, 7);
    static readonly DateTime firstOldEvent = lastOldEvent.AddYears(-1);
    static readonly PrefsValue<int> lastEventId = new("LocalEventId", 0);

    static Random Random => RandomExtensions.Random;

    /// <summary>Generates consecutive one-day events, starting today.</summary>
    public static ZorvaneProgressionEvent GenerateLocalEvents(int levelCount, int eventsCount)
    {
        // Day 0 starts at today's local midnight. Each event lasts one day, so it ends exactly
        // when the next one starts. An eventsCount of 0 gives an empty list.
        return new() { Events = [.. Enumerable.Range(0, eventsCount).Select(GenerateForDay)] };

        ProgressionEvent GenerateForDay(int day)
        {
            var bundle = ChooseMapBundle();
            var start = Time.Local.Date.AddDays(day);
            return GenerateEvent(levelCount, bundle, start, eventLength: 1, RewardedLevels);
        }
    }

    /// <summary>Fills the awards screen with a year of completed journeys.</summary>
    public static void GenerateOldEventsSaves()
    {
        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        // Walks back in steps of 14 days from 7 August 2021 to 8 August 2020, which makes 27
        // journeys without gaps. The newest is generated first and so has the lowest ID.
        for (var start = lastOldEvent; start > firstOldEvent; start = start.AddDays(-OldDays))
        {
            var bundle = ChooseMapBundle();
            // The upper bound of Next is exclusive, so the added 1 makes 14 a possible result.
            var rewardsCount = Random.Next(FewestOldRewards, MostOldRewards + 1);
            var old = GenerateEvent(OldLevels, bundle, start, OldDays, rewardsCount);
            // The journey is saved before its levels are reported as completed, since those
            // reports refer to it only by its IDs.
            journey.ProgressionSaveManager.SaveActiveEventData(new(old));
            foreach (var level in old.Levels)
            {
                journey.ProgressionEventLevelCompleted(new(old.Id, old.LevelBankId, level));
            }
        }
        SDK.GameServer.ForceReinit();
    }

    /// <param name="mapBundle">
    /// The ID of the map's bundle. The medallions' bundle has the same ID with a suffix.
    /// </param>
    /// <param name="eventLength">In days.</param>
    /// <param name="rewardsCount">
    /// How many levels award a medallion, counted from the first. The last level always awards one.
    /// </param>
    public static ProgressionEvent GenerateEvent(
        int levelsCount, string mapBundle, DateTime startTime, int eventLength, int rewardsCount)
    {
        // The counter is stored, so IDs keep rising across launches and both kinds of journeys
        // share one sequence.
        lastEventId.Value++;
        var id = lastEventId.Value;
        // For a start on 7 August and a length of 14 days, the end is 21 August and the countdown
        // starts on 5 August.
        var endTime = startTime.AddDays(eventLength);

        var rewardsBundle = mapBundle + RewardsPostfix;
        SDK.AssetBundles.AddPersistentBundle(mapBundle);
        SDK.AssetBundles.AddPersistentBundle(rewardsBundle);

        return new()
        {
            Id = id,
            Priority = id,
            AwardsDateTranslationKey = "Screen_ProgressionEvents/Awards/SpookyDate",
            Config = new()
            {
                FiguresSetsArray = ZorvaneConfig.ClassicFigureSet,
                NotLongLeftBeforeEnd = 2,
                PushSettings =
                [
                    new()
                    {
                        Type = "event_start",
                        TranslationKeyTitle = "Journey/Begin/Title",
                        BigPictureUrl = ChoosePicture(),
                    },
                    new()
                    {
                        Type = "time_before_end",
                        TranslationKeyTitle = "Journey/EndsSoon/Title",
                        X = SecondsBeforeEnd,
                        BigPictureUrl = ChoosePicture(),
                    },
                ],
            },
            Levels = [.. Enumerable.Range(1, levelsCount).Select(CreateLevel)],
            CountdownStartTime = startTime.AddDays(-AnnouncedDays),
            StartTime = startTime,
            EndTime = endTime,
            TitleTranslationKey = "",
            SubtitleTranslationKey = "",
            TitleTranslationText = $"Local event - {id}",
            SubtitleTranslationText = $"{ConvertDateToSubtitle(startTime)} - {ConvertDateToSubtitle(endTime)}",
            AssetBundleMain = mapBundle,
            AssetBundleRewards = rewardsBundle,
        };

        Level<IGameLogicComponentsProvider> CreateLevel(int number)
        {
            var level = DebugLevels.Create(number);
            // Levels are numbered from 1, but the index starts at 0. With 20 levels and a
            // rewardsCount of 6, levels 1 to 6 get a random medallion, 7 to 19 get none, and 20
            // gets LastMedallion.
            level.Rewards = GetLevelRewards(number - 1, levelsCount, isEmpty: number > rewardsCount);
            return level;
        }
    }

    /// <param name="isEmpty">Whether the level gives no reward. The last level gives one in any case.</param>
    public static List<LevelReward> GetLevelRewards(int index, int levelsCount, bool isEmpty)
    {
        if (!isEmpty)
        {
            var medallion = Random.Next(Medallions).ToString(CultureInfo.InvariantCulture);
            return [new() { Type = LevelReward.Medallion, Value = medallion }];
        }

        // Only reached for levels beyond rewardsCount. If rewardsCount covers all levels, the last
        // one has already received a random medallion above.
        var isLast = index == levelsCount - 1;
        return isLast ? [new() { Type = LevelReward.Medallion, Value = LastMedallion }] : [];
    }

    /// <summary>
    /// The invariant culture keeps the slashes, which other cultures may replace with their own
    /// date separator. 7 August 2021 becomes "07/08/2021".
    /// </summary>
    public static string ConvertDateToSubtitle(DateTime date) =>
        date.ToString("dd/MM/yyyy", CultureInfo.InvariantCulture);

    /// <summary>Returns the ID of a random journey bundle.</summary>
    static string ChooseMapBundle()
    {
        var bundles = (ZorvaneAssetBundleManager)SDK.AssetBundles;
        // Searches for the rewards bundles and cuts off the suffix, so "forest_rewards" yields
        // "forest". This way, only maps with a matching medallions' bundle are chosen.
        return bundles.BundleIds
            .Where(static id => id.EndsWith(RewardsPostfix, StringComparison.Ordinal))
            .Select(static id => id[..^RewardsPostfix.Length])
            .RandomElement();
    }

    /// <summary>
    /// Returns the URL of a random picture from the notifications of the server's journeys, or null if there is none.
    /// </summary>
    static string? ChoosePicture()
    {
        var loader = new ProgressionEventConfigLoader(ProgressionEventManager.StorageKeyRegular);
        var served = loader.LoadCachedData()?.Events ?? [];
        var pictures = served
            .SelectMany(static journey => journey.Config.PushSettings)
            .Select(static push => push.BigPictureUrl)
            .OfType<string>();
        // OfType has dropped the null URLs. If nothing is left, DefaultIfEmpty supplies a single
        // null, so there is still an element to pick.
        return pictures.DefaultIfEmpty(null).RandomElement();
    }
}
