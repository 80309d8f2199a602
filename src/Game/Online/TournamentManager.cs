using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>The day's tournaments.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
    /// <summary>Finds out which levels the day has. Once is enough.</summary>
    public void Initialize()
    {
    }
}
