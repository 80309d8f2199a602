using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>What the player's account knows.</summary>
public static partial class PlayfabManager
{
    /// <summary>Two letters for the player's country: the stored ones, else those of the device's region.</summary>
    public static string CountryCode =>
        LocalDataManager.Instance?.CountryCode is { Length: > 0 } stored ? stored : GameWorld.Current.Application.RegionCode;
}
