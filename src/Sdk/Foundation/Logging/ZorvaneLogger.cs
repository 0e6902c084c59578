/*
 * Builds a tagged line from a text and its contexts and hands it to a single logger service,
 * created when the class is initialized. That service sends messages on to Logger, whose level may
 * drop them. Exceptions bypass Logger and go straight to the engine's log, so that level does not
 * apply to them.
 */
namespace Zorvane.Scripts.Helpers;

/// <summary>
/// The game's log. Prefixes messages, but not exceptions, with the product tag and up to two contexts.
/// </summary>
public static class ZorvaneLogger
{
    /// <summary>
    /// Member names are written into the log as tags, so renaming one changes the output.
    /// </summary>
    public enum Context
    {
        None, Config, DeepLink, Game, Tutorial, BlockingOfflinePlay, AppUpdate, Economy, UserGroup, MercyMechanic,
        ProgressionEvents, FlexiblePopup, Ads, Shop, Notifications, Debug, PlayOn, Analytics, LiveOps, SocialValidation,
        CollectionEvents, ProgressionEventsMap, AllShapesPlaceable, FigureGeneration, GameModeSessionCounter, Missions,
        LandingScreenSelector, Orlwin, GameModeSelection, DifferentBoardSizes, ProgressBadges,
    }

    /// <summary>Receives the prefixed messages and the exceptions.</summary>
    public interface IZorvaneLoggerService
    {
        void LogException(Exception exception);
        void LogError(string message);
        void Log(string message);
    }

    sealed class SDKZorvaneLoggerService : IZorvaneLoggerService
    {
        public void LogException(Exception exception) => Engine.Log.Exception(exception);
        public void LogError(string message) => Logger.LogError(message);
        public void Log(string message) => Logger.Log(message);
    }

    static readonly IZorvaneLoggerService loggerService = DefaultLoggerService;

    /// <summary>
    /// Creates a new instance on each access; the service holds no state, so instances are
    /// interchangeable.
    /// </summary>
    public static IZorvaneLoggerService DefaultLoggerService => new SDKZorvaneLoggerService();

    public static void Log(string text, Context context1 = Context.None, Context context2 = Context.None) =>
        loggerService.Log(AddTags(text, context1, context2));

    public static void LogError(string text, Context context1 = Context.None, Context context2 = Context.None) =>
        loggerService.LogError(AddTags(text, context1, context2));

    public static void LogException(Exception exception) => loggerService.LogException(exception);

    /// <summary>
    /// For example, "Loaded" with Shop and Ads becomes "[ZOR][Shop][Ads] Loaded", and without
    /// contexts "[ZOR] Loaded".
    /// </summary>
    static string AddTags(string text, Context context1, Context context2) =>
        $"[ZOR]{Tag(context1)}{Tag(context2)} {text}";

    static string Tag(Context context) => context == Context.None ? "" : $"[{context}]";
}
