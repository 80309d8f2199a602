using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Screens.Adverts;

/// <summary>A kind of advert that there are none of.</summary>
internal sealed class NoAdvert : Advert
{
    public override bool IsReady => false;

    public override void Load() => ReportLoadFailed();

    public override void Show(string placement) => ReportDisplayFailed();
}
