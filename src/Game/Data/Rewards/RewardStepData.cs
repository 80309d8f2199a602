using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Rewards;

/// <summary>A step of a ladder that wins lead up: what it gives, and how it stands for the player.</summary>
public abstract partial class RewardStepData
{
    /// <summary>The first one is its face.</summary>
    public RewardData[] Rewards = [];

    private RewardData Face => Rewards[0];

    /// <param name="index">The place of the step on its ladder, here and below.</param>
    public abstract ElementStatus GetRewardStatus(int index);

    /// <summary>How far the way to the next step is done.</summary>
    public abstract FrameStatus GetFrameStatus(int index);

    /// <summary>Gives the player what it holds, once.</summary>
    public abstract void OnRewardClaimed(int index, float multiplier);

    /// <summary>The player stands on it.</summary>
    public abstract bool IsSelected(int index);

    public abstract bool EnableCheckpointMarker(int index);

    public abstract bool GetIsCheckpointActive(int index);

    public abstract bool UseCgForCheckpoint();

    public abstract AdManager.AdType GetDoubleAdType();

    /// <summary>Money can be doubled, while there is an advert for it.</summary>
    public virtual bool ShouldOpenDoubleReward() => Face.storeItemType == RewardData.Type.Currency && AdManager.IsAdAvailable(GetDoubleAdType());

    public virtual bool GetIsCheckpointTextEnabled(int index) => true;

    /// <summary>Nothing for what has to be rendered first, see <see cref="GetItem"/>, and for shields, which are an icon.</summary>
    public Texture? GetRewardSprite()
    {
        if (Face.storeItemType is RewardData.Type.Bike or RewardData.Type.BikeItem or RewardData.Type.Box or RewardData.Type.Currency)
        {
            return Face.storeItemType == RewardData.Type.BikeItem ? GameData.Instance!.BikeDataStorageSO.GetBikeDataForId(Face.bike).BikeSprite : Face.GetRewardIcon();
        }

        if (Face.storeItemType == RewardData.Type.LeagueShield) return null;
        D.LogError($"Reward type not supported! {Face.storeItemType}");
        return null;
    }

    public SingleItemData? GetItem() => Face.GetSingleItemData();

    /// <summary>Ladders show bikes and paint jobs otherwise than the reward itself does.</summary>
    public ItemRarity GetRewardRarity() => Face.storeItemType switch
    {
        RewardData.Type.Bike => ItemRarity.Rare,
        RewardData.Type.BikeItem => ItemRarity.Legendary,
        RewardData.Type.Character or RewardData.Type.Currency or RewardData.Type.Box => Face.GetRewardRarity(),
        _ => Face.rarity,
    };

    public Colour GetRarityColor() => GameData.Instance!.UIColors.GetRarityColor(GetRewardRarity());
}
