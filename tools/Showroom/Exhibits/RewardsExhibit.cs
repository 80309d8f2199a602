/*
 * Plays through the reward screens, popups and notifications of the game on top of an opened menu.
 * Open prepares an empty data folder and the menu, then registers steps that build on each other:
 * those after "epic" act on the chest it started, and "news" clears away what came before. Popups
 * that need data go through Open<T>, which fills them once their content exists. The ladder is no
 * popup, so ShowLadder puts it on a canvas of its own.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Notifications;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>All that players are shown when they have won something.</summary>
public sealed class RewardsExhibit : Exhibit
{
    public override string Description => "What players are shown when they win something: chests, bikes, things to wear, sponsors.";

    public override void Open(Host host)
    {
        // The new folder must be set before the menu opens, so that the career there neither reads
        // nor changes saved data of the usual folder.
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        Career.OpenMenu(host.World);

        RewardCeremonyManager rewards = RewardCeremonyManager.Instance!;
        Step("epic", static () => BoxCeremonyManager.Instance!.StartCeremony(BoxRarity.Epic));
        Step("better", static () =>
        {
            // The chance has to be raised before the click that uses it. Nothing here lowers it
            // again, so it still holds when "rare" starts its chest.
            BoxCeremonyManager.Instance!.defaultChanceOfUpgrade = 100f;
            RewardCeremonyUI.Instance!.OnCeremonyClicked();
        });
        // A method group fixes its target now, while the lambdas look up their instance when the
        // step runs. The ceremony UI must therefore exist already, which is why this stands after
        // OpenMenu.
        Step("open", RewardCeremonyUI.Instance!.OnCeremonyClicked);
        Step("close", rewards.CloseCeremony);
        Step("bike", static () => RewardCeremonyManager.Instance!.OpenBikeRewardScreen(BikeDataManager.Instance!.GetBikeDataForBike(Bike.Trial)));
        // Takes the last skin of the bike, so the list must not be empty.
        Step("paint", static () =>
            RewardCeremonyManager.Instance!.OpenBikeItemRewardScreen(ItemDataManager.Instance!.GetSkinIDsForBike(Bike.Motocross)[^1].ItemId));
        Step("sponsors", static () => RewardCeremonyManager.Instance!.OpenSponsorRewardScreen(4));
        Step("item", static () => RewardCeremonyManager.Instance!.OpenRewardScreenItemData(ItemDataManager.Instance!.GetItemDataWithIdForSlot(9, ItemEquipmentSlot.Head)));
        Step("track", static () =>
        {
            // The bikes are unlocked before the popup is requested, so that its content is built
            // from the changed state.
            foreach (Bike bike in (ReadOnlySpan<Bike>)[Bike.Cruiser, Bike.Monkey]) BikeDataManager.Instance!.UnlockBike(bike, shouldEquip: false);
            SponsorTrack.ReportSponsorsGained(1);
            PopupController.Instance!.EnqueueRequest(CustomContentType.SponsorTrack);
        });
        Step("gift", static () => Open<FreeOfferContent>(CustomContentType.LimitedTimeOfferLNY, static gift => gift.SetData(
        [
            ItemDataManager.Instance!.GetItemDataWithIdForSlot(5, ItemEquipmentSlot.Head),
            ItemDataManager.Instance.GetItemDataWithIdForSlot(5, ItemEquipmentSlot.Torso),
            ItemDataManager.Instance.GetItemDataWithIdForSlot(5, ItemEquipmentSlot.Legs),
        ])));
        Step("phantom", static () => Open<FreeOfferContent>(CustomContentType.FriendWeek, static gift =>
            gift.SetBikeData(Bike.Trial, ItemDataManager.Instance!.GetSkinIDsForBike(Bike.Trial)[^1])));
        Step("short", static () => Open<InsufficientFundsUI>(CustomContentType.InsufficientFunds, static missing => missing.SetShortfall(64, Currency.Gems)));
        Step("ladder", () => ShowLadder(host, hasPillars: false));
        Step("pillars", () => ShowLadder(host, hasPillars: true));
        // Needs a current event with at least three rewards. The ladder steps before it call
        // StandInEvent.
        Step("double", static () => Open<DoubleRewardUI>(CustomContentType.DoubleReward, static choice => choice.SetData(EventDataManager.Instance!.GetCurrentEvent()!.rewards[2], null, 2)));
        Step("news", () =>
        {
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: true);
            RewardCeremonyManager.Instance!.ForceCloseCeremony();
            // The ladder was added to the lasting scene by hand and has to be taken away by its
            // name. Without one, the lookup gives null and nothing happens.
            host.World.Scenes.Lasting.Roots.SingleOrDefault(static shown => shown.Name == "ladder")?.DestroyNow();
            NotificationCenterUI.Instance!.AddNewFriendNotification(new FriendListManager.Friend { Profile = new PlayerProfileExtended { Name = "Mira" } });
            NotificationCenterUI.Instance.AddGeneralTextRewardNotification("Getting the hang of this");
        });
        Step("rare", static () => BoxCeremonyManager.Instance!.StartCeremony(BoxRarity.Rare));
    }

    /// <summary>
    /// Replaces a ladder shown earlier, so that "pillars" can follow "ladder". The old canvas has
    /// to go at once, before the new one is added: SingleOrDefault throws when two roots bear the
    /// name. The 4 wins and 2 claims of the event are repeated in WinData and must be changed
    /// together.
    /// </summary>
    private static void ShowLadder(Host host, bool hasPillars)
    {
        Career.StandInEvent(wins: 4, losses: 0, claimed: 2);
        host.World.Scenes.Lasting.Roots.SingleOrDefault(static shown => shown.Name == "ladder")?.DestroyNow();
        var ladder = new RewardLadderOSVController(hasPillars) { Place = Engine.UI.Place.Fill() };
        host.World.Scenes.Lasting.Add(new Engine.UI.Canvas("ladder") { SortingOrder = 200, Children = { new Engine.UI.LayoutBox { Children = { ladder } } } });
        ladder.SetData(EventDataManager.Instance!.GetCurrentEvent()!, new RewardLadderOSVController.WinData(4, 2), includeGrandPrize: true, forceNewOsv: false);
    }

    /// <summary>
    /// The cast happens when the popup has made its content, not when it is requested. T must fit
    /// what the popup makes for that type, or the cast throws.
    /// </summary>
    private static void Open<T>(CustomContentType type, Action<T> fill) => PopupController.Instance!.EnqueueRequest(type, onContentCreated: content => fill((T)content));
}
