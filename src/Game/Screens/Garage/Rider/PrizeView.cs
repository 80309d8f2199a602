/*
 * Shows rewards in a turning preview before a ground lit by their rarity. Show sets the ground,
 * the contents and the spin. A drag on the preview or on the ground sends the hint away.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A prize over the whole screen, to be looked at from all sides, before the light of its rarity.</summary>
internal sealed class PrizeView : UIElement
{
    private const float SpinPerSecond = 20f;

    private readonly BlazeGround _ground = new();
    private readonly WorldSpacePreview _worldImage = new();
    private readonly TurnHint _hint = new();

    public PrizeView()
        : base("prize")
    {
        Place = Place.Fill();
        // The ground's drags are passed on too, so that one may start beside the prize.
        _worldImage.HearDragsOf(_ground);
        _worldImage.Events.DragPossible += _ => _hint.Leave();
        _ground.Events.DragPossible += _ => _hint.Leave();
        Children.Add([_ground, _worldImage, _hint]);
        SizeChanged += () => _worldImage.Place = Rect.Size.Y > Rect.Size.X ? Place.Fill(40f, 200f, 40f, 420f) : Place.Fill(320f, 64f, 320f, 230f);
    }

    public void Show(IReadOnlyList<RewardData> rewards)
    {
        _ground.Show(FindRarity(rewards));
        _worldImage.SetAccordingToRewardData(rewards);
        _worldImage.Spin = SpinPerSecond;
    }

    /// <summary>
    /// The highest rarity among the Character rewards counts. If there are none, it is Legendary;
    /// if there are some but no ItemDataManager, each counts as Default.
    /// </summary>
    private static ItemRarity FindRarity(IReadOnlyList<RewardData> rewards) => rewards
        .Where(static reward => reward.storeItemType == RewardData.Type.Character)
        .Select(static reward => ItemDataManager.Instance?.GetItemDataWithIdForSlot(reward.id, reward.equipSlot).ItemRarity ?? ItemRarity.Default)
        .DefaultIfEmpty(ItemRarity.Legendary).Max();
}
