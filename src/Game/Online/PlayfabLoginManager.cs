namespace Korvalo.Game.Online;

/// <summary>The player's account.</summary>
public static partial class PlayfabLoginManager
{
    public static bool IsLoggedIn { get; private set; }

    /// <summary>The player's id there; empty until a login has succeeded.</summary>
    public static string PlayfabID { get; private set; } = "";
}
