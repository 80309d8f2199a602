/*
 * Turns level designs into level files, rides them and sets their star times by those rides. Run
 * reads the designs one by one and gives each to Make, which builds a scene, writes it through
 * Write, has four kinds of riders go through the written file, and then writes it again with
 * times, challenges and missions. The first writing must come before the rides, since these open
 * the level by its name. The number of designs that failed is what Run returns.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Forge.Commands;

/// <summary>Makes levels from their designs.</summary>
internal sealed class MakeCommand : Command
{
    public override string Arguments => "[LEVEL]...";

    public override string Description => "Makes levels from design/levels, lets them be ridden, and writes their star times.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        // Information and warnings are left out, so that the lines of the rides stay readable;
        // entries of other levels go to the error stream.
        Log.Written += static entry =>
        {
            if (entry.Level is not (LogLevel.Information or LogLevel.Warning)) Console.Error.WriteLine($"{entry.Subject}: {entry.Message} {entry.Exception}");
        };
        var designs = new DesignFolder();
        int failed = 0;
        foreach (string name in arguments.Count > 0 ? arguments : [.. designs.Names])
        {
            // A design with invalid data counts as one failure and the loop goes on; exceptions of
            // other kinds end the run.
            try
            {
                if (!Make(designs.Read(name), name)) failed++;
            }
            catch (InvalidDataException exception)
            {
                Console.Error.WriteLine($"design/levels/{name}.json: {exception.Message}");
                failed++;
            }
        }

        return failed;
    }

    /// <summary>Says whether it can be ridden to its end.</summary>
    private static bool Make(LevelDesign design, string name)
    {
        ChallengeFit.Demand(design);
        var assets = new AssetStore();
        SceneObject level = LevelMaker.Build(design, assets);
        Write(assets, name, level);

        // The rides have a store of their own and load the file through it, not the scene that is
        // still being changed here.
        var ridden = new AssetStore();
        LevelRide good = RiderKind.Good.Ride(Open), beginners = RiderKind.Beginner.Ride(Open), gas = RiderKind.Ride(Open, Habit.GasAlone), nose = RiderKind.Ride(Open, Habit.NoseUp);
        Console.WriteLine($"{name,-5} {design.Name,-20} good rider {good}, beginner {beginners}, gas alone {gas}, with the nose up {nose}.");
        // Gas alone and the nose up may fail without harm. If the good rider or the beginner
        // doesn't finish, the level stays as first written, without star times, and neither
        // catalogue nor challenges are touched.
        if (!good.IsFinished || !beginners.IsFinished) return false;

        StarTimes times = StarTimes.From(design.Difficulty, good, beginners, gas);
        LevelMetaData data = level.Get<LevelMetaData>()!;
        (data.TargetTimeFor3Stars, data.TargetTimeFor2Stars, data.CustomTargetTime) = (times.Three, times.Two, true);
        data.LevelChallengeSets = ChallengeList.MakeSets(design, times);
        data.Missions = times.ForSecondRound(design.Tricks);
        // The times were set in the scene's data after the first writing, so file and baked parts
        // have to be made once more.
        Write(assets, name, level);
        if (gas.IsFinished && gas.Time <= times.Three) Console.WriteLine("      Gas alone earns three stars: a ledge, a lift, a ferry or containers would ask for more.");
        bool isListed = times.WriteToCatalogue(assets, design);
        ChallengeList.Write(assets, design);
        Console.WriteLine($"      3 stars {times.Three} s, 2 stars {times.Two} s{(isListed ? "" : "; Json/Levels.json doesn't list it")}.");
        return true;

        RiddenLevel Open(Game.Bikes.BikeStatValues bike) => new(ridden, name, bike);
    }

    /// <summary>Always anew: what people changed in an older file would live on in parts otherwise.</summary>
    private static void Write(AssetStore assets, string name, SceneObject level)
    {
        string path = LevelFiles.GetPath(assets, name);
        // The file goes first, so that the writer finds nothing to carry over; baking comes last,
        // because it reads the new file through a fresh store.
        File.Delete(assets.GetFullPath(path));
        new ContentWriter(assets).WriteScene(path, [level]);
        LevelBaker.Bake(new AssetStore(), name);
    }
}
