/*
 * Walks the reward tables and describes entries that would give a player nothing. FindRewards
 * yields each entry's place with its rewards, and uses an empty list to mark one that can't pay
 * out. FindMistakes reports such lists itself and passes other rewards to Explain, whose null
 * means that nothing was found. The walk is lazy, so most tables are loaded only while the caller
 * enumerates.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Economy;

/// <summary>Looks through all tables of rewards for what nobody can be given.</summary>
public sealed class RewardFit(AssetStore assets)
{
    private readonly ItemDataAllSO _items = assets.Load<ItemDataAllSO>("data/items.json");
    private readonly BikeDataStorageSO _bikes = assets.Load<BikeDataStorageSO>("data/bikes.json");

    /// <summary>One line for each mistake, with the place that it is in.</summary>
    public IEnumerable<string> FindMistakes() => FindRewards().SelectMany(entry => entry.Rewards.Count == 0
        ? [$"{entry.Place} gives nothing."]
        : entry.Rewards.Select(Explain).OfType<string>().Select(mistake => $"{entry.Place}: {mistake}"));

    private IEnumerable<(string Place, IReadOnlyList<RewardData> Rewards)> FindRewards()
    {
        foreach (string chest in Enum.GetNames<BoxRarity>())
        {
            string path = $"data/chests/{chest.ToLowerInvariant()}.json";
            foreach ((int i, ChestRarityData.ChestRarityContainer entry) in assets.Load<ChestRarityData>(path).Rewards.Index())
            {
                bool isChest = entry.Reward.storeItemType == RewardData.Type.Box;
                // An entry that can't be drawn, or that holds another chest, is passed on as empty
                // and so reported. Places count from 1.
                yield return ($"{path}, reward {i + 1}", entry.Weight > 0 && !isChest ? [entry.Reward] : []);
            }
        }

        foreach (LevelProgressUnlock unlock in assets.Load<LevelProgressUnlocksSO>("data/level_unlocks.json").LevelProgressUnlocks)
        {
            yield return ($"data/level_unlocks.json, {unlock.RewardID}", [unlock.Reward]);
        }

        foreach (EventRewardLadderData ladder in assets.Load<EventRewardLadderRotation>("data/events.json").EventBank)
        {
            foreach ((int i, EventRewardStepData step) in ladder.rewards.Index()) yield return ($"{ladder.AssetPath}, step {i + 1}", step.Rewards);
        }

        // The steps are numbered across all divisions: if each had three, the second step of the
        // second division would be step 5.
        foreach ((int i, LeagueStep step) in assets.Load<LeagueData>("data/league.json").LeagueDivisions.SelectMany(static division => division.LeagueSteps).Index())
        {
            yield return ($"data/league.json, step {i + 1}", step.Rewards);
        }

        ShopCatalogue shop = assets.Load<ShopCatalogue>("data/shop.json");
        foreach (IapItemSO offer in shop.allItems.SelectMany(static category => category.Offers))
        {
            // An offer without a positive price is turned into an empty list, so it is reported
            // whatever it contains.
            yield return (offer.AssetPath, offer.price > 0 ? offer.storeItems : []);
        }

        foreach (CurrencyExchangItemSO offer in shop.allItems.SelectMany(static category => category.CurrencyExchangItems))
        {
            yield return ($"data/shop.json, {offer.type} for {offer.price}", offer.price > 0 ? [offer.rewardData] : []);
        }
    }

    private string? Explain(RewardData reward)
    {
        // The first arm that fits wins, so a reward gets one message at most, and later arms rely
        // on earlier ones. The price of a Character item is looked up only after its id is known
        // to lie between 1 and the last of its slot. For paint jobs, an id outside the list gives
        // null, which differs from any bike and so counts as missing.
        return reward.storeItemType switch
        {
            RewardData.Type.Bike when !IsKnown(reward.bike) => $"there is no bike {reward.bike}.",
            RewardData.Type.BikeItem when _items.AllBikeSkins.ElementAtOrDefault(reward.id)?.Bike != reward.bike => $"{reward.bike} has no paint job {reward.id}.",
            RewardData.Type.BikeItem when reward.amount <= 0 => $"who owns the paint job {reward.id} gets nothing in its place.",
            RewardData.Type.Character when reward.id <= 0 || reward.id >= _items.GetList(reward.equipSlot).Count => $"there is no {reward.equipSlot} item {reward.id} to give.",
            RewardData.Type.Character when _items.GetItemDataWithIdInSlot(reward.equipSlot, reward.id).GetPrice() <= 0 => $"who owns the {reward.equipSlot} item {reward.id} gets nothing in its place.",
            RewardData.Type.Currency when reward.currency is Currency.None or Currency.Tickets || reward.amount <= 0 => $"{reward.amount} {reward.currency} are worth nothing.",
            RewardData.Type.BikeUpgrade when !IsKnown(reward.bike) || reward.amount is < 1 or > BikeUpgradeLevel.MAX_STAGE => $"{reward.bike} has no stage {reward.amount}.",
            _ => null,
        };
    }

    /// <summary>
    /// Index 0 is refused as well, so a bike there can't be a reward.
    /// </summary>
    private bool IsKnown(Bike bike) => _bikes.GetBikeIndexFromId(bike) > 0;
}
