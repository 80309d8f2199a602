namespace Korvalo.Game.Screens.Menus.Accounts;

/// <summary>What an address is entered for.</summary>
public enum VerificationMode
{
    NONE,

    /// <summary>To find back to this account some day.</summary>
    REGISTER,

    /// <summary>To find back to another one now.</summary>
    LOGIN,
}
