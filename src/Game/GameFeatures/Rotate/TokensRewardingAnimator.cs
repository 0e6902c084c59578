using System.Collections;
using System.Globalization;

namespace Zorvane.UI;

/// <summary>Shows tokens being awarded one by one, next to those that the player already has.</summary>
public sealed class TokensRewardingAnimator : Component
{
    const string Placed = "Placed";
    const string Award = "Award";

    /// <summary>One animator per slot that can hold a token.</summary>
    public Animator[] animators = [];
    public Rectangle tokensBaseTransform = null!;
    public Rectangle middle = null!;
    /// <summary>The Y position at which the tokens are hidden.</summary>
    public float tokensBaseStartYPos = -200;
    public Rectangle? shadowContainer;
    public Rectangle? gemMedalContainer;
    public TextLabel textContainer = null!;
    public int userAmount;
    public int rewardsGiven;

    float originalY;

    protected override void OnCreated()
    {
        originalY = tokensBaseTransform.AnchoredPosition.Y;
        tokensBaseTransform.AnchoredPosition = tokensBaseTransform.AnchoredPosition with { Y = tokensBaseStartYPos };
    }

    public void TokenAwarded(Action? onFinish = null) => Run(AwardTokens(onFinish));

    /// <summary>Mirrors the horizontal position of <see cref="middle"/>.</summary>
    public void Flip() => middle.AnchoredPosition = middle.AnchoredPosition with { X = -middle.AnchoredPosition.X };

    IEnumerator AwardTokens(Action? onFinish)
    {
        foreach (var medal in Medals()) Tweens.PunchRotation(medal, new(0, 0, 40), 1, vibrato: 5, elasticity: 1);
        yield return Wait.Seconds(0.1f);

        textContainer.Object.SetActive(true);
        foreach (var slot in animators.Take(userAmount)) slot.Trigger(Placed);
        Tweens.MoveAnchoredY(tokensBaseTransform, originalY, 1).Ease(Ease.OutQuart);
        yield return Wait.Seconds(1);

        if (userAmount + rewardsGiven > 0)
        {
            var firstFreeSlot = Math.Min(userAmount, Math.Max(animators.Length - rewardsGiven, 0));
            for (var i = 0; i < rewardsGiven; i++)
            {
                AwardToken(firstFreeSlot + i, amount: userAmount + i + 1);
                yield return Wait.Seconds(1);
            }

            Tweens.MoveAnchoredY(tokensBaseTransform, tokensBaseStartYPos, 2).Ease(Ease.InQuart);
            textContainer.Object.SetActive(false);
        }
        onFinish?.Invoke();
    }

    /// <summary>Shows one more token. If there is no slot with this index, only the amount changes.</summary>
    void AwardToken(int slot, int amount)
    {
        foreach (var medal in Medals())
        {
            Tweens.PunchScale(medal, new(0.5f, 0.5f, 0), 0.3f, vibrato: 1, elasticity: 1);
        }
        Flip();
        animators.ElementAtOrDefault(slot)?.Trigger(Award);
        textContainer.Text = amount.ToString(CultureInfo.InvariantCulture);
    }

    IEnumerable<Rectangle> Medals() =>
        shadowContainer is null || gemMedalContainer is null ? [] : [shadowContainer, gemMedalContainer];
}
