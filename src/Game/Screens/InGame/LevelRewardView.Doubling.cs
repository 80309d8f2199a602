using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.InGame;

/// <content>An advert pays everything a second time, once.</content>
public sealed partial class LevelRewardView
{
    private const AdManager.AdType DOUBLE_AD = AdManager.AdType.end_level_double_reward;

    private bool hasBoxBaseline;
    private float boxBaseWidth;
    private float boxBaseHeight;
    private float boxBaseOffset;
    private float contentBaseBottomOffset;

    public bool CanDouble => rewards.HasAnything && multiplier < 2 && hasDoubleButton;

    /// <summary>Shows the button if there is something to double, and hides it otherwise.</summary>
    public void RevealDoubleButton()
    {
        SetActive(doubleButtonRoot, CanDouble);
        if (CanDouble) doubleButton?.SetHighlightAnimation(true);
    }

    /// <param name="onDoubled">Called if this very advert has doubled the reward.</param>
    public void RequestDouble(Action? onDoubled = null)
    {
        if (!rewards.HasAnything || multiplier > 1) return;
        if (AdManager.IsAdAvailable(DOUBLE_AD)) AdManager.TryToShowRewarded(DOUBLE_AD, () => PayDouble(onDoubled), null);
        else ConfirmableTemplateProvider.NoAdAvailable();
    }

    /// <summary>The advert has earned its reward.</summary>
    internal void PayDouble(Action? onDoubled = null)
    {
        if (!rewards.HasAnything || multiplier > 1) return;
        CancelCountUps();
        multiplier = rewards.PaidMultiplier = 2;
        SetActive(doubleButtonRoot, false);
        float delay = doubledCountUpDelay;
        foreach ((Row? row, Currency currency) in Rows)
        {
            int total = rewards.GetTotal(currency);
            if (total > 0) LocalDataManager.Instance?.ModifyCurrency(total, currency);
            if (row is null) continue;
            (int own, int sponsors) = GetSplit(currency);
            if (own > 0 && row.BaseText is { } ownText) CountUp(ownText, currency, own, own * 2, delay);
            if (sponsors > 0 && row.SponsorText is { } sponsorText) CountUp(sponsorText, currency, sponsors, sponsors * 2, delay);
            delay += countUpDelayBetweenRows;
        }

        onDoubled?.Invoke();
    }

    private void OnDoublePressed() => RequestDouble();

    /// <summary>Makes the box as large as its content needs. Its upper edge stays where it is.</summary>
    private void ApplyBoxSize(bool hasSponsors, bool hasButton)
    {
        if (root?.Rect is not { } box) return;
        if (!hasBoxBaseline)
        {
            hasBoxBaseline = true;
            (boxBaseWidth, boxBaseHeight, boxBaseOffset) = (box.SizeDelta.X, box.SizeDelta.Y, box.AnchoredPosition.Y);
            contentBaseBottomOffset = content?.Rect.LowerLeftOffset.Y ?? 0f;
        }

        float factor = (hasSponsors, hasButton) switch
        {
            (true, true) => 1f,
            (true, false) => heightWithoutDoubleButton,
            (false, true) => heightWithoutBonusRow,
            _ => heightWithoutBonusRowOrDoubleButton,
        };
        float around = root.Parent is UIElement parent ? (box.AnchorMax.Y - box.AnchorMin.Y) * parent.Rect.Size.Y : 0f;
        float loss = (1f - factor) * (around + boxBaseHeight);
        float width = hasSponsors || hasButton ? boxBaseWidth : boxBaseWidth * widthWithoutBonusRowOrDoubleButton;
        box.SizeDelta = new Vector2(width, boxBaseHeight - loss);
        box.AnchoredPosition = new Vector2(box.AnchoredPosition.X, boxBaseOffset + loss * (1f - box.Pivot.Y));
        if (content?.Rect is { } rows)
        {
            rows.LowerLeftOffset = new Vector2(rows.LowerLeftOffset.X, hasButton ? contentBaseBottomOffset : 0f);
        }
    }
}
