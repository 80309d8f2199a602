using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.InGame;

/// <content>An advert pays everything a second time, once.</content>
public sealed partial class LevelRewardView
{
    private const AdManager.AdType DOUBLE_AD = AdManager.AdType.end_level_double_reward;

    /// <summary>Seconds between the doubling and the new count.</summary>
    private const float DoubledCountUpDelay = 0.5f;

    public bool CanDouble => IsUndoubled && _hasDoubleButton;

    private bool IsUndoubled => _rewards.HasAnything && _multiplier < 2;

    /// <summary>Shows the button if there is something to double, and hides it otherwise.</summary>
    public void RevealDoubleButton()
    {
        _doubleButton.IsActiveItself = CanDouble;
        if (CanDouble) _doubleButton.SetHighlightAnimation(true);
    }

    /// <param name="onDoubled">Called if this very advert has doubled the reward.</param>
    /// <param name="origin">What the doubled amounts spray out of, instead of the box's own button.</param>
    public void RequestDouble(Action? onDoubled = null, UIElement? origin = null)
    {
        if (!IsUndoubled) return;
        if (AdManager.IsAdAvailable(DOUBLE_AD)) AdManager.TryToShowRewarded(DOUBLE_AD, () => PayDouble(onDoubled, origin), null);
        else ConfirmableTemplateProvider.NoAdAvailable();
    }

    /// <summary>The advert has earned its reward.</summary>
    internal void PayDouble(Action? onDoubled = null, UIElement? origin = null)
    {
        if (!IsUndoubled) return;
        CancelCountUps();
        _multiplier = _rewards.PaidMultiplier = 2;
        _doubleButton.IsActiveItself = false;
        foreach (Row row in _rows)
        {
            int total = _rewards.GetTotal(row.Currency);
            if (total > 0) LocalDataManager.Instance?.ModifyCurrency(total, row.Currency);
        }

        CountToDouble(DoubledCountUpDelay);
        origin ??= _doubleButton;
        JackpotSprayEffect.Play(origin.Canvas, [.. _rows.Select(static row => row.Currency).Where(currency => _rewards.GetTotal(currency) > 0)], origin);
        onDoubled?.Invoke();
    }

    private void CountToDouble(float delay)
    {
        foreach (Row row in _rows)
        {
            (int own, int sponsors) = GetSplit(row.Currency);
            if (own > 0) row.BaseText.Count(own, own * 2, delay);
            if (sponsors > 0) row.SponsorText.Count(sponsors, sponsors * 2, delay);
            delay += CountUpDelayBetweenRows;
        }
    }
}
