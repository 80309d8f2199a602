/*
 * Sends a typed code to the database and books what it pays. A press on Redeem goes to
 * FirebaseDb.FetchReward, which answers through OnSuccess or OnFailed, and _isAsking holds back
 * further presses until one of them has run. On success GetRewardByID grants the reward at once
 * and returns an action that only displays it, and that action waits until the player has pressed
 * the button of the success message.
 */
using System.Globalization;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Menus.Accounts;

/// <summary>Takes codes that pay.</summary>
public sealed class RedeemCodeUI : BaseCustomContent
{
    private const int LevelsReward = 2;

    /// <summary>What somebody gets whose code is good, though nobody understands what for.</summary>
    private const int UnknownGems = 20;

    private readonly TextField _codeInput = new() { Place = Place.Fill(), Limit = 40 };
    private readonly GenericButton _redeemButton;
    private bool _isAsking;

    public RedeemCodeUI()
    {
        _redeemButton = new GenericButton("Redeem", OnRedeemPressed) { Type = GenericButtonType.Highlight, Flexible = new(1f, 0f) };
        Layout = new ColumnLayout(24f) { FillsAcross = true };
        Children.Add(
        [
            new UIElement("code") { BestSize = new(0f, 100f), Children = { _codeInput } },
            new UIElement("buttons")
            {
                Layout = new RowLayout(24f),
                Children = { new GenericButton("Cancel", OnCancelPressed) { Flexible = new(1f, 0f) }, _redeemButton },
            },
        ]);
        EmailVerificationUI.LeadOn(_codeInput, _redeemButton);
        Components.Add(new ToggleKeyboardKeys());
    }

    public override void OnShowAnimationComplete() => _codeInput.BeginEdit();

    public void OnCancelPressed() => CloseFromContent();

    public void OnRedeemPressed()
    {
        if (_isAsking) return;
        if (_codeInput.Text.Length == 0)
        {
            ConfirmableTemplateProvider.SingleButton("Failed", "Please enter a code before trying to redeem", "Ok");
            return;
        }

        // Set before the request, so that the reset in either callback comes after it even if the
        // answer is immediate.
        _isAsking = true;
        FirebaseDb.FetchReward(_codeInput.Text, OnSuccess, OnFailed);
    }

    /// <summary>The code is used up by now, so what it pays is booked at once, and shown when the player has read so.</summary>
    internal void OnSuccess(string id, string amount)
    {
        _isAsking = false;
        Action show = GetRewardByID(id, amount);
        ConfirmableTemplateProvider.SingleButton("Success", "Reward succesfully claimed", "Great!", GenericButtonType.Highlight, () =>
        {
            // The request to close comes before show(), which for levels opens a popup of its own.
            PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false);
            show();
        });
    }

    /// <returns>What shows it.</returns>
    private static Action GetRewardByID(string idS, string amountS)
    {
        // An amount that can't be read, or is below zero, counts as 0: "abc" and "-5" both pay
        // nothing.
        int amount = int.TryParse(amountS, CultureInfo.InvariantCulture, out int read) ? Math.Max(read, 0) : 0;
        if (!int.TryParse(idS, CultureInfo.InvariantCulture, out int id))
        {
            D.LogError("failed to parse id?");
            return GiveGems(UnknownGems);
        }

        if (id == LevelsReward)
        {
            // Completed right away, while the returned action only tells of it and turns the menu
            // to the levels. An amount of 3 is passed on as 3 and announced as level 5.
            LevelDataManager.Instance?.CompleteLevetAt(amount);
            return () =>
            {
                ConfirmableTemplateProvider.SingleButton("Levels Unlocked", $"Levels unlocked till level {amount + 2}", "Nice!");
                MainMenuUI.Instance?.SetMainMenuState(MainMenuState.Levels);
            };
        }

        // Id 0 is plain gems. Other unknown ids are logged but still pay the amount in gems, so id
        // "7" with "50" gives 50.
        if (id != 0) D.LogError("unknown reward type??");
        return GiveGems(amount);
    }

    /// <summary>
    /// Grants the gems with the reward effect switched off, and keeps the returned effect for
    /// ShowGain to play later.
    /// </summary>
    private static Action GiveGems(int amount)
    {
        var gems = new RewardData { storeItemType = RewardData.Type.Currency, currency = Currency.Gems, amount = amount };
        ObjectPool.ParticleEffectData? effect = gems.GiveReward(equip: false, showRewardEffect: false, giveReplacementReward: false, multiplier: 1f);
        return () => LocalDataManager.Instance?.ShowGain(amount, Currency.Gems, effect);
    }

    private void OnFailed(string message)
    {
        _isAsking = false;
        ConfirmableTemplateProvider.SingleButton("Failed", message, "Ok");
    }
}
