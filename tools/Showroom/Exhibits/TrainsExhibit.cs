/*
 * Builds four train scenes, one for each step, and shows the bank as soon as the exhibit opens. A
 * step first calls Begin, which replaces the yard, lays the ground and notes whether the land is
 * dry. Lay then makes the track, lets the step set up its train, gives the track its heights and
 * has Plant strew scenery around it. Begin has to come first, because Lay and Plant work with the
 * yard and the dryness that it leaves in fields.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Trains;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;
using static Korvalo.Game.Scenery.Trains.TrainCreator;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A goods train on its bank, one on a viaduct, a roller coaster, and a bike on moving roofs.</summary>
public sealed class TrainsExhibit : Exhibit
{
    private Host _host = null!;
    /// <summary>
    /// Null until the first Begin; from then on it is the yard of the current step, handed back to
    /// Yard.Replace when the next step begins.
    /// </summary>
    private Yard? _yard;
    /// <summary>
    /// Set by Begin from the kind of ground, true for sand alone, and read by Plant to choose
    /// between desert and forest models.
    /// </summary>
    private bool _isDry;

    public override string Description => "Trains that run on a bank, over a viaduct and round a roller coaster, with a bike on the roofs of one.";

    public override void Open(Host host)
    {
        _host = host;
        Step("bank", ShowBank);
        Step("viaduct", ShowViaduct);
        Step("coaster", ShowCoaster);
        Step("ride", ShowRide);
        Steps[0].Act();
    }

    private void ShowBank()
    {
        Begin(LandLooks.Mountain, new Vector3(32f, 11f, 4f), new Vector3(-2f, 1f, 16f), MeshGeneratorPresets.Type.Grass);
        Lay(new Vector3(4f, 1.6f, -40f), [Straight(45f), Arc(40f, -70f), Straight(60f)], static _ => 1.6f, static train =>
        {
            // The types are listed one for each car, five for a VaunuCount of 5, so change both
            // together.
            train.Train = new TrainParameters { VaunuCount = 5, OverridedCarTypes = [0, 0, 1, 2, 3], StartSpot01 = 0.46f, MaxSpeedKMH = 30f };
            train.Train.Cargos = [new(), new(), new CargoParameters { Type = CargoParameters.Cargo.Prefab, Prefab = train.World.Assets.Load<Template>("models/container.glb"), Offset = new Vector3(0f, -1.3f, 0f) }];
            (train.Ditch.TerrainMaterial, train.Ditch.Depth, train.Ditch.Width) = (TrainData.TerrainMaterial.Rocks, 2.5f, 3f);
        });
    }

    private void ShowViaduct()
    {
        Begin(LandLooks.Canyon, new Vector3(46f, 20f, 0f), new Vector3(-4f, 8f, 20f), MeshGeneratorPresets.Type.Sand);
        Lay(new Vector3(0f, 12f, -60f), [Straight(70f), Arc(60f, -60f), Straight(80f)], static _ => 12f, static train =>
        {
            train.Train = new TrainParameters { VaunuCount = 6, OverridedCarTypes = [0, 2, 2, 0, 0, 3], StartSpot01 = 0.55f, MaxSpeedKMH = 60f };
            // The track runs 12 above the ground here, so the ditch is turned off and a concrete
            // stand is made instead.
            train.Ditch.CreateDitch = false;
            train.ConcreteStand = new ConcreteStandParameters { CreateConcreteStand = true, Width = 2.6f, RailingWidth = 0.4f, RailingHeight = 0.7f, Depth = 1.2f, StandWidth = 2f, StandDivision = 18f, UvScale = 2f };
        });
    }

    private void ShowCoaster()
    {
        Begin(LandLooks.Mountain, new Vector3(58f, 24f, 10f), new Vector3(-8f, 8f, 14f), MeshGeneratorPresets.Type.Grass);
        // Two equal straights joined by two half circles bring the track back to its start, as
        // IsLooping needs. The height makes three full waves on the way: 3 at share 0, 15 at 1/6,
        // 3 again at 1/3, and 3 at 1, so both ends also meet in height.
        Lay(new Vector3(12f, 8f, -10f), [Straight(50f), Arc(16f, -180f), Straight(50f), Arc(16f, -180f)], static t => 9f - 6f * MathF.Cos(t * 6f * MathF.PI), static train =>
        {
            train.Train = new TrainParameters { TrainType = TrainData.TrainType.RollerCoaster, VaunuCount = 4, StartSpot01 = 0.25f, MaxSpeedKMH = 50f, IsLooping = true };
            train.Ditch.CreateDitch = false;
            train.RollerCoaster = new RollerCoasterParameters { CreateRollerCoaster = true, StandHeihght = 18f, StandAngle = 12f, StandWidth = 0.5f, StandDivision = 10f };
        });
    }

    private void ShowRide()
    {
        Begin(LandLooks.Mountain, new Vector3(14f, 7f, 0f), new Vector3(0f, 4f, 0f), MeshGeneratorPresets.Type.Grass);
        Lay(new Vector3(0f, 0.4f, -80f), [Straight(600f)], static _ => 0.4f, static train =>
        {
            train.Train = new TrainParameters { VaunuCount = 14, StartSpot01 = 0.3f, MaxSpeedKMH = 30f, AccelerationMS2 = 2f };
            (train.Ditch.TerrainMaterial, train.Ditch.Depth, train.Ditch.Width) = (TrainData.TerrainMaterial.Rocks, 1f, 2f);
        });
        _yard!.AddBike(new Vector3(0f, 4.6f, -10f), new YardRider { TrackEnd = 400f }, followsHeight: true);
    }

    private void Begin(LandLook look, Vector3 eye, Vector3 target, MeshGeneratorPresets.Type kind)
    {
        _yard = Yard.Replace(_yard, _host.World, look, eye, target, 36f);
        _yard.AddGround(Vector3.Zero, kind, 700f);
        _isDry = kind == MeshGeneratorPresets.Type.Sand;
    }

    /// <param name="getHeight">By the share of the track that lies before a place.</param>
    private void Lay(Vector3 start, List<TrackPiece> pieces, Func<float, float> getHeight, Action<TrainCreator> set)
    {
        // Stays disabled until its path, settings and ball heights are all in place; Lay enables
        // it afterwards.
        var train = new TrainCreator { TrainDataPrefab = _host.World.Assets.Load<Template>("templates/trains.json"), IsEnabled = false };
        _yard!.Scene.Add(new SceneObject("train") { Components = { train }, Transform = { LocalPosition = start } });
        train.Path = new PathParameters { TrackPieces = pieces, BallFrequency = 0.2f };
        set(train);
        // Has to follow the path and the step's own settings, and come before the search for
        // "Balls", whose children get their heights next.
        train.UpdateBalls();
        ChildList balls = train.Object.FindChild("Balls")!.Children;
        // Dividing by the count less one gives the first ball share 0 and the last share 1; with
        // 11 balls, ball 5 gets 0.5. The height replaces the world Y, so the Y of start does not
        // decide how high the track runs.
        for (int i = 0; i < balls.Count; i++) balls[i].Transform.Position = balls[i].Transform.Position with { Y = getHeight(i / (balls.Count - 1f)) };
        train.IsEnabled = true;
        // Comes last because it reads positions from the finished path.
        Plant(train);
    }

    /// <summary>Strews plants and rocks where the track leaves room.</summary>
    private void Plant(TrainCreator train)
    {
        const float room = 9f;
        string[] models = _isDry ? ["cactus", "rock_tooth", "rock_slab", "balanced_rock"] : ["pine", "broadleaf", "pine", "bush", "rock_boulder"];
        var chance = new RandomSource(7);
        // A hundred points from share 0 to share 1, both ends included. Y is dropped so that
        // distance is measured on the ground, which keeps plants from under a high viaduct too.
        Vector3[] way = [.. Enumerable.Range(0, 100).Select(i => train.GetPathPosition(i / 99f) with { Y = 0f })];
        for (int i = 0; i < 160; i++)
        {
            // X stops at 6 while the steps put the eye at 14 or more, so nothing grows right in
            // front of it.
            var place = new Vector3(chance.Between(-130f, 6f), 0f, chance.Between(-50f, 130f));
            // A place too near the track is given up, not drawn again, so fewer than 160 plants
            // may stand.
            if (way.Any(point => Vector3.Distance(point, place) < room)) continue;
            SceneObject plant = _yard!.Instantiate(models[i % models.Length], place);
            plant.Transform.Rotation = Rotations.FromEuler(new Vector3(0f, chance.Between(0f, 360f), 0f));
            plant.Transform.LocalScale = new Vector3(chance.Between(1f, 1.8f));
            _yard.Colours.Paint(plant);
        }
    }

    private static TrackPiece Straight(float length) => new() { Length = length };

    private static TrackPiece Arc(float radius, float angle) => new() { Type = TrackPiece.PieceType.Circle, Radius = radius, Angle = angle };
}
