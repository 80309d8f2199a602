using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>What can be won, over the whole screen. The way back leads to where the player has seen it small.</summary>
internal sealed class PrizePage : UIElement
{
    private readonly PrizeView _view = new();

    public PrizePage()
        : base("prize page")
    {
        Place = Place.Fill();
        Children.Add(_view);
    }

    /// <summary>From where the player came.</summary>
    public MainMenuState CameFrom { get; set; }

    public void Show(IReadOnlyList<RewardData> rewards) => _view.Show(rewards);

    protected override void OnEnabled()
    {
        if (MainMenuUI.Instance is { } menu) menu.SetBackButtonCallback(() => menu.SetMainMenuState(CameFrom));
    }
}
