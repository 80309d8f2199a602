using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>The drives that players of the league race against.</summary>
public partial class LeagueManager : Singleton<LeagueManager>
{
    /// <summary>Learns how many drives there are. Once is enough.</summary>
    public void Initialize()
    {
    }
}
