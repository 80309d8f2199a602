using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Data.Rewards;

/// <summary>Shows players what they have been given. Where nobody does, they have it all the same.</summary>
public interface IRewardScreens
{
    /// <summary>The one that shows rewards at present.</summary>
    static IRewardScreens? Current { get; set; }

    /// <summary>Where gains burst that name no place of their own.</summary>
    Transform? GainsParent { get; }

    /// <summary>Lets the player open a chest, and gives what is in it. False if it can't.</summary>
    bool StartBoxCeremony(BoxRarity rarity);

    /// <summary>Shows a bike, a paint job or something to wear.</summary>
    void OpenRewardScreen(RewardData reward);

    /// <summary>Lets the player ride or wear it at once.</summary>
    void Equip(RewardData reward);

    /// <summary>Leads to the levels that have just opened.</summary>
    void OpenBrasshaven();
}
