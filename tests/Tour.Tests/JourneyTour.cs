using Korvalo.Engine.Content;
using Korvalo.Forge.Rides;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Tour.Tests;

/// <summary>
/// Rides one level of the journey after another, with all that comes between them, by somebody who knows them. Usually only the last one;
/// KORVALO_TOUR_LEVELS names others by their numbers, such as "41-50", and brings a picture of each second.
/// </summary>
public sealed class JourneyTour : Tour
{
    private const int MostKeys = 20;

    [ScreenFact]
    public void TheJourneyLeadsOnToItsEnd()
    {
        string? wanted = Environment.GetEnvironmentVariable("KORVALO_TOUR_LEVELS");
        (string named, int interval) = string.IsNullOrEmpty(wanted) ? ("160", 15) : (wanted, 1);
        int[] range = [.. named.Split('-').Select(int.Parse)];
        LevelData[] levels = [];
        Prepare(() =>
        {
            Career.WinLevels(range[0] - 1);

            // Whoever rides on with one key would buy upgrades with it until there are none left to pay.
            LocalDataManager.Instance!.UpgradeTutorialHasBeenSeen = true;
            levels = [.. LevelDataManager.Instance!.NormalLevels.Where(static level => !level.IsMissing).Take(range[^1]).Skip(range[0] - 1)];
        });
        var assets = new AssetStore();
        PaceNotes[] notes = [.. levels.Select(level =>
        {
            PaceNotes known = RiderKind.Good.CreateNotes();
            RiderKind.Good.Ride(bike => new RiddenLevel(assets, $"{level.ID}", bike), known);
            return known;
        })];

        Play(() =>
        {
            Visit.AwaitMenu();
            Show("menu");
            Press("Return");
            for (int i = 0; i < levels.Length; i++)
            {
                int number = range[0] + i, second = 0;
                Visit.RideWell(levels[i].ID, notes[i], () =>
                {
                    if (++second % interval == 0) Photograph($"{number} at {second} s");
                });
                Assert.Equal(GameResult.Victory, LevelController.Instance!.GameResult);
                Show($"{number} won", after: 6f);
                GoOn($"{number} then", levels[i].ID);
            }
        });
    }

    /// <summary>Goes on with one key, past all that is shown and given, until another level has begun.</summary>
    private void GoOn(string name, int won)
    {
        for (int key = 1; LevelController.Instance!.LevelID == won || LoadingScreenUI.Instance is { IsOn: true }; key++)
        {
            if (key > MostKeys) Assert.Fail($"One key doesn't lead on from \"{name}\".");
            Press("Return");
            Visit.RunSeconds(1f);
            if (LoadingScreenUI.Instance is { IsOn: false }) Show($"{name} {key}", after: 2f);
        }
    }
}
