using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The box in which a won level shows what it has paid, and offers to double it. It pays only what the doubling adds.</summary>
public sealed partial class LevelRewardView : Shape
{
    private const string Gold = "gold";
    private const float Width = 560f;
    private const float Height = 504f;
    private const float Padding = 34f;
    private const float RowWidth = Width - 2f * Padding;
    private const float ButtonHeight = 108f;

    /// <summary>The part of the box's height that is left without sponsors, or without the button.</summary>
    private const float HeightWithoutOne = 0.75f;

    private const float HeightWithoutBoth = 0.5f;
    private const float WidthWithoutBoth = 0.6f;

    /// <summary>Seconds.</summary>
    private const float CountUpDelayBetweenRows = 0.15f;

    private readonly Row[] _rows = [new(Currency.Coins), new(Currency.Gems), new(Currency.BikeParts)];
    private readonly UIElement _bonusHeader = new("header")
    {
        BestSize = new(RowWidth, 34f),
        Children = { new Label("Sponsors", TextStyles.Note) { Place = Place.TopRight(0f, 0f), Colour = Palette.Mist } },
    };

    private readonly UIElement _content = new("rows") { Place = Place.Fill(Padding, 0f, Padding), Layout = new ColumnLayout(12f) { Alignment = Spot.Left } };
    private readonly GenericButton _doubleButton = new("Double it")
    {
        Type = GenericButtonType.Free,
        Icon = "Ad",
        Place = Place.AlongBottom(ButtonHeight, Padding, Padding, Padding),
    };

    /// <summary>What waits for its element to land.</summary>
    private readonly Dictionary<SceneObject, int> _pendingCountUps = [];
    private LevelRewardBreakdown _rewards = new();
    private int _multiplier = 1;
    private bool _hasDoubleButton;

    public LevelRewardView()
        : base(Surfaces.Panel)
    {
        Place = Place.TopRight(56f, 56f, Width, Height);
        IsActiveItself = false;
        _content.Children.Add([_bonusHeader, .. _rows]);
        _doubleButton.OnClick = () => RequestDouble();
        Children.Add([_content, _doubleButton]);
        if (GameData.Instance?.UIColors is { } colours) TextGradients.Add(Gold, colours.GoldGradient);
    }

    /// <summary>Some amount is not at its end yet, or waits to begin.</summary>
    public bool IsCountingUp => _pendingCountUps.Count > 0 || Array.Exists(_rows, static row => row.BaseText.IsCounting || row.SponsorText.IsCounting);

    /// <summary>What was paid.</summary>
    internal LevelRewardBreakdown Rewards => _rewards;

    /// <summary>Every amount that is shown, in the order of the rows.</summary>
    public IEnumerable<SceneObject> Parts => _rows.SelectMany(static row => row.Children).Where(static part => part.IsActive);

    /// <param name="breakdown">What was paid; without one the box is empty.</param>
    /// <param name="waitForLanding">Lets each amount stay at 0 until <see cref="OnRewardLanded"/> names its element.</param>
    public void Show(LevelRewardBreakdown? breakdown, bool waitForLanding)
    {
        CancelCountUps();
        _rewards = breakdown ?? new LevelRewardBreakdown();
        _multiplier = 1;
        IsActiveItself = true;

        bool hasSponsors = false;
        float delay = 0f;
        foreach (Row row in _rows)
        {
            (int own, int sponsors) = GetSplit(row.Currency);
            hasSponsors |= sponsors > 0;
            row.IsActiveItself = own > 0 || sponsors > 0;
            ShowPart(row.BaseText, row.Currency, own, waitForLanding, delay);
            ShowPart(row.SponsorText, row.Currency, sponsors, waitForLanding, delay);
            delay += CountUpDelayBetweenRows;
        }

        _bonusHeader.IsActiveItself = hasSponsors;
        _hasDoubleButton = !AdManager.IsAdCapped(DOUBLE_AD);
        if (_rewards.WasJackpot) _doubleButton.IsActiveItself = false;
        else RevealDoubleButton();
        ApplyBoxSize(hasSponsors);
    }

    public void Hide()
    {
        CancelCountUps();
        IsActiveItself = false;
    }

    /// <summary>Begins to count the amount that waits for this element, if one does.</summary>
    public void OnRewardLanded(SceneObject landed)
    {
        if (_pendingCountUps.Remove(landed, out int amount)) ((CountingLabel)landed).CountTo(amount);
    }

    /// <summary>Shows every amount as it will be in the end.</summary>
    public void FinishCountUps()
    {
        CancelCountUps();
        foreach (Row row in _rows)
        {
            (int own, int sponsors) = GetSplit(row.Currency);
            row.BaseText.Set(own * _multiplier);
            row.SponsorText.Set(sponsors * _multiplier);
        }
    }

    /// <summary>By how much a jackpot multiplies what was earned; 1 without one.</summary>
    public int GetJackpotMultiplier(Currency currency) => _rewards.GetJackpotMultiplier(currency);

    /// <summary>A jackpot multiplies both parts.</summary>
    private (int Own, int Sponsors) GetSplit(Currency currency)
    {
        int total = _rewards.GetTotal(currency);
        int own = Math.Clamp(_rewards.GetBase(currency) * GetJackpotMultiplier(currency), 0, Math.Max(0, total));
        return (own, total - own);
    }

    /// <summary>What stands around an amount: it has the colour of its currency, or is gold after a jackpot.</summary>
    private (string Before, string After) GetRewardMarks(Currency currency)
    {
        string icon = $" {Helpers.GetIconString(Helpers.GetIconName(currency))}";
        if (GameData.Instance?.UIColors is not { } colours) return ("+", icon);
        return _rewards.GetWasJackpot(currency)
            ? ($"<gradient=\"{Gold}\">+", $"</gradient>{icon}")
            : ($"<color=#{colours.GetCurrencyTextColor(currency).WithAlpha(1f).ToHex().TrimStart('#')[..6]}>+", $"</color>{icon}");
    }

    private void ShowPart(CountingLabel text, Currency currency, int amount, bool waitForLanding, float delay)
    {
        text.IsActiveItself = amount > 0;
        if (amount <= 0) return;
        (text.Before, text.After) = GetRewardMarks(currency);
        text.Set(0);
        if (waitForLanding) _pendingCountUps[text] = amount;
        else text.CountTo(amount, delay);
    }

    private void CancelCountUps()
    {
        _pendingCountUps.Clear();
        foreach (Row row in _rows)
        {
            row.BaseText.Finish();
            row.SponsorText.Finish();
        }
    }

    /// <summary>Makes the box as large as its content needs. Its upper edge stays where it is.</summary>
    private void ApplyBoxSize(bool hasSponsors)
    {
        bool hasNeither = !hasSponsors && !_hasDoubleButton;
        float height = hasNeither ? HeightWithoutBoth : hasSponsors && _hasDoubleButton ? 1f : HeightWithoutOne;
        Rect.SizeDelta = new Vector2(Width * (hasNeither ? WidthWithoutBoth : 1f), Height * height);
        _content.Place = Place.Fill(Padding, 0f, Padding, _hasDoubleButton ? Padding + ButtonHeight : 0f);
    }

    /// <summary>What was earned of a currency: the player's own part, and that of the sponsors.</summary>
    private sealed class Row : UIElement
    {
        private static readonly TextStyle Amount = new() { Size = 56f, Weight = 900, LineHeight = 1.1f, Spacing = -0.03f, Wraps = false };
        private static readonly TextStyle Bonus = Amount with { Size = 40f, Weight = 800 };

        public Row(Currency currency)
            : base("row")
        {
            Currency = currency;
            BestSize = new(RowWidth, 62f);
            Children.Add([BaseText, SponsorText]);
        }

        public Currency Currency { get; }

        public CountingLabel BaseText { get; } = new(Amount) { Format = "0", Place = Place.Left(0f) };

        public CountingLabel SponsorText { get; } = new(Bonus) { Format = "0", Place = Place.Right(0f) };
    }
}
