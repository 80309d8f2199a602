using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>Keeps a copy of the player's progress in the account.</summary>
public partial class SaveSync : Singleton<SaveSync>
{
    /// <summary>Sends the progress as soon as that is possible.</summary>
    public static void PushNow()
    {
    }

    /// <summary>Looks for progress that was made elsewhere.</summary>
    public void Pull()
    {
    }
}
