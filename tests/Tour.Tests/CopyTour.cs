/*
 * Sets up a folder in one career, deletes the game's data to stand for a second computer, and
 * begins a smaller career there. Both sessions go through ChooseFolder with the same temporary
 * folder, which is the only thing they share. The second one then has to choose between two states
 * and takes the folder's.
 */
using Korvalo.Engine.Storage;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Tour.Tests;

/// <summary>A folder takes the progress from a computer to another one, on which its player has begun anew.</summary>
public sealed class CopyTour : Tour
{
    private readonly string _stick = Directory.CreateTempSubdirectory("korvalo-stick-").FullName;

    public override void Dispose()
    {
        Directory.Delete(_stick, recursive: true);
        base.Dispose();
    }

    [ScreenFact]
    public void ProgressComesFromOneComputerToTheOther()
    {
        Prepare(static () =>
        {
            Career.WinLevels(20);
            Career.Earn(coins: 5000, gems: 90, parts: 300);
            Career.FillGarage();
        });
        Play(ChooseFolder);

        // The folder lies outside the data path, so the first career now survives only there.
        foreach (string file in Directory.GetFiles(DataFolder.Path)) File.Delete(file);
        Prepare(static () => Career.WinLevels(3));
        Play(
            () =>
            {
                ChooseFolder();
                Show("choice");
                Click("Folder");
                Show("sure");
                Click("Keep");
                Show("there");
            },
            isUpright: true);
        // The 90 gems were earned before the deletion, so they must have come by the folder.
        Prepare(static () => Assert.Equal(90, LocalDataManager.Instance!.Gems));
    }

    private void ChooseFolder()
    {
        Visit.AwaitMenu();
        Click("Gear");
        Show("settings");
        Click("Set up");
        Show("no folder");
        Click("folder");
        Visit.Paste(_stick);
        Press("Return");
        Visit.RunSeconds(1f);
        Show("folder");
    }
}
