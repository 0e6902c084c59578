/*
 * Decides by configuration and chance when a bank gets figures that are guaranteed to fit. The
 * first-bank rule is a plain lookup, while the session rule makes two draws that must both
 * succeed, and the count for a bank comes from a weighted pick.
 * ConfigurableAllShapesPlaceableGenerationHandler fills that many random slots and leaves the rest
 * to the standard generator. The draws advance the one Random passed in, so the order of calls
 * affects later results.
 */
using System.Globalization;
using System.Text;

namespace Zorvane.Scripts.Game.FigureGeneration;

/// <summary>
/// Applies the settings for figures that are guaranteed to fit: which games have such figures, and how many per bank.
/// </summary>
public sealed class PlaceableShapesConditionLogic(
    Random random, GameLogic.GameMode gameMode, IAllShapesPlaceableRuleConfig config, bool logsEnabled)
{
    /// <summary>
    /// The default value stands for a set without probabilities: it has failed, and its probability
    /// and roll are both 0 although nothing was drawn.
    /// </summary>
    public readonly record struct EvaluateProbabilitySetInfo(bool Result, float Probability, double Roll);

    /// <summary>
    /// Shared by the session and bank reports, so each clears it before writing.
    /// </summary>
    readonly StringBuilder logBuilder = new();

    public bool CanGenerateValidFigureItemsForFirstBank() => config.AreAllShapesPlaceableForFirstBankInMode(gameMode);

    /// <summary>
    /// Returns whether two random draws succeed, one for the session count and one for the level attempt. If the mode
    /// has no probabilities for one of them, returns false.
    /// </summary>
    public bool CanGenerateValidFigureForSession(int sessionCount, int levelAttempt)
    {
        // Returns before any draw, so a mode without configuration leaves the random sequence
        // untouched.
        if (!config.HasConfigurationForMode(gameMode))
        {
            Log("Won't generate valid figures for this session, as this game mode has no configuration.");
            return false;
        }

        var isClassic = gameMode == GameLogic.GameMode.Classic;
        // Classic ignores the level attempt and stays at index 0, the first probability, which the
        // log prints as 1.
        var attempt = isClassic ? 0 : levelAttempt;
        var sessionSet = config.GetProbabilitySet(gameMode, AllShapesPlaceableProbabilityType.SessionCount);
        var attemptSet = config.GetProbabilitySet(gameMode, AllShapesPlaceableProbabilityType.LevelAttempt);
        // Both draws are made before they are combined, so a failed first one does not skip the
        // second and the log can show both rolls. Chances of 0.5 and 0.4 together succeed in about
        // 0.2 of sessions.
        var sessionDraw = EvaluateProbabilitySet(sessionCount, sessionSet, random);
        var attemptDraw = EvaluateProbabilitySet(attempt, attemptSet, random);
        var result = sessionDraw.Result && attemptDraw.Result;
        if (!logsEnabled) return result;

        logBuilder.Clear();
        logBuilder.AppendLine(CultureInfo.InvariantCulture, $"Can Generate Valid Figures For Session: ({result})");
        if (isClassic) logBuilder.AppendLine("Note that Classic mode always uses Level Attempt (1)");
        AppendCheck("Session Count", sessionDraw, sessionCount);
        AppendCheck("Level Attempt", attemptDraw, attempt);
        AppendProbabilities("Session Count", sessionSet);
        AppendProbabilities("Level Attempt", attemptSet);
        Log(logBuilder.ToString());
        return result;
    }

    /// <summary>
    /// Makes a random draw with the probability at the index <paramref name="attempt"/>. If there are no probabilities,
    /// returns a failed draw.
    /// </summary>
    public static EvaluateProbabilitySetInfo EvaluateProbabilitySet(
        int attempt, IReadOnlyList<float>? probabilitySet, Random random)
    {
        // An empty set must stop here, because Math.Clamp throws when the upper bound, Count - 1,
        // is below 0.
        if (probabilitySet is null || probabilitySet.Count == 0) return default;

        // With probabilities 0.2 and 0.5, attempt 0 gives 0.2, while attempts 1 and 7 both give
        // 0.5. A negative attempt gives the first.
        var probability = GetProbabilityFromSet(attempt, probabilitySet);
        var roll = random.NextDouble();
        // NextDouble is at least 0 and below 1, so with this strict comparison a probability of 0
        // cannot succeed and 1 cannot fail.
        return new(roll < probability, probability, roll);
    }

    /// <summary>Returns the probability at an index. The last one applies to all higher indices.</summary>
    public static float GetProbabilityFromSet(int index, IReadOnlyList<float> probabilitySet) =>
        probabilitySet[Math.Clamp(index, 0, probabilitySet.Count - 1)];

    /// <summary>
    /// The result becomes the amount for FillRandomSpots, which takes a free slot per figure, so
    /// configured counts have to stay within the size of the bank.
    /// </summary>
    public int GetNumberOfValidShapesToGenerateForBank(int bankNumber)
    {
        var weights = config.GetShapeWeightsForBank(gameMode, bankNumber);
        if (weights is null || weights.Count == 0)
        {
            Log($"No Shapes Placeable for Bank ({bankNumber}), because there are no weights.");
            return 0;
        }

        // Seeding the picker takes one value from the shared Random.
        var picker = new WeightedRandom<int>(random.Next());
        // The pairs hold the count first, but the picker takes the weight first.
        foreach (var (count, weight) in weights) picker.AddWeightedValue(weight, count);
        var number = picker.GetRandomValue();
        if (!logsEnabled) return number;

        logBuilder.Clear();
        logBuilder.AppendLine(CultureInfo.InvariantCulture, $"({number}) Shape(s) Placeable for Bank ({bankNumber})");
        logBuilder.AppendLine("Placeable Shape Count Weights Were:");
        foreach (var (count, weight) in weights)
        {
            logBuilder.AppendLine(CultureInfo.InvariantCulture, $"{count}: {weight}");
        }
        Log(logBuilder.ToString());
        return number;
    }

    /// <summary>
    /// Indices start at 0 and are printed from 1. Two decimals can hide a close result: a roll of
    /// 0.499 against 0.5 passes, yet both print as 0.50.
    /// </summary>
    void AppendCheck(string name, EvaluateProbabilitySetInfo info, int index) => logBuilder
        .AppendLine(CultureInfo.InvariantCulture, $"{name} Check ({(info.Result ? "Passed" : "Failed")}):")
        .AppendLine(CultureInfo.InvariantCulture, $"   Value ({index + 1})")
        .AppendLine(CultureInfo.InvariantCulture, $"   Probability ({info.Probability:0.00})")
        .AppendLine(CultureInfo.InvariantCulture, $"   Roll ({info.Roll:0.00})");

    void AppendProbabilities(string name, IReadOnlyList<float>? probabilities)
    {
        // A missing set adds no line, whereas an empty one prints empty brackets.
        if (probabilities is null) return;
        var values = string.Join(",", probabilities.Select(static p => p.ToString(CultureInfo.InvariantCulture)));
        logBuilder.AppendLine($"{name} Probabilities: [{values}]");
    }

    /// <summary>
    /// Checks the flag itself because the early exits call it without doing so. The longer reports
    /// check sooner to avoid building unused text.
    /// </summary>
    void Log(string text)
    {
        if (logsEnabled) ZorvaneLogger.Log(text, ZorvaneLogger.Context.Game, ZorvaneLogger.Context.AllShapesPlaceable);
    }
}
