using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Every effect of the game in the land and at the thing where it belongs.</summary>
public sealed class EffectsExhibit : Exhibit
{
    private World _world = null!;
    private LandStage? _stage;
    private Scene? _scene;

    public override string Description => "Dust, sparks, weather, lines and all other effects.";

    public override void Open(Host host)
    {
        _world = host.World;
        Step("dust", () =>
        {
            Ride(LandLooks.Mountain);
        });
        Steps[0].Act();
    }

    private void Ride(LandLook look)
    {
        Track track = OpenLand(look);
        _stage!.Ride(new Vector3(0f, track.HeightAt(0f), 0f), 0f, "stand", "ember", "man");
        _stage.LookAtBike(new Vector3(0f, track.HeightAt(0f), 0f), away: 7f, up: 1.8f, ahead: -0.6f, high: 0.9f);
        Place("wheel_dust", new Vector3(0f, track.HeightAt(-0.7f), -0.7f));
    }

    private Track OpenLand(LandLook look)
    {
        _stage?.Close();
        if (_scene is not null) _world.Scenes.Unload(_scene);
        _scene = _world.Scenes.Create("effects");
        _stage = new LandStage(_world, look);
        var track = new Track([(-28f, 0.2f), (-14f, 0f), (0f, 0f), (14f, 0.2f), (28f, 0.6f)], new TrackShape());
        _stage.Add(track.ToMesh(_stage.Colours));
        MountainLand.BuildValley(_stage, "pine", 3f, (_, z) => 0.05f * z);
        return track;
    }

    private SceneObject Place(string effect, Vector3 place)
    {
        SceneObject thing = _world.Assets.Load<Template>($"effects/{effect}.json").Instantiate(_scene!);
        thing.Transform.Position = place;
        return thing;
    }
}
