/*
 * Registers one named step per moving thing, and each step rides its level up to a given distance
 * from the start. Open points the data folder at a new temporary directory and opens the first
 * level before the steps are registered. The steps share one level, one rider and the number of
 * the level shown last, so the order in which they run decides whether a ride goes on or a new
 * level is opened.
 */
using Korvalo.Engine;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Rides;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What moves on the way of levels and beside it, each in its trial level, with a rider who waits for his moment.</summary>
public sealed class ClockworkExhibit : Exhibit
{
    private World _world = null!;
    private RiddenLevel? _level;
    private LevelRider? _rider;
    private int _number;

    public override string Description => "Hammers, bells, bridges, trains, cogs and a big wheel, a chaser, an escort, gulls and a crowd, each at its best moment.";

    public override void Open(Host host)
    {
        _world = host.World;
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        GameRide.Open(_world, 460);
        Show("hammers", 460, 75f);
        Show("bells", 461, 84f);
        Show("flaps", 462, 28f);
        Show("drawbridge", 463, 20f);
        Show("trains", 464, 18f);
        Show("cogs", 465, 24f);
        Show("wheel", 466, 30f);
        Show("roofs", 475, 45f);
        Show("chaser", 467, 84f, RiderKind.Beginner);
        Show("escort", 467, 176f);
        Show("gulls", 342, 25f);
        Show("crowd", 342, 133f);
        Show("pontoons", 468, 28f);
        Show("stream", 468, 122f);
        Show("stumps", 469, 28f);
        Show("dominoes", 469, 125f);
        Show("rollers", 480, 88f);
    }

    /// <param name="metres">From the start.</param>
    private void Show(string name, int level, float metres, RiderKind? kind = null) => Step(name, () =>
    {
        // A ride goes on when the level is the one shown last. The kind is read only in this
        // branch: "escort" names none, but after "chaser" on level 467 it still has the Beginner.
        if (_rider is null || level != _number)
        {
            // Nobody holds the throttle while the next level opens.
            _level?.Hands.Move = 0f;
            _level?.Dispose();
            GameRide.GoOn(_world, level);
            _level = new RiddenLevel(_world);
            _rider = new LevelRider(_level, (kind ?? RiderKind.Good).CreateNotes());
            _number = level;
        }

        GameRide.RideTo(_rider, metres);
    });
}
