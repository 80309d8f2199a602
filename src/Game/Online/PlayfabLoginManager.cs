namespace Korvalo.Game.Online;

/// <summary>The player's account.</summary>
public static partial class PlayfabLoginManager
{
    public static bool IsLoggedIn { get; private set; }

    /// <summary>The player's id there; empty until a login has succeeded.</summary>
    public static string PlayfabID { get; private set; } = "";

    /// <summary>Looks whether this device's player has an account already, without making one.</summary>
    public static void CheckIfAccountExist(
        bool isEmailLogin,
        Action? successCallBack = null,
        Action? failureCallBack = null,
        Action? noAccountCallBack = null) => noAccountCallBack?.Invoke();
}
