using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What the player owns, and the ways to more of it, to what sponsors bring and to the settings.</summary>
public sealed class TopBarUI : ResourceCounters
{
    /// <summary>What pages leave free beside their own head; lists of levels have more to say there.</summary>
    private const float MostWidth = 900f, MostWidthOverLevels = 690f;

    private static readonly Currency[] Currencies = [Currency.Coins, Currency.Gems, Currency.BikeParts];
    private static readonly ButtonSize Square = ButtonSize.SmallSquare with { Height = 78f, LeastWidth = 72f, Tread = 6f };

    private readonly Label _sponsorsCount = new("", TextStyles.Title with { Size = 34f, HasEvenFigures = true, Wraps = false });
    private readonly Shape _sponsorsContainer;
    private readonly GenericButton _settingsButton = new("", static () => MainMenuUI.Instance?.OpenSettingsScreen()) { Icon = "Gear", Size = Square };
    private bool _isOverLevels;
    private bool _isAlone;

    public TopBarUI()
        : base(Currencies)
    {
        Name = "top bar";
        Place = Place.TopRight(40f, 32f);
        _sponsorsCount.Children.Add(new OpenSponsorTrackButton());
        _sponsorsContainer = new Shape(Surfaces.Chip)
        {
            BestSize = new Vector2(0f, 72f),
            IsTouchTarget = false,
            Layout = new RowLayout { Padding = new Insets(16f, 0f, 24f, 0f) },
            Children = { _sponsorsCount },
        };
        Children.Add([_sponsorsContainer, _settingsButton]);
        foreach (Currency currency in Currencies) AddWay(currency, () => ConfirmableTemplateProvider.OpenShop(currency));
        SizeChanged += Fit;
    }

    /// <summary>The lists of levels have no room for settings.</summary>
    public void OnMainMenuStateChanged(MainMenuState state)
    {
        _isOverLevels = state is MainMenuState.Levels or MainMenuState.BrasshavenLevels;
        _settingsButton.IsActiveItself = !_isOverLevels;
        foreach (Currency currency in Currencies) ShowWay(currency, ConfirmableTemplateProvider.CanBuy(currency));
        SetSponsors();
    }

    /// <summary>Who has none yet learns of them with the first better bike.</summary>
    public void SetSponsors()
    {
        int total = SponsorTrack.TotalSponsors;
        _sponsorsCount.Text = $"{Helpers.GetIconString(IconNames.Sponsor)} {total}";
        _sponsorsContainer.IsActiveItself = total > 0 || LocalDataManager.Instance is { UpgradeTutorialHasBeenSeen: true };
        Fit();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetSponsors();
        SponsorTrack.SponsorsChanged += SetSponsors;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        SponsorTrack.SponsorsChanged -= SetSponsors;
    }

    /// <param name="isAlone">Nothing stands beside it, as on a phone held upright.</param>
    public void Fit(bool isAlone)
    {
        _isAlone = isAlone;
        Fit();
    }

    /// <summary>Who has millions reads them in smaller figures.</summary>
    private void Fit()
    {
        if (Parent is not UIElement screen || Rect.Size.X <= 0f) return;
        float most = _isAlone ? screen.Rect.Size.X - 80f : _isOverLevels ? MostWidthOverLevels : MostWidth;
        float size = MathF.Min(1f, most / Rect.Size.X);
        Rect.LocalScale = new Vector3(size, size, 1f);
    }
}
