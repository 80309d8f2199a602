/*
 * Leads the screen with both riders through a found opponent, a win, a loss, a tournament round
 * and the trophies. Open begins the menu first and only then takes the screen and the data
 * managers from their Instance properties. The steps that set data share one run, _drive, whose
 * bike Open fills in before any step can use it.
 */
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Hosting;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Versus;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The screen with both riders, as three ways to race show it.</summary>
public sealed class VersusExhibit : Exhibit
{
    private readonly TrackData _drive = new()
    {
        Time = 38.19f,
        LevelId = 4,
        Bike = Bike.Motocross,
        BikeSkin = -1,
        Profile = new PlayerProfileSimple { Name = "Mira <b>", Flag = "SE", Items = [5, 5, 0, 5, 5, 5] },
        Data = [new TrackDataPoint(), new TrackDataPoint { Time = 38.19f }],
    };

    public override string Description => "Both riders of a race: before it, while the opponent is sought, and after it.";

    public override void Open(Host host)
    {
        MainMenuUI menu = MenuExhibit.Begin(host);
        PVPUI screen = PVPUI.Instance!;
        List<BikeDataSO> bikes = [.. BikeDataManager.Instance!.BikeDataStorageSO.BikeDataSOsOrdered.OfType<BikeDataSO>()];
        LocalDataManager.Instance!.PlayerBikes = [.. bikes.Take(4).Select(static bike => (int)bike.BikeType)];
        // Takes the third bike in order, which is among the four just given to the player, in
        // place of the one set above; the list therefore needs at least three bikes.
        _drive.Bike = bikes[2].BikeType;
        screen.Greet(null, GameType.League);
        Step("found", () => screen.SetData(_drive, GameType.League));
        Step("won", () => Show(GameType.League, PVPUI.PVPUIState.Won, "0:36.842", "DNF"));
        Step("lost", () => Show(GameType.FriendlyChallenge, PVPUI.PVPUIState.Lost, "0:41.380", "38.19"));
        Step("round", () => Show(GameType.Tournament, PVPUI.PVPUIState.Won, "0:36.842", "0:38.190"));
        Step("trophies", () => screen.ShowTrophyCeremony(3));

        // Times come as text beside the numbers, so a step can pass "DNF" or a bare "38.19". The
        // data goes in before the state and the times, and the menu turns to the race screen last.
        void Show(GameType type, PVPUI.PVPUIState state, string player, string opponent)
        {
            menu.OpenBikeCustomization();
            screen.SetData(_drive, type);
            screen.SetState(state);
            screen.SetPlayerTimes(player, opponent, show: true, 36.842f, 38.19f);
            menu.SetMainMenuToPVPState();
        }
    }
}
