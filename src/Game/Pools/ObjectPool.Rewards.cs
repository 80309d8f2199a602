/*
 * Turns gains into CurrencyRewardEffect objects on the screen. ShowCurrencyRewards joins the
 * amounts into one text and starts each gain at once or through the ShowLater routine; both ways
 * end in ShowCurrencyReward, which instantiates the effect and hands it the gain's data. The
 * templates are made at first need and kept by currency.
 */
using System.Collections;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Pools;

/// <content>Gains that fly to their counters.</content>
public partial class ObjectPool
{
    /// <summary>By currency.</summary>
    private readonly Dictionary<Currency, Template> currencyRewardPrefabs = [];

    /// <summary>Shows gains one after the other. The first one carries the texts of all until the last has set out.</summary>
    /// <param name="delayBetween">Seconds of real time; 0 shows all at once, each with the texts of all.</param>
    public void ShowCurrencyRewards(IReadOnlyList<ParticleEffectData?>? rewards, float delayBetween)
    {
        if (rewards is null || rewards.Count == 0) return;
        // Joined before the loop, which overwrites the single amounts.
        string amounts = BuildRewardAmountList(rewards);
        List<ParticleEffectData> shown = [.. rewards.OfType<ParticleEffectData>()];
        for (int i = 0; i < shown.Count; i++)
        {
            ParticleEffectData reward = shown[i];
            if (delayBetween > 0f && i > 0)
            {
                // The first gain already lists this amount, so a later one flies without texts.
                reward.Amount = reward.Title = "";
                // Each wait counts from now, not from the gain before: with a delay of 0.5 the
                // second gain waits 0.5 s and the third 1 s.
                StartRoutine(ShowLater(reward, i * delayBetween));
                continue;
            }

            reward.Amount = amounts;
            // Three gains 0.5 s apart give (3 - 1) * 0.5 = 1 s, the moment at which the last one
            // starts. Without a delay it is 0.
            reward.TextHold = (shown.Count - 1) * delayBetween;
            ShowCurrencyReward(reward);
        }
    }

    /// <summary>The amounts below each other, each in the colour of its currency.</summary>
    public static string BuildRewardAmountList(IEnumerable<ParticleEffectData?> rewards) => string.Join(
        '\n',
        rewards.OfType<ParticleEffectData>()
            .Where(static reward => !string.IsNullOrEmpty(reward.Amount))
            .Select(static reward => ColorForCurrency(reward.Amount!, reward.Currency)));

    public static string ColorForCurrency(string line, Currency currency)
    {
        if (GameData.Instance is not { UIColors: { } colours }) return line;
        Colour colour = colours.GetCurrencyTextColor(currency);
        // Two hex digits for each part: 1, 0.5 and 0 become FF8000.
        return $"<color=#{ToByte(colour.R):X2}{ToByte(colour.G):X2}{ToByte(colour.B):X2}>{line}</color>";

        // Without the clamp a part of 1.2 would give 306, which is three hex digits and breaks the
        // tag.
        static int ToByte(float part) => (int)MathF.Round(Numbers.Clamp01(part) * 255f);
    }

    public void ShowCurrencyReward(ParticleEffectData particleData)
    {
        // A gain without its own parent goes to the current reward screen. If there is neither, or
        // the parent is destroyed, nothing is shown and the callbacks are not handed on.
        if ((particleData.Parent ?? IRewardScreens.Current?.GainsParent)?.Object is not { IsDestroyed: false } parent) return;
        SceneObject shown = GetCurrencyRewardPrefab(particleData.Currency).Instantiate(parent);
        shown.Get<CurrencyRewardEffect>()?.SetParticleTargetAndType(new CurrencyRewardEffect.CurrencyRewardData
        {
            type = particleData.Currency,
            rewardAmount = particleData.Amount ?? "",
            titleText = particleData.Title ?? "",
            particleTarget = particleData.ParticleTarget,
            textHold = particleData.TextHold,
            onParticleArrived = particleData.OnParticleArrived,
            onFinish = particleData.OnFinishedCallBack,
            overrideAmount = particleData.ParticleCount,
            overrideTime = particleData.ParticleSpawnTime,
        });
    }

    public Template GetCurrencyRewardPrefab(Currency currency)
    {
        if (!currencyRewardPrefabs.TryGetValue(currency, out Template? effect))
        {
            effect = new Template($"{currency} reward", () => new CurrencyRewardEffect(currency));
            currencyRewardPrefabs.Add(currency, effect);
        }

        return effect;
    }

    /// <summary>The pictures of what flies for a currency.</summary>
    public IReadOnlyList<Icon> GetRewardParticleSprites(Currency currency) =>
        GetCurrencyRewardPrefab(currency).Model.Get<CurrencyRewardEffect>()?.RewardSprites ?? [];

    private IEnumerator ShowLater(ParticleEffectData reward, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        // A parent that was switched off during the wait drops the gain. One without a parent
        // passes, and its screen is looked up only now.
        if (reward.Parent is not { Object.IsActive: false }) ShowCurrencyReward(reward);
    }
}
