/*
 * Builds one of two popups for a player of an event who can't race on, and starts what the right
 * button agrees to. EventScreenUI reads IsFree for the text of its play button and calls Offer
 * when that button is pressed.
 */
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Events;

/// <summary>Offers new lives to who has none left: for an advert while there is one, else for gems.</summary>
internal static class EventContinue
{
    private const AdManager.AdType Advert = AdManager.AdType.event_continue;

    public static bool IsFree => AdManager.IsAdAvailable(Advert);

    public static void Offer(EventDataManager events)
    {
        // Asked again at the press, as an advert may have come or gone since the button got its
        // text.
        if (!IsFree)
        {
            new Confirmable.Builder()
                .SetTitleAndDescr("Refill lives", "Do you want to refill lives?")
                .SetRightButton(new Confirmable.ButtonArgs(EventDataManager.RefillPriceInGems, Currency.Gems))
                .SetRightCallback(() => events.TryBuyLives())
                .BuildAndOpen();
            return;
        }

        // Without a current event this is false, and the wording about lives is used.
        bool isSingle = events.GetCurrentEvent() is { ShowOnlyCurrentCheckpoint: true };
        new Confirmable.Builder()
            .SetTitleAndDescr("Free Continue", isSingle ? "Do you want to watch ad to continue?" : "Do you want to watch an ad to refill lives?")
            .SetRightButton(new Confirmable.ButtonArgs(isAd: true))
            .SetRightCallback(() => AdManager.TryToShowRewarded(Advert, events.OnRewardAdWatched, onClosed: null))
            .BuildAndOpen();
    }
}
