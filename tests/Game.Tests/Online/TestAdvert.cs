/*
 * Acts out an advert on a test's orders: loading makes it ready and reports so within the same
 * call, showing uses that up, and Reward and Close pass on what a viewer would cause.
 */
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Tests.Online;

internal sealed class TestAdvert : Advert
{
    private bool _isLoaded;

    /// <summary>What it was shown for.</summary>
    public List<string> Places { get; } = [];

    public override bool IsReady => _isLoaded;

    public override void Load()
    {
        _isLoaded = true;
        ReportLoaded();
    }

    public override void Show(string placement)
    {
        _isLoaded = false;
        Places.Add(placement);
    }

    public void Reward() => ReportRewarded();

    public void Close() => ReportClosed();
}
