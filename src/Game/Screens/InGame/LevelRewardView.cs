using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Shows what a level has paid, and offers to double it. It pays only what the doubling adds.</summary>
public sealed partial class LevelRewardView
{
    private const string Gold = "gold";

    private readonly List<int> countUpTweens = [];
    private readonly Dictionary<SceneObject, Action> pendingCountUps = [];

    /// <summary>The box around all.</summary>
    public UIElement? root;

    /// <summary>Stands over what comes from the sponsors.</summary>
    public UIElement? bonusRoot;

    public Label? bonusHeader;
    public Row? coins;
    public Row? gems;
    public Row? blueprints;
    public UIElement? doubleButtonRoot;
    public GenericButton? doubleButton;

    /// <summary>Seconds between the doubling and the new count.</summary>
    public float doubledCountUpDelay = 0.5f;

    /// <summary>The part of the box's height that is left without sponsors.</summary>
    public float heightWithoutBonusRow = 0.75f;

    public float heightWithoutDoubleButton = 0.75f;
    public float heightWithoutBonusRowOrDoubleButton = 0.5f;

    /// <summary>The part of the box's width that is left with neither.</summary>
    public float widthWithoutBonusRowOrDoubleButton = 0.6f;

    /// <summary>Holds the rows.</summary>
    public UIElement? content;

    /// <summary>Seconds.</summary>
    public float countUpDuration = 0.7f;

    /// <summary>Seconds.</summary>
    public float countUpDelayBetweenRows = 0.15f;

    public Easing countUpEase = Easing.EaseOutQuad;

    private LevelRewardBreakdown rewards = new();
    private int multiplier = 1;
    private bool hasDoubleButton;

    /// <summary>Some amount is not at its end yet, or waits to begin.</summary>
    public bool IsCountingUp => pendingCountUps.Count > 0 || countUpTweens.Exists(id => root?.World?.Tweens.IsRunning(id) == true);

    private (Row? Row, Currency Currency)[] Rows => [(coins, Currency.Coins), (gems, Currency.Gems), (blueprints, Currency.BikeParts)];

    public void Init()
    {
        if (GameData.Instance?.UIColors is { } colours) TextGradients.Add(Gold, colours.GoldGradient);
        if (doubleButton is not null) doubleButton.OnClick = OnDoublePressed;
    }

    /// <param name="breakdown">What was paid; without one the box is empty.</param>
    /// <param name="waitForLanding">Lets each amount stay at 0 until <see cref="OnRewardLanded"/> names its element.</param>
    public void Show(LevelRewardBreakdown? breakdown, bool waitForLanding)
    {
        CancelCountUps();
        rewards = breakdown ?? new LevelRewardBreakdown();
        multiplier = 1;
        SetActive(root, true);

        bool hasSponsors = false;
        float delay = 0f;
        foreach ((Row? row, Currency currency) in Rows)
        {
            if (row is null) continue;
            (int own, int sponsors) = GetSplit(currency);
            hasSponsors |= sponsors > 0;
            ShowPart(row.Root, row.BaseText, currency, own, waitForLanding, delay);
            ShowPart(row.SponsorRoot, row.SponsorText, currency, sponsors, waitForLanding, delay);
            SetActive(row.Line, own > 0 || sponsors > 0);
            if (!waitForLanding) delay += countUpDelayBetweenRows;
        }

        SetActive(bonusRoot, hasSponsors);
        SetActive(bonusHeader, hasSponsors);
        hasDoubleButton = AdManager.IsInitialized;
        if (rewards.WasJackpot) SetActive(doubleButtonRoot, false);
        else RevealDoubleButton();
        ApplyBoxSize(hasSponsors, hasDoubleButton);
    }

    public void Hide()
    {
        CancelCountUps();
        SetActive(root, false);
        SetActive(doubleButtonRoot, false);
    }

    /// <summary>Begins to count the amount that waits for this element, if one does.</summary>
    public void OnRewardLanded(SceneObject? landed)
    {
        if (landed is not null && pendingCountUps.Remove(landed, out Action? begin)) begin();
    }

    /// <summary>Calls back for each amount that is shown, in the order of the rows.</summary>
    public void ForEachPart(Action<SceneObject> callback)
    {
        foreach ((Row? row, _) in Rows)
        {
            if (row?.Root is { IsActive: true } own) callback(own);
            if (row?.SponsorRoot is { IsActive: true } sponsors) callback(sponsors);
        }
    }

    /// <summary>Shows every amount as it will be in the end.</summary>
    public void FinishCountUps()
    {
        CancelCountUps();
        foreach ((Row? row, Currency currency) in Rows)
        {
            (int own, int sponsors) = GetSplit(currency);
            Write(row?.BaseText, currency, own * multiplier);
            Write(row?.SponsorText, currency, sponsors * multiplier);
        }
    }

    /// <summary>An amount in the colour of its currency, or in gold after a jackpot.</summary>
    public string GetRewardString(Currency currency, int amount)
    {
        string text = $"+{amount}";
        if (GameData.Instance?.UIColors is { } colours)
        {
            text = rewards.GetWasJackpot(currency)
                ? $"<gradient=\"{Gold}\">{text}</gradient>"
                : $"<color=#{colours.GetCurrencyTextColor(currency).WithAlpha(1f).ToHex().TrimStart('#')[..6]}>{text}</color>";
        }

        return $"{text} {Helpers.GetIconString(Helpers.GetIconName(currency))}";
    }

    /// <summary>By how much a jackpot multiplies what was earned; 1 without one.</summary>
    public int GetJackpotMultiplier(Currency currency) => rewards.GetWasJackpot(currency) ? Math.Max(1, rewards.JackpotMultiplier) : 1;

    private static void SetActive(SceneObject? thing, bool isActive)
    {
        if (thing is not null && thing.IsActiveItself != isActive) thing.IsActiveItself = isActive;
    }

    /// <summary>A jackpot multiplies both parts.</summary>
    private (int Own, int Sponsors) GetSplit(Currency currency)
    {
        int total = rewards.GetTotal(currency);
        int own = Math.Clamp(rewards.GetBase(currency) * GetJackpotMultiplier(currency), 0, Math.Max(0, total));
        return (own, total - own);
    }

    private void ShowPart(UIElement? part, Label? text, Currency currency, int amount, bool waitForLanding, float delay)
    {
        SetActive(part, amount > 0);
        if (amount <= 0 || text is null) return;
        if (waitForLanding && part is not null)
        {
            Write(text, currency, 0);
            pendingCountUps[part] = () => CountUp(text, currency, 0, amount, 0f);
        }
        else
        {
            CountUp(text, currency, 0, amount, delay);
        }
    }

    private void CountUp(Label text, Currency currency, int from, int to, float delay)
    {
        if (root?.World is not { } world || countUpDuration <= 0f || from == to)
        {
            Write(text, currency, to);
            return;
        }

        Write(text, currency, from);
        Tween count = world.Tweens.Run(from, to, countUpDuration, value => Write(text, currency, (int)MathF.Round(value)))
            .With(countUpEase).After(delay).OnComplete(() => Write(text, currency, to));
        countUpTweens.Add(count.Id);
    }

    private void Write(Label? text, Currency currency, int amount)
    {
        if (text is not null) text.Text = GetRewardString(currency, amount);
    }

    private void CancelCountUps()
    {
        foreach (int id in countUpTweens) root?.World?.Tweens.Cancel(id);
        countUpTweens.Clear();
        pendingCountUps.Clear();
    }
}
