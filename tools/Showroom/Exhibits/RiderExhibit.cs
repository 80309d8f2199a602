using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A man and a woman in every movement that riders have: some on their bikes, others on foot.</summary>
public sealed class RiderExhibit : Exhibit
{
    private readonly List<Animator> _riders = [];
    private readonly List<SceneObject> _bikes = [];

    public override string Description => "Riders in each of their movements, on the bike and on foot.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("riders");
        scene.Add(new SceneObject("sun") { Components = { new Sun() } });
        LandLooks.Mountain.Apply(host.World.Assets);
        SceneObject eye = scene.Add(new SceneObject("eye") { Components = { new Camera() } });
        eye.Transform.Position = new Vector3(5.4f, 1.9f, 1.4f);
        eye.Transform.LookAt(new Vector3(0f, 0.95f, 0f), Vector3.UnitY);
        scene.Add(new SceneObject("ground") { Components = { new MeshRenderer { Mesh = Shapes.Plane(4000f), Material = new Material { Colour = Colour.FromHex("#E9B878") } } } });

        AddRider(scene, "man", "ember", -1.05f);
        AddRider(scene, "woman", "lagoon", 1.05f);
        foreach (AnimationClip clip in _riders[0].Clips) Step(clip.Name, () => Play(clip));
    }

    private void AddRider(Scene scene, string body, string paint, float place)
    {
        AssetStore assets = scene.World.Assets;
        _bikes.Add(assets.Load<Model>($"models/bike_{paint}.glb").Instantiate(scene));
        Model model = assets.Load<Model>($"models/rider_{body}.glb");
        SceneObject rider = model.Instantiate(scene);
        _riders.Add(new Animator { Machine = StateMachine.Of(model.Clips) });
        rider.Components.Add(_riders[^1]);
        rider.Transform.Position = _bikes[^1].Transform.Position = new Vector3(0f, 0f, place);
    }

    private void Play(AnimationClip clip)
    {
        // Whoever holds the handlebar sits on a bike.
        bool rides = clip.Name is "sit" or "stand" or "forward" or "back" or "crouch" or "wait" or "cheer" or "sulk" or "fall";
        foreach (SceneObject bike in _bikes) bike.IsActiveItself = rides;
        foreach (Animator rider in _riders)
        {
            rider.Transform.LocalEulerAngles = new Vector3(0f, rides ? 0f : 62f, 0f);
            rider.Play(clip.Name, fade: 0.25f);
        }
    }
}
