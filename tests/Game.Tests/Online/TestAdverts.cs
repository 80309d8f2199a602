using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Tests.Online;

/// <summary>Adverts that are there at once and do what tests tell them.</summary>
internal sealed class TestAdverts : IAdvertClient
{
    public TestAdvert Between { get; } = new();

    public TestAdvert Chosen { get; } = new();

    public bool CanStart { get; set; } = true;

    public bool? IsForChildren { get; private set; }

    public Advert Interstitial => Between;

    public Advert Rewarded => Chosen;

    public void Start(bool isForChildren, Action<bool> onStarted)
    {
        IsForChildren = isForChildren;
        onStarted(CanStart);
    }
}
