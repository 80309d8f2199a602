/*
 * Visits the shop and the event on a date in December, twice with one save. LookOnAPhone only
 * opens and photographs things by touch, with a career of 32 levels. Then Prepare adds levels,
 * money and a garage, and Buy purchases the offer and puts it on. The last Prepare checks the gems
 * left and the items worn.
 */
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Tour.Tests;

/// <summary>What there is to find in December only, and the prize of the week's event: first on a phone, for somebody who can't pay for it yet.</summary>
public sealed class SeasonTour : Tour
{
    /// <summary>
    /// Runs after the base class has set its May date, and before Prepare and Play, which both hand
    /// Today on.
    /// </summary>
    public SeasonTour() => Today = new DateTime(2026, 12, 20, 0, 0, 0, DateTimeKind.Utc);

    [ScreenFact]
    public void WhatTheSeasonOffersIsLookedAtAndLaterBoughtAndPutOn()
    {
        Prepare(static () => Career.WinLevels(32));
        Play(LookOnAPhone, isUpright: true);

        Prepare(static () =>
        {
            Career.WinLevels(100);
            Career.Earn(coins: 1254300, gems: 900, parts: 23450);
            Career.FillGarage();
        });
        Play(Buy);
        Prepare(static () =>
        {
            LocalDataManager save = LocalDataManager.Instance!;
            // 820 gems are 80 fewer than the 900 passed to Earn.
            Assert.Equal((820, 32, 28), (save.Gems, save.PlayerWornItems[0], save.PlayerWornItems[1]));
        });
    }

    private void LookOnAPhone()
    {
        Visit.AwaitMenu();
        Show("start");
        foreach (string way in (ReadOnlySpan<string>)["Shop", "offer"])
        {
            Visit.Touch(way);
            Show(way);
        }

        Visit.Touch("Back");
        Visit.Touch("Back");
        Visit.Touch("Race");
        Visit.Touch("Events");
        Show("event");
        Visit.Touch("grand prize");
        Show("prize");
        Visit.Touch("Back");
        Show("event again");
    }

    private void Buy()
    {
        Visit.AwaitMenu();
        Show("rich");
        Click("open sponsors");
        Show("sponsors", after: 2f);
        Press("Escape");
        Click("Shop");
        Show("season");
        Click("offer");
        Show("offer");
        Press("Return");
        Show("question");
        Press("Return");
        Show("bought", after: 2f);
        Click("Equip");
        Show("shop again");
    }
}
