/*
 * Shows particle effects, and also a rope, a trail, levels of detail and a name panel, each as a
 * step in a freshly opened land. Every step goes through OpenLand, directly or by way of Ride,
 * which removes the land of the step before, so no step needs another to have run. After that a
 * step places a camera with LookAt, loads its effect and puts it in the scene, on the riding bike
 * or on the camera. The fields _scene and _stage are replaced together and hold the current land.
 * Open runs the first step itself, so that there is something to see at once.
 */
using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Every effect of the game, in the land and at the thing where it belongs.</summary>
public sealed class EffectsExhibit : Exhibit
{
    private const float DustRate = 40f;

    private World _world = null!;
    private LandStage _stage = null!;
    private Scene? _scene;

    public override string Description => "Dust, sparks, weather, lines and all other effects.";

    public override void Open(Host host)
    {
        _world = host.World;
        Step("dust", ShowDust);
        Step("landing", () => ShowBurst(LandLooks.Canyon, "landing_dust"));
        Step("sparks", () => ShowBurst(LandLooks.City, "sparks"));
        Step("explosion", () => ShowBurst(LandLooks.Mountain, "explosion"));
        Step("debris", () => ShowBurst(LandLooks.Canyon, "debris"));
        Step("splinters", () => ShowBurst(LandLooks.Mountain, "splinters"));
        Step("splash", ShowSplash);
        Step("exhaust", ShowExhaust);
        Step("pickup", () => ShowBurst(LandLooks.Mountain, "pickup", height: 1.2f));
        Step("snow", () => ShowWeather(LandLooks.Snow, "snow"));
        Step("rain", () => ShowWeather(LandLooks.Mountain, "rain"));
        Step("sand", () => ShowWeather(LandLooks.Canyon, "sand"));
        Step("fog", () => ShowWeather(LandLooks.Mountain, "fog"));
        Step("dense_fog", () => ShowWeather(LandLooks.Mountain, "dense_fog"));
        Step("confetti", ShowConfetti);
        Step("coins", ShowCoins);
        Step("rope", ShowRope);
        Step("trail", ShowTrail);
        Step("detail", ShowDetail);
        Step("names", ShowNames);
        Steps[0].Act();
    }

    /// <summary>
    /// The dust hangs on the ride, so it travels with the bike and needs only a local position: one
    /// cloud 0.675 behind the middle and one 0.675 before it, just above the ground. Tint comes
    /// last and needs the stage that Ride has opened.
    /// </summary>
    private void ShowDust()
    {
        SceneObject ride = Ride(LandLooks.Mountain);
        foreach (float wheel in (ReadOnlySpan<float>)[-0.675f, 0.675f])
        {
            SceneObject dust = Load("wheel_dust").Instantiate(ride);
            dust.Transform.LocalPosition = new Vector3(0f, 0.02f, wheel);
            dust.Get<ParticleSystem>()!.Rate = DustRate;
            Tint(dust);
        }
    }

    private void ShowExhaust()
    {
        SceneObject ride = Ride(LandLooks.Mountain, 3f);
        foreach (string name in (ReadOnlySpan<string>)["exhaust", "exhaust_flame"])
        {
            SceneObject smoke = Load(name).Instantiate(ride);
            // The pose is local to the ride, so both effects leave from the same point and stay
            // there while the bike moves: 0.76 up, 0.78 behind the middle, and turned half round.
            smoke.Transform.SetLocalPose(new Vector3(0.16f, 0.76f, -0.78f), Rotations.FromEuler(new Vector3(-15f, 180f, 0f)));
        }
    }

    private void ShowBurst(LandLook look, string effect, float height = 0f)
    {
        OpenLand(look);
        // The camera looks at a point 0.9 up whatever the height of the burst, so a burst raised
        // to 1.2, as for "pickup", is still in view.
        LookAt(new Vector3(0f, 0.9f, 0f), away: 8f);
        SceneObject burst = Load(effect).Instantiate(_scene!);
        burst.Transform.Position = new Vector3(0f, height, 0f);
        Repeat(burst.Get<ParticleSystem>()!);
        // Goes by the end of the name: "landing_dust" takes the colour of the land, while "debris"
        // and "sparks" keep the colours they were loaded with.
        if (effect.EndsWith("dust", StringComparison.Ordinal)) Tint(burst);
    }

    /// <summary>Plays a single round again and again.</summary>
    private static void Repeat(ParticleSystem system)
    {
        // The system has to stay when its round is over, because the handler below starts that
        // same system again. The handler is never taken off, so the rounds go on as long as the
        // system lives.
        system.AtEnd = ParticleEnding.Stay;
        system.Ended += system.Play;
    }

    /// <summary>Gives dust the colour of the land's paths.</summary>
    private void Tint(SceneObject dust)
    {
        Colour path = _stage.Colours.Colours["path"];
        // Spans two shades of the path colour, 30 and 75 percent of the way to white, so the dust
        // is lighter than the ground it rises from.
        dust.Get<ParticleSystem>()!.StartColour = Gradient.Between(Colour.Lerp(path, Colour.White, 0.3f), Colour.Lerp(path, Colour.White, 0.75f));
    }

    private void ShowSplash()
    {
        OpenLand(LandLooks.Mountain);
        var water = new Material { Colour = Colour.FromHex("#3FB8D8"), Blending = Blending.Opaque };
        water.Set("_Rough", 0.15f);
        // A ball flattened to 0.02 of its height serves as the pool, stretched more along z than
        // along x. The splash below starts at 0.05, a little above its surface.
        _stage.Add(Shapes.Ball(1f, 48), new Vector3(0f, 0.02f, 0f), water, castsShadows: false).Transform.LocalScale = new Vector3(1.4f, 0.02f, 3f);
        LookAt(new Vector3(0f, 0.9f, 0f), away: 8f);
        SceneObject splash = Load("splash").Instantiate(_scene!);
        splash.Transform.Position = new Vector3(0f, 0.05f, 0f);
        Repeat(splash.Get<ParticleSystem>()!);
    }

    private void ShowWeather(LandLook look, string effect)
    {
        SceneObject ride = Ride(look, away: 11f);
        // The weather becomes a child of the camera and moves with it, so the bike cannot ride out
        // of it. The camera is found below the ride because Ride passes the ride to LookAt as
        // parent.
        Load(effect).Instantiate(ride.GetInChildren<Camera>()!.Object);
    }

    private void ShowConfetti()
    {
        OpenLand(LandLooks.Canyon);
        _stage.Put("finish_gate", Vector3.Zero);
        LookAt(new Vector3(0f, 2f, 0f), away: 12f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            SceneObject cannon = Load("confetti").Instantiate(_scene!);
            // The sign of side mirrors the two cannons: -1 gives z = -2.6 and a tilt of 18
            // degrees, 1 gives z = 2.6 and a tilt of -18, so they lean opposite ways on the two
            // sides of the gate.
            cannon.Transform.SetPose(new Vector3(0.5f, 0.3f, side * 2.6f), Rotations.FromEuler(new Vector3(-18f * side, 0f, 0f)));
            Repeat(cannon.Get<ParticleSystem>()!);
        }
    }

    private void ShowCoins()
    {
        OpenLand(LandLooks.Mountain);
        LookAt(new Vector3(0f, 0.9f, 0f), away: 8f);
        // These particles are drawn on a canvas and not in the land, so the template is wrapped in
        // an image, and it is the image's own particle system that must be repeated.
        var coins = new ParticleImage(Load("coins")) { Icon = Icons.Get("Coin"), Place = Place.Centre(0f, 0f, up: -60f) };
        Repeat(coins.Particles);
        var canvas = new Canvas("coins")
        {
            Children =
            {
                new Shape { Place = Place.Centre(620f, 220f, up: -160f), Style = Surfaces.Panel },
                coins,
                new Label("+250", TextStyles.Big) { Place = Place.Centre(up: -160f) },
            },
        };
        _scene!.Add(canvas);
    }

    private void ShowRope()
    {
        OpenLand(LandLooks.Canyon);
        LookAt(new Vector3(0f, 1.2f, 0f), away: 9f);
        foreach (float side in (ReadOnlySpan<float>)[-3f, 3f]) _stage.Put("lamp_mast", new Vector3(0f, 0f, side));
        var rope = new LineRenderer { Material = new Material { Colour = Colour.FromHex("#E8C088") }, Widths = Curve.Constant(0.09f) };
        for (int i = 0; i <= 24; i++)
        {
            // Runs from -1 over 0 at i = 12 to 1 at i = 24. Its square makes the rope sag: 0.9
            // high in the middle and 0.9 + 1.3 = 2.2 at both ends, which lie at z = -3 and 3,
            // where the masts stand.
            float share = i / 12f - 1f;
            rope.Points.Add(new Vector3(0f, 0.9f + 1.3f * share * share, share * 3f));
        }

        _scene!.Add(new SceneObject("rope") { Components = { rope } });
    }

    private void ShowTrail()
    {
        SceneObject ride = Ride(LandLooks.City);
        var trail = new TrailRenderer
        {
            Material = _world.Assets.Load<Material>("materials/effects/beam.json"),
            Time = 0.6f,
            Widths = Curve.Linear(0f, 0.22f, 1f, 0.05f),
            Colours = new Gradient(
                new GradientKey(0f, Colour.FromHex("#FF9AB000")),
                new GradientKey(0.06f, Colour.FromHex("#FF7A90")),
                new GradientKey(1f, Colour.FromHex("#FF2F7800"))),
        };
        var lamp = new SceneObject("lamp") { Components = { trail }, Parent = ride };
        // The trail is drawn from the path of its object, so the lamp has to hang on the moving
        // ride; on a thing that stands still there would be nothing to see.
        lamp.Transform.LocalPosition = new Vector3(0f, 0.95f, -0.85f);
    }

    private void ShowDetail()
    {
        OpenLand(LandLooks.Mountain);
        LookAt(new Vector3(0f, 1f, 0f), away: 12f);
        for (int i = 0; i < 6; i++)
        {
            var group = new SceneObject("stone") { Components = { new LevelOfDetailGroup() } };
            _scene!.Add(group);
            // The distance grows with the square of i: x is 0 for the first stone, -2.2 for the
            // second and -55 for the last. With the camera at x = 12 they are from 12 to 67 away
            // along x, so one view holds near and far stones.
            group.Transform.Position = new Vector3(-i * i * 2.2f, 0.6f, -4f + i * 1.8f);
            string[] colours = ["#FF5A2B", "#FFC531", "#14AFA8"];
            for (int level = 0; level < 3; level++)
            {
                // The shift halves the fineness of the ball with each level: 24, 12, 6. Each level
                // has its own colour, so that a change of level can be seen.
                var renderer = new MeshRenderer { Mesh = Shapes.Ball(0.6f, 24 >> level), Material = new Material { Colour = Colour.FromHex(colours[level]) } };
                group.Children.Add(new SceneObject($"level {level}") { Components = { renderer } });
                // The smallest size for a level halves too: 0.14, 0.07, 0.035. The renderer is
                // both in a child and in this list, as the group can only switch what it has been
                // told of.
                group.Get<LevelOfDetailGroup>()!.Levels.Add(new DetailLevel { Size = 0.14f / (1 << level), Drawables = { renderer } });
            }
        }
    }

    private void ShowNames()
    {
        SceneObject ride = Ride(LandLooks.Mountain);
        // Three pixels in one row need 12 bytes, four for each. Without smoothing the borders
        // between them stay sharp when the image is stretched to 42 by 28.
        var flag = new Texture("flag", 3, 1, [255, 90, 43, 255, 255, 248, 236, 255, 20, 175, 168, 255]) { IsSmooth = false };
        var panel = new WorldPanel();
        panel.Content.Children.Add(new Shape(Surfaces.Chip) { Place = Place.Centre(210f, 56f) });
        panel.Content.Children.Add(new Image { Texture = flag, Place = Place.Centre(42f, 28f, right: -70f) });
        panel.Content.Children.Add(new Label("Marisol", TextStyles.Body) { Place = Place.Centre(right: 26f) });
        var name = new SceneObject("name") { Components = { panel }, Parent = ride };
        name.Transform.LocalPosition = new Vector3(0f, 2.2f, 0f);
    }

    /// <summary>A bike that rides past, and a camera beside it.</summary>
    private SceneObject Ride(LandLook look, float speed = 9f, float away = 7f)
    {
        // Must come first, because it replaces the stage on which the bike is then put.
        OpenLand(look);
        SceneObject ride = _stage.Ride(new Vector3(0f, 0f, -12f), 0f, "stand", "ember", "man");
        ride.Components.Add(new RideAlong { Speed = speed });
        LookAt(new Vector3(0f, 0.9f, -0.8f), away, ride);
        return ride;
    }

    private void LookAt(Vector3 middle, float away, SceneObject? from = null)
    {
        var eye = new SceneObject("eye") { Components = { new Camera() } };
        // The eye gets its parent before its pose, since the pose below is local: under a ride the
        // camera travels with it, and otherwise it stands still in the scene.
        if (from is null) _scene!.Add(eye);
        else eye.Parent = from;
        // Stands to the side along x and 0.14 of that distance higher, so 8 away means 1.12 up.
        eye.Transform.LocalPosition = middle + new Vector3(away, away * 0.14f, 0f);
        eye.Transform.LocalRotation = Rotations.Look(middle - eye.Transform.LocalPosition, Vector3.UnitY);
    }

    private void OpenLand(LandLook look)
    {
        // On the first call there is nothing to remove. Later the stage is closed while its scene
        // still exists, and only then is the scene unloaded.
        if (_scene is not null)
        {
            _stage.Close();
            _world.Scenes.Unload(_scene);
        }

        // The scene is created before the stage, which is given only the world and the look and
        // not the scene.
        _scene = _world.Scenes.Create("effects");
        _stage = new LandStage(_world, look);
        _stage.Grow([[(-40f, 0f), (40f, 0f)]]);
    }

    private Template Load(string effect) => _world.Assets.Load<Template>($"effects/{effect}.json");
}
