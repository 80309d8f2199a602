/*
 * Stages three scenes beside a track: a crowd that watches a stunt rider, a flock of gulls in a
 * bike's way, and a row of people seen close by. Each step first calls Begin, which clears the
 * yard before it and lays out a new one with an eye, a meadow and a path. Put and AddRing then
 * fill that yard. They reach it through the shared _yard field, so they may only be called after
 * Begin.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Scenery.Crowds;
using Korvalo.Game.Scenery.Gulls;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Who lives beside the way: people who cheer, and gulls that would rather not.</summary>
public sealed class LifeExhibit : Exhibit
{
    private const float Turned = 90f;

    /// <summary>
    /// Set at the start of Open, before the first step acts, and needed by all that loads or builds
    /// here.
    /// </summary>
    private Host _host = null!;
    private Yard? _yard;

    public override string Description => "A crowd that jumps for joy when a flip is landed, gulls that leave when a bike comes, and some people from nearby.";

    public override void Open(Host host)
    {
        _host = host;
        Step("crowd", ShowCrowd);
        Step("gulls", ShowGulls);
        Step("people", ShowPeople);
        Steps[0].Act();
    }

    private void ShowCrowd()
    {
        Begin(new Vector3(13f, 3.2f, 0f), 34f);
        var stands = new List<SceneObject>();
        for (int i = 0; i < 9; i++)
        {
            SceneObject terrace = _yard!.Instantiate("terrace", new Vector3(-2.5f, 0f, 6f * i));
            stands.Add(terrace);
            for (int j = 0; j < 24; j++)
            {
                // The 24 people of a terrace stand in three rows of eight: j % 3 is the row, 0.9
                // further back and 0.42 higher each time, and j / 3 the place along it. For j 7
                // that is row 1, place 2: x -3.85, y 0.42 and z 6 * i - 1.2.
                SceneObject one = Put("crowd/spectator", new Vector3(-2.95f - 0.9f * (j % 3), 0.42f * (j % 3), 6f * i - 2.7f + 0.7f * (j / 3) + 0.1f * (j % 3)), Turned);
                // The place was reckoned in the world, so that pose is kept when the terrace
                // becomes the parent. Otherwise the terrace's own offset would be added to it.
                one.MoveTo(terrace, keepWorldPose: true);
            }
        }

        _yard!.AddBike(new Vector3(0f, 0.8f, 0f), new StuntRider { TakeOff = 14f, TrackEnd = 46f });
        var crowd = new CrowdCheer { Stands = stands, Joy = _host.World.Assets.Load<SoundClip>("sounds/props/crowd_joy.ogg") };
        _yard.Scene.Add(new SceneObject("crowd") { Components = { crowd } });
        // Comes after AddBike, because it searches the roots of the scene for the first bike and
        // throws if there is none.
        crowd.Watch(_yard.Scene.Roots.Select(static thing => thing.GetInChildren<BikeController>()).First(static bike => bike is not null));
    }

    private void ShowGulls()
    {
        Begin(new Vector3(13f, 3.2f, 0f), 34f);
        // Made anew with the same number, so the gulls land alike on each showing. Another draw
        // put between these would shift the ones after it.
        var chance = new RandomSource(3);
        SceneObject flock = _yard!.Scene.Add(new SceneObject("flock") { Transform = { LocalPosition = new Vector3(0f, 0f, 28f) } });
        for (int i = 0; i < 14; i++)
        {
            SceneObject gull = Put("props/gull", new Vector3(chance.Between(-1.6f, 1.6f), 0f, 24.5f + i * 0.5f), chance.Between(0f, 360f));
            gull.Get<Animator>()!.Speed = chance.Between(0.7f, 1.3f);
            gull.MoveTo(flock, keepWorldPose: true);
        }

        // The centre is relative to the flock at z 28, so the box spans z 18 to 32. A bike from z
        // 0 thus enters it well before the first gull, which sits at 24.5.
        flock.Components.Add(new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 2f, -3f), Size = new Vector3(4f, 6f, 14f) });
        flock.Components.Add(new GullFlock { MaxDelayTime = 0.4f });
        for (int i = 0; i < 3; i++) AddRing(new Vector3(-7f - 3f * i, 5f + 1.5f * i, 22f + 7f * i), 4f + i);
        _yard.AddBike(new Vector3(0f, 0.8f, 0f), new YardRider());
    }

    private void ShowPeople()
    {
        Begin(new Vector3(9f, 1.6f, 0f), 30f);
        _yard!.Eye.Transform.LookAt(Vector3.UnitY, Vector3.UnitY);
        for (int i = 0; i < 14; i++) Put("crowd/spectator", new Vector3(-1.2f * (i % 2), 0f, -3.6f + i * 0.55f), Turned);
        Put("props/gull", new Vector3(2f, 0f, -0.5f), 0f);
        Put("props/gull", new Vector3(2f, 0f, 0.7f), 120f);
    }

    /// <summary>A gull in the air, and what it flies through.</summary>
    private void AddRing(Vector3 middle, float radius)
    {
        var path = new SceneObject("path");
        // Six points, 60 degrees apart, make a loop that is stretched by 1.6 along z and goes up
        // and down by one unit from point to point. For radius 4, point 1 lies about 3.46 to the
        // side, 1 up and 3.2 ahead of the middle.
        for (int i = 0; i < 6; i++)
        {
            (float side, float ahead) = MathF.SinCos(MathF.Tau * i / 6f);
            path.Children.Add(new SceneObject("point") { Transform = { LocalPosition = middle + new Vector3(side * radius, i % 2, ahead * radius * 1.6f) } });
        }

        _yard!.Scene.Add(path);
        SceneObject gull = _host.World.Assets.Load<Template>("templates/props/flying_gull.json").Create();
        // The path is handed over before the gull joins the scene, so it's there from the gull's
        // first frame.
        gull.Get<FlyingGull>()!.PathParent = path.Transform;
        _yard.Scene.Add(gull);
    }

    private void Begin(Vector3 eye, float fieldOfView)
    {
        _yard?.Clear();
        _yard = new Yard(_host.World, LandLooks.Mountain);
        _yard.AddEye(eye, fieldOfView);
        _yard.AddBox("meadow", new Vector3(0f, -1f, 0f), new Vector3(300f, 2f, 300f), "field");
        // Its top lies 0.01 above the meadow's. At equal height the two surfaces would flicker
        // through each other.
        _yard.AddBox("path", new Vector3(0f, -0.99f, 0f), new Vector3(3.4f, 2f, 300f), "path");
    }

    private SceneObject Put(string template, Vector3 place, float turn)
    {
        SceneObject thing = _host.World.Assets.Load<Template>($"templates/{template}.json").Create();
        // The thing has no parent yet, so its local pose is its pose in the world.
        thing.Transform.SetLocalPose(place, Rotations.About(Vector3.UnitY, turn));
        return _yard!.Scene.Add(thing);
    }
}
