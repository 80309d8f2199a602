using Korvalo.Game.Data.Items;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <summary>Shows the player what is new in the garage.</summary>
public partial class RewardCeremonyManager : Singleton<RewardCeremonyManager>
{
    /// <summary>The player has seen it.</summary>
    public event Action? CeremonyClose;

    public void OpenRewardScreenItemData(SingleItemData item)
    {
    }

    public void OpenBikeRewardScreen(BikeDataSO bike)
    {
    }

    public void CloseCeremony() => Engine.Diagnostics.Callbacks.Raise(CeremonyClose, this);
}
