using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Screens.Adverts;

/// <summary>Boards in levels show other levels. They learn nothing of anybody.</summary>
internal sealed class HouseBoards : IBoardClient
{
    public bool IsInitialized { get; private set; }

    public bool HandlesInteraction { get; set; }

    public void SetConsent(bool isForChildren, bool gdprApplies, string consent, bool mayPersonalise)
    {
    }

    public void Start() => IsInitialized = true;
}
