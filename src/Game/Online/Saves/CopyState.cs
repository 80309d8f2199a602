namespace Korvalo.Game.Online.Saves;

/// <summary>How the copy of the progress stands that lies outside of this machine.</summary>
public enum CopyState
{
    /// <summary>It is being looked for, or the player is asked which save to go on with.</summary>
    Pending,

    Kept,

    /// <summary>It can't be read or written now, and is tried again.</summary>
    Unreachable,

    /// <summary>What lies there is damaged, or of a later version of the game, and is left alone.</summary>
    Unreadable,
}
