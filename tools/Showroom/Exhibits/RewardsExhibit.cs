using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>All that players are shown when they have won something.</summary>
public sealed class RewardsExhibit : Exhibit
{
    private const float FrameTime = 1f / 60f;

    public override string Description => "What players are shown when they win something: chests, bikes, things to wear, sponsors.";

    public override void Open(Host host)
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        GameStart.Begin(host.World);
        PlayerPrefsHelper.IsFirstStart = false;
        while (MainMenuUI.Instance is null || LoadingScreenUI.Instance is not { IsOn: false })
        {
            host.World.RunFrame(FrameTime);
            Thread.Sleep(1);
        }

        RewardCeremonyManager rewards = RewardCeremonyManager.Instance!;
        Step("epic", static () => BoxCeremonyManager.Instance!.StartCeremony(BoxRarity.Epic));
        Step("better", static () =>
        {
            BoxCeremonyManager.Instance!.defaultChanceOfUpgrade = 100f;
            RewardCeremonyUI.Instance!.OnCeremonyClicked();
        });
        Step("open", RewardCeremonyUI.Instance!.OnCeremonyClicked);
        Step("close", rewards.CloseCeremony);
        Step("bike", static () => RewardCeremonyManager.Instance!.OpenBikeRewardScreen(BikeDataManager.Instance!.GetBikeDataForBike(Bike.Trial)));
        Step("paint", static () =>
            RewardCeremonyManager.Instance!.OpenBikeItemRewardScreen(ItemDataManager.Instance!.GetSkinIDsForBike(Bike.Motocross)[^1].ItemId));
        Step("sponsors", static () => RewardCeremonyManager.Instance!.OpenSponsorRewardScreen(4));
        Step("item", static () => RewardCeremonyManager.Instance!.OpenRewardScreenItemData(ItemDataManager.Instance!.GetItemDataWithIdForSlot(9, ItemEquipmentSlot.Head)));
        Step("rare", static () => BoxCeremonyManager.Instance!.StartCeremony(BoxRarity.Rare));
    }
}
