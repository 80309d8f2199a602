using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Analytics;

/// <content>What adverts bring.</content>
public static partial class FirebaseAnalytics
{
    /// <summary>Who finds the adverts. The game's own cards come from nobody.</summary>
    private const string AdPlatform = "";

    /// <summary>Notes an advert if it is known what it brought.</summary>
    public static void SetAdImpression(AdImpression? data)
    {
        if (data?.Revenue is not { } revenue || !FirebaseCommon.IsInitialized) return;
        D.Log($"ad_impression / ad_platform = {AdPlatform}, ad_source = {data.Network}, ad_unit_name = {data.Unit}, "
            + $"ad_format = {data.Format}, currency = USD, value = {revenue}");
    }
}
