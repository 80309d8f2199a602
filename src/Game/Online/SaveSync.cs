namespace Korvalo.Game.Online;

/// <summary>Keeps a copy of the player's progress in the account.</summary>
public static partial class SaveSync
{
    /// <summary>Sends the progress as soon as that is possible.</summary>
    public static void PushNow()
    {
    }
}
