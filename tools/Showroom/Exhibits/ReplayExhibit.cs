/*
 * Reads the recorded drives of the first level from the game's content and starts the level as a
 * replay, first with one drive, then with the first and last together. Watch starts the level for
 * both cases and hands the drives over in the callback of the start.
 */
using System.Text.Json;
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Drives that come with the game, to be watched.</summary>
public sealed class ReplayExhibit : RidingExhibit
{
    public override string Description => "Recorded drives to be watched, from any moment: one alone, and two beside each other.";

    public override void Open(Host host)
    {
        Begin(host);
        int level = LevelDataManager.Instance!.GetFirstLevelID();
        using JsonDocument file = JsonDocument.Parse(File.ReadAllText(ContentFolder.Find($"online/drives/{level}.json")));
        // The spread parses the whole list before the document is disposed. The file must hold at
        // least one drive; with just one, the first and the last are the same object, and the
        // second profile replaces the first.
        TrackData[] drives = [.. file.RootElement.EnumerateArray().Select(static drive => TrackDataCompressed.Parse(drive.GetRawText()))];
        drives[0].Profile = new PlayerProfileSimple { Name = "Mira <b>", Flag = "se", Items = [5, 5, 0, 5, 5, 5] };
        drives[^1].Profile = new PlayerProfileSimple { Name = "Jonas", Flag = "de", IsMale = true, Items = [2, 2, 0, 2, 2, 2] };
        Watch(level, drives[0], null);
        Step("both", () => Watch(level, drives[0], drives[^1]));
    }

    private void Watch(int level, TrackData drive, TrackData? other)
    {
        MainMenuUI.StartLevel(level, () => Run.SetReplay(drive, other));
        // Waits for the ghost as well as for the running game, as either alone could come first.
        RunUntil(static () => Run.ReplayGhost is not null && Run.IsGameRunning);
    }
}
