using Corvantis.Ads;

namespace Zorvane.Scripts.Managers.Ads;

/// <summary>The game's entry to advertising.</summary>
public sealed class ZorvaneAdManager : AdManager;
