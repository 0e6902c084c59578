using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>
/// The node of a map element. A level's node is a stone at first, a button when it is next, and a blossom once won.
/// </summary>
public sealed partial class ProgressionEventNodeController : Component, IFlyTarget
{
    /// <summary>
    /// The state of a level: not reached yet, next to play, or won. <see cref="Awarding"/> is only used for medallions
    /// that a popup presents.
    /// </summary>
    public enum State { Off, Available, Completed, Awarding }

    /// <summary>The object that holds the medallion while the level is in the given state.</summary>
    public readonly record struct AwardPlace(State State, SceneObject AwardParent);

    static readonly int ResetAnimatorTriggerHash = Animator.Hash("Reset");
    static readonly int[] stateHashes = [.. Enum.GetNames<State>().Select(Animator.Hash)];

    public List<TextLabel> levelNumberTexts = [];
    /// <summary>The backgrounds of the number while the level is not next.</summary>
    public List<Image> discs = [];
    public Animator animation = null!;
    /// <summary>Whether the level awards a medallion.</summary>
    public UIStateBool awardPresentState = new();
    /// <summary>The delay before an animated state change, in seconds.</summary>
    public float timeBeforePlayingAnimations = 0.65f;
    /// <summary>The blossom of a won level.</summary>
    public Image? glowImage;
    /// <summary>
    /// The particles that fly when the blossom opens or, at the end of the path, when the glasshouse lights up.
    /// </summary>
    public ParticleSystem? glowVfxParticleSystem;
    public List<AwardPlace> medallionPlaces = [];
    public SceneObject? chestContainer;
    /// <summary>The position of the chest, on the side with more room.</summary>
    public Vector2 chestPosition;
    /// <summary>The position of the chest if a medallion is already on the side with more room.</summary>
    public Vector2 chestPositionBesideMedallion;
    public UIState<SpecialLevelConfig.StyleVariant> specialStyleState = new();

    SoundEffectPlayer? completeSoundEffect;
    ProgressionEventAward? medallion;
    ProgressionEventAward? chest;
    SceneObject? parentScreen;
    SpecialLevelConfig.StyleVariant styleVariant;
    IEconomyInitializeHelper? economy;

    /// <summary>The medallion and the chest. Cleared by the map when it returns them to their pools.</summary>
    public List<ProgressionEventAward> PlacedAwards { get; } = [];
    public bool HasMedallionAward { get; private set; }

    protected override void OnEnabled()
    {
        // Not for players: a swipe that begins on a disc must turn the page.
        foreach (var disc in discs) disc.TakesHits = DebugOptions.TapAnyLevelNodeToPlay;
    }

    /// <summary>Sets up the node for a level, without its awards.</summary>
    public void InitNode(in MapNodeConfig config)
    {
        Reset();
        HasMedallionAward = config.Rewards.HasReward(LevelReward.Medallion);
        styleVariant = config.StyleVariant;
        completeSoundEffect = config.CompleteSoundEffect;
        economy = config.Economy;

        var number = config.LevelNumber.ToString(CultureInfo.InvariantCulture);
        foreach (var label in levelNumberTexts) label.Text = number;

        if (config.MapConfig is { } mapConfig) Customize(mapConfig);
        RefreshState();
        SetStateInternal(config.State);
    }

    /// <summary>Resets the node, so that it can be reused for another level.</summary>
    public void Reset()
    {
        foreach (var state in stateHashes) animation.Set(state, false);
        medallion = null;
        chest = null;
        economy?.UnRegisterEconomyActivatedHandler(EnableChestsSceneObjects);
        animation.Trigger(ResetAnimatorTriggerHash);
    }

    /// <summary>Applies the journey's colours and blossom shape.</summary>
    public void Customize(ProgressionEventMapConfig mapConfig)
    {
        if (glowImage is null) return;

        if (mapConfig.NonRewardLevelNodeShape.Alive()) glowImage.Sprite = mapConfig.NonRewardLevelNodeShape;
        glowImage.Color = HasMedallionAward
            ? mapConfig.RewardLevelNodeGlowColor
            : mapConfig.NonRewardLevelNodeGlowColor;
        glowVfxParticleSystem?.StartColor = glowImage.Color;
    }

    /// <summary>Shows the level's style and whether it awards a medallion.</summary>
    public void RefreshState()
    {
        awardPresentState.SetState(HasMedallionAward);
        chestContainer?.Rectangle.AnchoredPosition = HasMedallionAward ? chestPositionBesideMedallion : chestPosition;
        parentScreen = GetInParents<UIScreenWithoutIntent>()?.Object;
        specialStyleState.SetState(styleVariant);
    }

    /// <summary>
    /// Places a medallion or a chest beside the node. Some medallions also change the shape of the blossom.
    /// </summary>
    /// <returns>False if the node has no place for a chest, or already has one.</returns>
    public bool PlaceAward(LevelReward reward, ProgressionEventAward award, string? assetBundleRewards, State state)
    {
        if (reward.Type == LevelReward.Medallion) PlaceMedallion(reward, award, assetBundleRewards, state);
        else if (chestContainer is not null && !chest.Alive()) PlaceChest(award, chestContainer, state);
        else return false;

        PlacedAwards.Add(award);
        return true;
    }

    void PlaceMedallion(LevelReward reward, ProgressionEventAward award, string? assetBundleRewards, State state)
    {
        medallion = award;
        MoveAwardToStatePlace(state);
        var blossomShape = reward.GetLevelNodeAwardShape(assetBundleRewards);
        if (glowImage is not null && blossomShape is not null) glowImage.Sprite = blossomShape;
    }

    void PlaceChest(ProgressionEventAward award, SceneObject place, State state)
    {
        chest = award;
        Put(award, place);
        award.SetState(state);

        // Hide the chest until the economy is active. If it is already, this shows the chest again immediately.
        ChangeChestsEnabledState(false);
        economy?.RegisterEconomyActivatedHandler(EnableChestsSceneObjects);
    }

    /// <summary>
    /// Moves the medallion to its place for the given state, and shows it if it was hidden. The states
    /// <see cref="State.Off"/> and <see cref="State.Available"/> share a place.
    /// </summary>
    public void MoveAwardToStatePlace(State state)
    {
        if (medallionPlaces.Count == 0 || !medallion.Alive()) return;

        var stateOfPlace = state == State.Available ? State.Off : state;
        var place = medallionPlaces.First(place => place.State == stateOfPlace);
        Put(medallion, place.AwardParent);
        medallion.SetState(place.State);
        medallion.Object.SetActive(true);
    }

    /// <summary>
    /// Hides the medallion while a popup presents it. It reappears once it has flown back to the node.
    /// </summary>
    public void HideMedallion() => medallion?.Object.SetActive(false);

    /// <summary>Changes the state immediately.</summary>
    public void SetStateInternal(State state)
    {
        MoveAwardToStatePlace(state);
        // The flags of earlier states can stay set, because the animation only moves forward until it is reset.
        animation.Set(stateHashes[(int)state], true);
    }

    /// <summary>Changes the state after <see cref="timeBeforePlayingAnimations"/>.</summary>
    public IEnumerator SetState(State state)
    {
        yield return Wait.Seconds(timeBeforePlayingAnimations);
        SetStateInternal(state);
    }

    public void SetChestState(State state) => chest?.SetState(state);

    public void EnableChestsSceneObjects() => ChangeChestsEnabledState(true);

    /// <summary>Plays the sound and the particles. Called by the node's animation.</summary>
    public void Play()
    {
        completeSoundEffect?.Play();
        glowVfxParticleSystem?.Play();
    }

    SceneObject IFlyTarget.GetFlyTargetTransform() => Object;
    SceneObject? IFlyTarget.GetFlyTargetParentScreenTransform() => parentScreen;
    Vector3 IFlyTarget.Position() => FlyTargetRectangle.WorldCenter;
    float IFlyTarget.AnimationRandomPart() => 1;
    Vector2? IFlyTarget.TargetSize() => FlyTargetRectangle.Size;
    Ease IFlyTarget.AnimationEase() => Ease.InOutSine;
    void IFlyTarget.OnFlyStart() { }
    void IFlyTarget.OnFlyFinished() => MoveAwardToStatePlace(State.Completed);

    protected override void OnDestroyed() => economy?.UnRegisterEconomyActivatedHandler(EnableChestsSceneObjects);

    /// <summary>The place of the hidden medallion, which flies back to it. Other rewards fly to the node.</summary>
    Rectangle FlyTargetRectangle =>
        medallion is { Object.ActiveSelf: false } hiddenMedallion ? hiddenMedallion.Rectangle : Rectangle;

    void ChangeChestsEnabledState(bool enabled)
    {
        if (chest.Alive()) chest.Object.SetActive(enabled);
    }

    static void Put(ProgressionEventAward award, SceneObject place)
    {
        award.Object.SetParent(place);
        award.Object.Fill();
    }
}
