/*
 * Lines up the props of a level along one path, from start to goal, for a bike that rides past
 * them. The Platforms table drives both the gaps in the ground and the platforms that fill them,
 * so the two stay in step. The remaining steps switch the checkpoint, the goal and the seasonal
 * dressing of the gates.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Seasons;
using Korvalo.Showroom.Lands;
using static Korvalo.Game.Data.GlobalSettings;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What a run goes past, ready to be put into levels.</summary>
public sealed class PropsExhibit : Exhibit
{
    /// <summary>Each with its length, and where its middle lies.</summary>
    private static readonly (string Name, float Length, float Z)[] Platforms =
        [("platform_wood", 6f, 21f), ("platform_metal", 6f, 33f), ("platform_wood_long", 10f, 47f), ("platform_metal_long", 10f, 63f)];

    private Yard _yard = null!;
    private Host _host = null!;
    private CheckPoint _checkpoint = null!;

    public override string Description => "A bike rides from the start past a checkpoint and over every kind of platform to the finish, and gates are dressed for each season.";

    public override void Open(Host host)
    {
        _host = host;
        _yard = new Yard(host.World, LandLooks.Mountain);
        Put("start", 0f);
        // Kept in a field because two steps change its state later.
        _checkpoint = Put("checkpoint", 12f).GetInChildren<CheckPoint>()!;
        SceneObject goal = Put("goal", 80f);
        Put("money_box", 6f);
        AddGround();
        _yard.AddEye(new Vector3(14f, 3.4f, 0f), 36f);
        _yard.AddBike(new Vector3(0f, 0.8f, 0f), new YardRider { TrackEnd = 100f });
        Step("reached", _checkpoint.SetCheckpointReached);
        Step("used", _checkpoint.SetCheckpointUsed);
        Step("finished", goal.Get<Goal>()!.SetGoalReached);
        foreach (SeasonalEvent season in Enum.GetValues<SeasonalEvent>()) Step($"{season}", () => Celebrate(season));
    }

    private void Celebrate(SeasonalEvent season)
    {
        // Searches the scenes of the whole world, so it reaches the places inside props that Put
        // has made.
        foreach (InstantiateDuringEvent place in _host.World.Scenes.GetAll<InstantiateDuringEvent>()) place.SetBySeason(season);
    }

    private SceneObject Put(string name, float z)
    {
        SceneObject prop = _host.World.Assets.Load<Template>($"templates/props/{name}.json").Instantiate(_yard.Scene);
        prop.Transform.Position = new Vector3(0f, 0f, z);
        return prop;
    }

    /// <summary>With a gap for each platform.</summary>
    private void AddGround()
    {
        // Marks where the next stretch of ground begins. The table must be sorted by Z without
        // overlaps: the first platform, 6 long at 21, ends the ground at 18 and starts it again at
        // 24.
        float from = -14f;
        foreach ((string name, float length, float z) in Platforms)
        {
            AddGround(from, z - length / 2f);
            Put(name, z);
            from = z + length / 2f;
        }

        // The last stretch, from 68 on, also carries the goal at 80 and the rider's end at 100.
        AddGround(from, 110f);
        _yard.AddShape("valley", new Vector3(-30f, -7f, 40f), Shapes.Box(new Vector3(100f, 1f, 260f)), "turf");
    }

    private void AddGround(float from, float to)
    {
        float middle = (from + to) / 2f, length = to - from;
        _yard.AddBox("path", new Vector3(0f, -0.5f, middle), new Vector3(4.4f, 1f, length), "path");
        // Begins at -1, right under the path, and reaches to -7.4, below the valley's top at -6.5,
        // so no gap shows at its foot.
        _yard.AddShape("rock", new Vector3(0f, -4.2f, middle), Shapes.Box(new Vector3(4.2f, 6.4f, length - 0.2f)), "cliff");
    }

}
