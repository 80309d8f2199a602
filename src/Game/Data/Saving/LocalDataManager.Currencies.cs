using System.Collections;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Data.Saving;

/// <content>The player's balances, and how displays learn of their changes.</content>
public sealed partial class LocalDataManager
{
    private const int CoinsForTicket = 200;

    /// <summary>Seconds of game time that the effect of a gain takes to reach the display.</summary>
    private const float EffectTime = 0.8f;

    /// <summary>By currency: what has been paid already, but still flies to its display.</summary>
    private readonly Dictionary<Currency, int> _onItsWay = [];

    /// <summary>A balance has changed, and displays may show it now.</summary>
    public static event Action<CurrencyChangeArgs>? CurrencyChanged;

    /// <summary>Displays should read all balances anew.</summary>
    public static event Action? ResetContainers;

    /// <summary>The player wanted to spend more of a currency than there is, and its counter should say so.</summary>
    public static event Action<Currency>? CurrencyLacking;

    /// <summary>The player should be offered the way to where there is more of a currency, and told how much is missing.</summary>
    public static event Action<Currency, int>? ShopNeeded;

    public static void RaiseResetContainers() => Callbacks.Raise(ResetContainers);

    /// <param name="flashNoResource">Lets the menu's counter of the currency flash if there is not enough.</param>
    public static bool CanAfford(Currency currency, int price, bool flashNoResource = false)
    {
        if (price < 1) return true;
        if (currency == Currency.None) throw new NotImplementedException("Currency.None is not a currency :-) Check your enum!");
        if (!Enum.IsDefined(currency)) throw new NotImplementedException();

        bool canAfford = Instance is not null && Instance.GetCurrencyAmount(currency) >= price;
        if (!canAfford && flashNoResource) Callbacks.Raise(CurrencyLacking, currency);
        return canAfford;
    }

    /// <summary>As <see cref="CanAfford"/>; if there is not enough, the player is offered the way to the shop.</summary>
    public static bool CanAffordOpenPopUp(Currency currency, int price, bool flashNoResource = false)
    {
        if (CanAfford(currency, price, flashNoResource)) return true;
        Callbacks.Raise(ShopNeeded, currency, price - (Instance?.GetCurrencyAmount(currency) ?? 0));
        return false;
    }

    public int GetCurrencyAmount(Currency currency) => currency switch
    {
        Currency.Coins => Coins,
        Currency.Gems => Gems,
        Currency.Tickets => TournamentTickets,
        Currency.BikeParts => Blueprints,
        _ => 0,
    };

    /// <summary>The balance without gains that the player is still to see arrive.</summary>
    public int GetShownAmount(Currency currency) => Math.Max(0, GetCurrencyAmount(currency) - _onItsWay.GetValueOrDefault(currency));

    /// <summary>Adds to a balance, or takes from it; whether there is enough is for the caller to ask.</summary>
    /// <param name="animDelay">Seconds of game time until displays are told.</param>
    /// <param name="animate">False where displays need not be told.</param>
    /// <param name="particleData">An effect that flies to the display first.</param>
    public void ModifyCurrency(
        int delta,
        Currency currency,
        float animDelay = 0f,
        bool animate = true,
        ObjectPool.ParticleEffectData? particleData = null)
    {
        if (currency is Currency.None || !Enum.IsDefined(currency))
        {
            D.LogError("Unsupported currency in ModifyCurrency: " + currency);
            return;
        }

        StoreBalance(GetCurrencyAmount(currency) + delta, currency);
        if (delta > 0 && currency == Currency.Gems) TotalGemsGained += delta;
        if (delta > 0 && currency == Currency.BikeParts) TotalBlueprintsGained += delta;
        if (!animate) return;

        AnimateCurrencyChange(new CurrencyChangeArgs
        {
            Currency = currency,
            newTotal = GetCurrencyAmount(currency),
            delta = currency == Currency.Tickets ? 0 : delta,
            animDelay = animDelay,
            particleData = particleData,
        });
    }

    /// <summary>Puts a balance in place of the present one and tells displays at once.</summary>
    public void SetCurrency(int amount, Currency currency)
    {
        StoreBalance(amount, currency);
        Callbacks.Raise(CurrencyChanged, new CurrencyChangeArgs { Currency = currency, newTotal = amount });
    }

    /// <summary>Pays what the player has earned, with what the sponsors add to it.</summary>
    /// <inheritdoc cref="ModifyCurrency"/>
    public SponsorTrack.RewardResult GiveEarnedCurrency(
        int baseAmount,
        Currency currency,
        bool allowJackpot = false,
        float animDelay = 0f,
        bool animate = true,
        ObjectPool.ParticleEffectData? particleData = null)
    {
        SponsorTrack.RewardResult result = SponsorTrack.ApplyToReward(baseAmount, currency, allowJackpot);
        if (result.Amount <= 0) return result;
        ModifyCurrency(result.Amount, currency, animDelay, animate, particleData);
        SponsorTrack.ReportJackpot(result);
        return result;
    }

    /// <summary>Tells displays of a change, after its delay and its effect, even if whoever asked for it is gone by then.</summary>
    public void AnimateCurrencyChange(CurrencyChangeArgs args) => CoroutineRunner.Run(Announce(args));

    /// <summary>Shows a gain that has been booked without telling displays.</summary>
    public void ShowGain(int gain, Currency currency, ObjectPool.ParticleEffectData? effect) =>
        AnimateCurrencyChange(new CurrencyChangeArgs { Currency = currency, newTotal = GetCurrencyAmount(currency), delta = gain, particleData = effect });

    public void ExchangeTicketsToCoins()
    {
        if (TournamentTickets <= 0) return;
        ModifyCurrency(TournamentTickets * CoinsForTicket, Currency.Coins);
        TournamentTickets = 0;
    }

    private IEnumerator Announce(CurrencyChangeArgs args)
    {
        _onItsWay[args.Currency] = _onItsWay.GetValueOrDefault(args.Currency) + args.delta;
        if (args.animDelay > 0f) yield return Wait.GameSeconds(args.animDelay);
        if (args.particleData is { } effect)
        {
            if (effect.RunCondition?.Invoke() == false)
            {
                _onItsWay[args.Currency] -= args.delta;
                yield break;
            }

            ObjectPool.Instance?.ShowCurrencyReward(effect);
            yield return Wait.GameSeconds(EffectTime);
        }

        // Other changes may have come and gone meanwhile.
        _onItsWay[args.Currency] -= args.delta;
        args.newTotal = GetShownAmount(args.Currency);
        Callbacks.Raise(CurrencyChanged, args);
    }

    private void StoreBalance(int amount, Currency currency)
    {
        switch (currency)
        {
            case Currency.Coins: Coins = amount; break;
            case Currency.Gems: Gems = amount; break;
            case Currency.Tickets: TournamentTickets = amount; break;
            case Currency.BikeParts: Blueprints = amount; break;
        }
    }
}
