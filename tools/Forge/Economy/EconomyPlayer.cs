/*
 * Simulates one player's progress, complete once the constructor returns. Live walks the levels,
 * Stay repeats one, and Ride draws a result, adds its time to Hours, then calls Pay and Shop.
 * Income goes through Earn into _have, and Shop spends it on bikes and upgrades. Reach and
 * Celebrate stamp goals and waits with the present Hours, so a ride's time must be added before
 * its rewards. All chance comes from one seeded Random, so another order of draws changes the
 * outcome for the same seed.
 */
using Korvalo.Forge.Levels;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Economy;

/// <summary>Somebody who rides through all levels, and then on until all bikes are there, and spends what that earns. No adverts, no races.</summary>
internal sealed class EconomyPlayer
{
    /// <summary>
    /// Live checks this only between levels, so the rides of a level that has begun can go beyond
    /// it.
    /// </summary>
    private const float MostHours = 80f;

    /// <summary>Between two rides, for pages and menus.</summary>
    private const float SecondsBetweenRides = 22f;

    private const float SecondsForFall = 7f;

    /// <summary>A good ride over a level that stands in the list but isn't built yet.</summary>
    private const float UsualSeconds = 35f;

    /// <summary>What a ride may take beside a good one.</summary>
    private const float ShareForTwoStars = 1.45f;

    /// <summary>The part of all coins that goes into the bike that is ridden, while others are missing.</summary>
    private const float UpgradeShare = 0.35f;

    /// <summary>
    /// Indexed by the number of the level's difficulty, so it has to be 0 to 4.
    /// </summary>
    private static readonly float[] FallsByDifficulty = [1f, 0.6f, 1f, 1.6f, 2.4f];

    private readonly EconomyTables _tables;
    private readonly PlayerKind _kind;
    private readonly Random _random;
    /// <summary>
    /// Earn and Shop index this directly, so a reward or price in a currency without an entry here
    /// would throw.
    /// </summary>
    private readonly Dictionary<Currency, float> _have = new() { [Currency.Coins] = 0f, [Currency.Gems] = 0f, [Currency.BikeParts] = 0f };
    private readonly Dictionary<BikeDataSO, BikeUpgradeLevel> _bikes = [];
    private readonly Dictionary<int, int> _stars = [];
    private readonly Dictionary<int, int> _tries = [];
    /// <summary>
    /// The bike is part of the key, so the same star on the same level gives a gem again on another
    /// bike.
    /// </summary>
    private readonly HashSet<(int Level, BikeDataSO Bike, int Star)> _gems = [];
    private readonly HashSet<int> _boxes = [];
    private BikeDataSO _ridden;
    private int _sponsors;
    /// <summary>
    /// A limit, not a purse: the coins themselves lie in _have, and this says how many of them
    /// upgrades may take while bikes are missing.
    /// </summary>
    private float _forUpgrades;
    private int _payments;
    private int _misses;
    private int _experience;
    private int _rank = 1;
    private float _lastReward;
    private bool _hasSeenAll;

    public EconomyPlayer(EconomyTables tables, PlayerKind kind, int seed)
    {
        (_tables, _kind, _random) = (tables, kind, new Random(seed));
        // The first bike doesn't go through Own, so it counts neither as a reward nor as
        // SecondBike.
        _ridden = tables.Bikes[0];
        _bikes.Add(_ridden, new BikeUpgradeLevel());
        CountSponsors();
        Live();
    }

    public int Rides { get; private set; }

    public float Hours { get; private set; }

    /// <summary>After how many rides and hours each was reached.</summary>
    public Dictionary<EconomyGoal, (int Rides, float Hours)> Goals { get; } = [];

    /// <summary>Minutes between two rewards on the way through the levels: things, upgrades, player levels, chests, money boxes.</summary>
    public List<float> Waits { get; } = [];

    /// <summary>The same for who has seen all levels, and rides only for the bikes that are missing.</summary>
    public List<float> LaterWaits { get; } = [];

    private void Live()
    {
        List<LevelData> route = _tables.Levels.NormalLevels;
        // Once next has passed the route, rounds go on with one ride each until AllBikes is
        // reached or the hours are used up.
        for (int next = 0; Hours < MostHours && (next < route.Count || !Goals.ContainsKey(EconomyGoal.AllBikes)); next++)
        {
            _hasSeenAll = next >= route.Count;
            // The clamp keeps the range valid. At next 0 only the first level can come, at 5 one
            // of the five before it, and after the route any of its levels.
            if (_hasSeenAll || _random.NextSingle() < _kind.Returns) Ride(route[_random.Next(Math.Clamp(next, 1, route.Count))]);
            if (_hasSeenAll) continue;
            Stay(route[next]);
            // The lookup gives an empty sequence for a level without unlocks, so no check is
            // needed.
            foreach (RewardData reward in _tables.Unlocks[next]) Get(reward);
            if (_tables.Levels.BonusLevels[next] is { } bonus) Stay(bonus);
        }
    }

    /// <summary>Rides a level until it has three stars, or patience ends.</summary>
    private void Stay(LevelData level)
    {
        for (int i = 0; i < _kind.Patience; i++)
        {
            // Kinds with a Patience of 8 or more never give up early. The others stop after a ride
            // below three stars with a chance of 40 percent.
            if (Ride(level) == 3 || (_kind.Patience < 8 && _random.NextSingle() < 0.4f)) return;
        }
    }

    private int Ride(LevelData level)
    {
        float shareForThreeStars = StarTimes.GetGoodMargin(level.Difficulty);
        // The three-star target includes a margin, which is divided out here to get the time of a
        // good ride.
        float good = level.TargetTimeFor3Stars > 0f ? level.TargetTimeFor3Stars / shareForThreeStars : UsualSeconds;
        int tries = _tries[level.ID] = _tries.GetValueOrDefault(level.ID) + 1;
        // Two factors lower the falls. Hours played take the first from 1.25 towards 0.65, and
        // each further try at this level multiplies the second by 0.85, down to 0.4 from the
        // seventh try on.
        float practice = (0.65f + 0.6f * MathF.Exp(-Hours / 4f)) * MathF.Max(0.4f, MathF.Pow(0.85f, tries - 1));
        float left = MathF.Exp(-_kind.Falls * FallsByDifficulty[(int)level.Difficulty] * good / 35f * practice);
        int falls = 0;
        // Draws a Poisson number of falls by multiplying random numbers until the product is no
        // longer above left, which is e to the minus mean. With a mean of 2.75, left is about
        // 0.064; draws of 0.5, 0.3 and 0.4 give 0.5, 0.15 and 0.06, so two falls. The cap of 25
        // bounds the ride.
        for (float chance = _random.NextSingle(); chance > left && falls < 25; falls++) chance *= _random.NextSingle();
        float seconds = good * _kind.Pace * (0.95f + 0.1f * _random.NextSingle()) + SecondsForFall * falls;
        Hours += (seconds + SecondsBetweenRides) / 3600f;
        Rides++;

        // With good at 35, two stars end at 50.75 seconds. Slower rides still get one, so no ride
        // ends without a star.
        int stars = seconds <= good * shareForThreeStars ? 3 : seconds <= good * ShareForTwoStars ? 2 : 1;
        Pay(level, stars, tries);
        Shop();
        return stars;
    }

    private void Pay(LevelData level, int stars, int tries)
    {
        int before = _stars.GetValueOrDefault(level.ID);
        _stars[level.ID] = Math.Max(before, stars);
        _payments++;
        // New stars pay only the difference to the best result so far. A ride without new stars
        // pays a percentage of the full three-star sum.
        float coins = stars > before
            ? LevelDataManager.GetCumulativeStarCoins(stars) - LevelDataManager.GetCumulativeStarCoins(before)
            : LevelDataManager.GetCumulativeStarCoins(3) * LevelDataManager.REPLAY_REWARD_PERCENT / 100f;
        // The jackpot is drawn only for new stars, so replays leave _misses as it is, though they
        // count in _payments.
        Earn(Currency.Coins, coins * (level.IsBonusLevel ? LevelDataManager.BONUS_LEVEL_COIN_MULTIPLIER : 1f) * (stars > before ? DrawJackpot() : 1));
        Earn(Currency.BikeParts, LevelDataManager.STAR_REWARD_BLUEPRINTS);
        // Normal levels start at star 3, so only the third gives a gem; bonus levels can give one
        // for each star.
        for (int star = level.IsBonusLevel ? 1 : 3; star <= stars; star++)
        {
            if (_gems.Add((level.ID, _ridden, star))) Earn(Currency.Gems, 1f);
        }

        // Each box is found once. The chance shrinks with all tries at the level so far: 0.4 at
        // first is 0.256 on the third.
        if (level.ID < LevelDataManager.SecondRoundLevelIndexOffset && level.NumberOfSecretCollectibles > 0 && !_boxes.Contains(level.ID)
            && _random.NextSingle() < _kind.Boxes * MathF.Pow(0.8f, tries - 1))
        {
            _boxes.Add(level.ID);
            Earn(Currency.Coins, SecretCollectibleManager.COIN_REWARD);
            Celebrate();
        }

        _experience += stars * LevelExperienceManager.ExperiencePerStar + _random.Next(4) * 60 * (1 + stars);
        // A loop, because one ride may be enough for several ranks. What is left over counts
        // towards the next, and the gems are those of the rank being left, since _rank rises only
        // after the lookup.
        while (_experience >= _tables.PlayerLevels.GetNextLevelLevelRequirements(_rank))
        {
            _experience -= _tables.PlayerLevels.GetNextLevelLevelRequirements(_rank);
            Earn(Currency.Gems, _tables.PlayerLevels.GetGemReward(_rank++));
            Celebrate();
        }
    }

    private int DrawJackpot()
    {
        SponsorTrackSO track = _tables.Sponsors;
        if (_payments <= track.levelsBeforeJackpotCanHappen) return 1;
        // The misses are counted last, so they grow only when the other two conditions fail. If
        // jackpotPityRolls were 10, nine misses in a row would make the tenth draw a hit.
        bool isHit = _payments == track.forcedCoinJackpotLastLevel || _random.Next(100) < track.GetJackpotChance(SponsorBuff.CoinJackpotChance, _sponsors) || ++_misses >= track.jackpotPityRolls;
        if (isHit) _misses = 0;
        return isHit ? track.coinJackpotMultiplier : 1;
    }

    private void Earn(Currency currency, float amount)
    {
        amount *= currency switch { Currency.Coins => _tables.Sponsors.GetCoinMultiplier(_sponsors), Currency.BikeParts => _tables.Sponsors.GetBlueprintMultiplier(_sponsors), _ => 1f };
        _have[currency] += amount;
        // Taken after the sponsors' multiplier: 100 coins received raise the limit by 35, and all
        // 100 stay in _have.
        if (currency == Currency.Coins) _forUpgrades += UpgradeShare * amount;
    }

    private void Get(RewardData reward)
    {
        // Runs again for what a box holds and inside Own for a bike, so one gift can add further
        // waits of 0 minutes.
        Celebrate();
        switch (reward.storeItemType)
        {
            case RewardData.Type.Currency:
                // The upper end of Next is exclusive: 10 to 20 gives 10 to 19. A maximum that
                // isn't above amount means a fixed sum.
                Earn(reward.currency, reward.amountMax > reward.amount ? _random.Next(reward.amount, reward.amountMax) : reward.amount);
                break;
            case RewardData.Type.Box:
                Reach(EconomyGoal.FirstChest);
                int rarity = (int)reward.boxRarity;
                // Four draws, each with one chance in ten to lift the chest by one rarity, end
                // early at the best chest.
                for (int i = 0; i < 4 && rarity < _tables.Chests.Length - 1; i++) rarity += _random.Next(10) == 0 ? 1 : 0;
                int draw = _random.Next(_tables.Chests[rarity].GetTotalWeight());
                // A weighted choice: the draw sinks by each weight until it falls below 0. With
                // weights 5, 3 and 2, a draw of 6 becomes 1, then -2, and takes the second entry.
                Get(_tables.Chests[rarity].Rewards.First(entry => (draw -= entry.Weight) < 0).Reward);
                break;
            case RewardData.Type.Bike when _tables.Bikes.FirstOrDefault(bike => bike.BikeType == reward.bike) is { } gift && !_bikes.ContainsKey(gift):
                Own(gift);
                break;
        }
    }

    /// <summary>The cheapest bike that is missing comes first, whatever it costs; a part of the coins makes the present one better.</summary>
    private void Shop()
    {
        // Takes the first missing bike by BlueprintPrice that can be paid now, so a dearer one may
        // come before a cheaper one that is still out of reach. Repeats until none can be paid.
        while (_tables.Bikes.Where(bike => !_bikes.ContainsKey(bike)).OrderBy(static bike => bike.BlueprintPrice).FirstOrDefault(CanPay) is { } wanted)
        {
            // CanPay has made sure that one of both ways works; parts are used only when the
            // bike's own currency falls short.
            Currency currency = _have[wanted.CurrencyUsedToUnlock] >= wanted.Price ? wanted.CurrencyUsedToUnlock : Currency.BikeParts;
            _have[currency] -= currency == Currency.BikeParts ? wanted.BlueprintPrice : wanted.Price;
            Own(wanted);
        }

        BikeUpgradeLevel level = _bikes[_ridden];
        while (!level.IsFullyUpgraded)
        {
            List<int> stats = level.GetLevelsAsList();
            int lowest = stats.Min();
            // The lowest stat is raised first, so once it reaches the cap all have, and the next
            // step is a stage.
            bool isStage = lowest >= level.StatCapForStage;
            if (isStage && level.Stage >= BikeUpgradeLevel.MAX_STAGE) return;
            Currency currency = isStage ? _ridden.UpgradeCosts.GetStageUpgradeCurrency(level.Stage) : _ridden.UpgradeCosts.GetStatUpgradeCurrency(lowest);
            int price = isStage ? _ridden.UpgradeCosts.GetStageUpgradePrice(level.Stage) : _ridden.UpgradeCosts.GetStatUpgradePrice(lowest);
            // While bikes are missing, coins must also fit into _forUpgrades, which keeps the rest
            // for bikes. With all bikes owned, only the purse counts.
            if (_have[currency] < price || (currency == Currency.Coins && _bikes.Count < _tables.Bikes.Count && _forUpgrades < price)) return;
            _have[currency] -= price;
            if (currency == Currency.Coins) _forUpgrades -= price;
            if (isStage) level.Stage++;
            else Raise(level, stats.IndexOf(lowest));
            // Sponsors depend on the stage, and Earn uses the stored count, so it must be renewed
            // here.
            if (isStage) CountSponsors();
            Celebrate();
            Reach(EconomyGoal.FirstUpgrade);
        }
    }

    /// <summary>
    /// The index has to follow the order of GetLevelsAsList, from which Shop takes it.
    /// </summary>
    private static void Raise(BikeUpgradeLevel level, int stat)
    {
        if (stat == 0) level.Acceleration++;
        else if (stat == 1) level.Rotation++;
        else if (stat == 2) level.TopSpeed++;
        else level.Jump++;
    }

    private bool CanPay(BikeDataSO bike) => _have[bike.CurrencyUsedToUnlock] >= bike.Price || _have[Currency.BikeParts] >= bike.BlueprintPrice;

    /// <summary>
    /// Callers must check that the bike is missing, since Add throws on a second one. The count of
    /// sponsors and the check for AllBikes need the bike to be in _bikes already.
    /// </summary>
    private void Own(BikeDataSO bike)
    {
        _bikes.Add(bike, new BikeUpgradeLevel());
        _ridden = bike;
        CountSponsors();
        Celebrate();
        Reach(EconomyGoal.SecondBike);
        if (_bikes.Count == _tables.Bikes.Count) Reach(EconomyGoal.AllBikes);
    }

    private void CountSponsors() => _sponsors = _bikes.Sum(static owned => owned.Key.Sponsors?.GetSponsorsAtStage(owned.Value.Stage) ?? 0);

    /// <summary>
    /// TryAdd keeps the first time, so repeated calls do no harm.
    /// </summary>
    private void Reach(EconomyGoal goal) => Goals.TryAdd(goal, (Rides, Hours));

    /// <summary>
    /// From 1.5 to 1.75 hours is a wait of 15 minutes; a second reward after the same ride waits 0.
    /// </summary>
    private void Celebrate()
    {
        (_hasSeenAll ? LaterWaits : Waits).Add((Hours - _lastReward) * 60f);
        _lastReward = Hours;
    }
}
