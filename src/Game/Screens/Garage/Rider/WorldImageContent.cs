using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A prize to look at from all sides, before the light of its rarity. It can be put on at once.</summary>
public sealed class WorldImageContent : BaseCustomContent
{
    private const float SpinPerSecond = 20f;

    private readonly BlazeGround _ground = new();
    private readonly WorldSpacePreview _worldImage = new() { Place = Place.Fill(320f, 64f, 320f, 230f) };
    private readonly TurnHint _hint = new();
    private readonly GenericButton _equipButton;
    private readonly GenericButton _okButton;
    private IReadOnlyList<RewardData> _rewards = [];

    public WorldImageContent()
        : base("prize")
    {
        Place = Place.Fill();
        _equipButton = new GenericButton("Equip", Equip) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };
        _okButton = new GenericButton("Ok", CloseFromContent) { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) };
        _worldImage.HearDragsOf(_ground);
        _worldImage.Events.DragPossible += _ => _hint.Leave();
        _ground.Events.DragPossible += _ => _hint.Leave();
        Children.Add([_ground, _worldImage, _hint, _okButton, _equipButton]);
    }

    public void SetData(IReadOnlyList<RewardData> rewards)
    {
        _rewards = rewards;
        _ground.Show(FindRarity(rewards));
        _worldImage.SetAccordingToRewardData(rewards);
        _worldImage.Spin = SpinPerSecond;
    }

    public override void OnShowAnimationComplete() => World!.UI.Select(_equipButton);

    private static ItemRarity FindRarity(IReadOnlyList<RewardData> rewards) => rewards
        .Where(static reward => reward.storeItemType == RewardData.Type.Character)
        .Select(static reward => ItemDataManager.Instance?.GetItemDataWithIdForSlot(reward.id, reward.equipSlot).ItemRarity ?? ItemRarity.Default)
        .DefaultIfEmpty(ItemRarity.Legendary).Max();

    private void Equip()
    {
        foreach (RewardData reward in _rewards) IRewardScreens.Current?.Equip(reward);
        CloseFromContent();
    }
}
