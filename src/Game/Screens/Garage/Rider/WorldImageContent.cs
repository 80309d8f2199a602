/*
 * Shows won rewards in a popup with one button to equip them and one to close. Open queues a
 * request with the PopupController, whose callback passes the rewards to SetData; that keeps them
 * for Equip and gives the same list to the view. Both buttons end in CloseFromContent.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A prize that the player has just got. It can be put on at once.</summary>
public sealed class WorldImageContent : BaseCustomContent
{
    private readonly PrizeView _view = new();
    private readonly GenericButton _equipButton;
    private readonly GenericButton _okButton;
    /// <summary>
    /// Empty until SetData runs, so Equip can go through it at any time.
    /// </summary>
    private IReadOnlyList<RewardData> _rewards = [];

    public WorldImageContent()
        : base("prize")
    {
        Place = Place.Fill();
        _equipButton = new GenericButton("Equip", Equip) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };
        _okButton = new GenericButton("Ok", CloseFromContent) { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) };
        Children.Add([_view, _okButton, _equipButton]);
    }

    /// <summary>Shows what the player has got, over all other screens.</summary>
    public static void Open(IReadOnlyList<RewardData> rewards) =>
        PopupController.Instance?.EnqueueRequest(CustomContentType.WorldImage, null, content => ((WorldImageContent)content).SetData(rewards));

    public void SetData(IReadOnlyList<RewardData> rewards)
    {
        _rewards = rewards;
        _view.Show(rewards);
    }

    public override void OnShowAnimationComplete() => World!.UI.Select(_equipButton);

    private void Equip()
    {
        // Each reward is passed on in list order. Without a current reward screen nothing is put
        // on, but the popup still closes.
        foreach (RewardData reward in _rewards) IRewardScreens.Current?.Equip(reward);
        CloseFromContent();
    }
}
