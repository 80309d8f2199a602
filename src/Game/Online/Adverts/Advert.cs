using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Online.Analytics;

namespace Korvalo.Game.Online.Adverts;

/// <summary>One kind of advert, which is loaded, shown and loaded again. All of its news comes on the game's thread.</summary>
public abstract class Advert
{
    public event Action? Loaded;

    public event Action? LoadFailed;

    /// <summary>The player has watched enough of it.</summary>
    public event Action? Rewarded;

    public event Action? Closed;

    /// <summary>It was to be shown and wasn't. Then it is not closed, either.</summary>
    public event Action? DisplayFailed;

    /// <summary>Somebody has paid for showing it.</summary>
    public event Action<AdImpression>? Paid;

    /// <summary>It is loaded and can be shown.</summary>
    public abstract bool IsReady { get; }

    /// <summary>It was shown for this purpose as often as may be for now.</summary>
    public virtual bool IsCapped(string placement) => false;

    public abstract void Load();

    /// <param name="placement">What it is shown for.</param>
    public abstract void Show(string placement);

    protected void ReportLoaded() => Callbacks.Raise(Loaded, this);

    protected void ReportLoadFailed() => Callbacks.Raise(LoadFailed, this);

    protected void ReportRewarded() => Callbacks.Raise(Rewarded, this);

    protected void ReportClosed() => Callbacks.Raise(Closed, this);

    protected void ReportDisplayFailed() => Callbacks.Raise(DisplayFailed, this);

    protected void ReportPaid(AdImpression impression) => Callbacks.Raise(Paid, impression, this);
}
