using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Thanks the player for a newer version, once for each, and offers one if the store has it, once a run.</summary>
public static class CheckForUpdate
{
    private const int GEM_REWARD = 5;

    /// <summary>Below it no version has been noted yet.</summary>
    private const float FirstVersion = 0.1f;

    private static bool hasCheckedForUpdate;

    static CheckForUpdate() => GameWorld.Entered += static () => hasCheckedForUpdate = false;

    public static IAppStore Store { get; set; } = new NoAppStore();

    /// <summary>Called whenever the menu opens another screen.</summary>
    public static void CheckForUpdateGP() => Check(GameVersion.Text);

    internal static void Check(string running)
    {
        if (hasCheckedForUpdate || LocalDataManager.Instance is not { } save) return;
        if (Helpers.TryParseFloat(running, out float version))
        {
            float last = save.UpdateVersionAgreedUpon;
            save.UpdateVersionAgreedUpon = version;
            if (last > FirstVersion && last < version)
            {
                Thank();
                return;
            }
        }

        hasCheckedForUpdate = true;
        Store.RequestUpdateInfo(static isThere =>
        {
            if (isThere == true) Offer();
        });
    }

    /// <summary>The gems are the player's before he reads of them; the menu shows them when he has.</summary>
    private static void Thank()
    {
        var gems = new RewardData { storeItemType = RewardData.Type.Currency, currency = Currency.Gems, amount = GEM_REWARD };
        ObjectPool.ParticleEffectData? gain = gems.GiveReward(equip: false, showRewardEffect: false, giveReplacementReward: false, multiplier: 1f);
        gain?.Title = "Update Reward";
        ConfirmableTemplateProvider.SingleButton(
            "Game Updates",
            $"Thank you for updating! Here is {Helpers.GetGainString(Currency.Gems, GEM_REWARD)} as reward!",
            "Great!",
            callback: () => LocalDataManager.Instance?.ShowGain(GEM_REWARD, Currency.Gems, gain));
    }

    private static void Offer() => ConfirmableTemplateProvider.YesNo(
        "Update Available",
        $"There is an update available, would you like to update and get\n{Helpers.GetGainString(Currency.Gems, GEM_REWARD)} as a reward?",
        static () => Store.StartImmediateUpdate(static () => ConfirmableTemplateProvider.SingleButton("Update Failed", "Failed to update the game", "Ok")),
        static () => PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false),
        closeIsNo: true);
}
