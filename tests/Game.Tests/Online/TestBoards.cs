/*
 * Keeps just the personalisation choice out of the four consent values it is given, and reads as
 * initialized from the moment Start is called.
 */
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Tests.Online;

internal sealed class TestBoards : IBoardClient
{
    public bool IsInitialized { get; private set; }

    public bool HandlesInteraction { get; set; } = true;

    public bool MayPersonalise { get; private set; }

    public void SetConsent(bool isForChildren, bool gdprApplies, string consent, bool mayPersonalise) => MayPersonalise = mayPersonalise;

    public void Start() => IsInitialized = true;
}
