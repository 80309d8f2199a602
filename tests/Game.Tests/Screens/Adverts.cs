using Korvalo.Game.Online;

namespace Korvalo.Game.Tests.Screens;

/// <summary>Always has an advert, whose end the test decides.</summary>
internal sealed class Adverts : IAdvertProvider
{
    public Action? Rewarded { get; private set; }

    public Action? Closed { get; private set; }

    public bool IsReady(AdManager.AdType type) => true;

    public void Show(AdManager.AdType type, Action rewarded, Action closed) => (Rewarded, Closed) = (rewarded, closed);
}
