/*
 * Shows two riders with their bikes side by side and makes a step of each clip the first rider
 * has. AddRider loads a pair and appends it to the two lists, and Play then moves both riders by
 * the name of the clip and shows or hides the bikes to suit it. A last step changes the form of
 * the first rider's body parts.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A man and a woman in every movement that riders have: some on their bikes, others on foot.</summary>
public sealed class RiderExhibit : Exhibit
{
    /// <summary>
    /// The man must be added first: the clips for the steps and the form in ShowOtherForm are taken
    /// from index 0.
    /// </summary>
    private readonly List<Animator> _riders = [];
    private readonly List<SceneObject> _bikes = [];

    public override string Description => "Riders in each of their movements, on the bike and on foot.";

    public override void Open(Host host)
    {
        var podium = new Podium(host.World, "riders");
        AddRider(podium.Scene, "man", "ember", -1.05f);
        AddRider(podium.Scene, "woman", "lagoon", 1.05f);
        podium.Fit(Bounds.Around(new Vector3(0f, 1f, 0f), new Vector3(1f, 2f, 3.6f)), distance: 1.35f);
        foreach (AnimationClip clip in _riders[0].Clips) Step(clip.Name, () => Play(clip));
        Step("form", ShowOtherForm);
        Play(_riders[0].Clips.First(static clip => clip.Name == "wait"));
    }

    private void AddRider(Scene scene, string body, string paint, float place)
    {
        AssetStore assets = scene.World.Assets;
        _bikes.Add(assets.Load<Model>($"models/bike_{paint}.glb").Instantiate(scene));
        Model model = assets.Load<Model>($"models/rider_{body}.glb");
        SceneObject rider = model.Instantiate(scene);
        _riders.Add(new Animator { Machine = StateMachine.Of(model.Clips) });
        rider.Components.Add(_riders[^1]);
        // Rider and bike get the same spot, so that the riding clips meet the saddle without
        // further offsets.
        rider.Transform.Position = _bikes[^1].Transform.Position = new Vector3(0f, 0f, place);
    }

    private void Play(AnimationClip clip)
    {
        // Lists the clips that need a bike; any other name hides both. A new riding clip has to be
        // added here. On foot, riders turn by 62 degrees, except in "fall", which keeps 0: "idle"
        // gives hidden bikes and 62.
        bool rides = clip.Name is "sit" or "stand" or "forward" or "back" or "crouch" or "ride" or "wait" or "cheer" or "sulk" or "regret";
        foreach (SceneObject bike in _bikes) bike.IsActiveItself = rides;
        foreach (Animator rider in _riders)
        {
            rider.Transform.LocalEulerAngles = new Vector3(0f, rides || clip.Name == "fall" ? 0f : 62f, 0f);
            rider.Play(clip.Name, fade: 0.25f);
        }
    }

    /// <summary>The man's clothes fit the woman, too.</summary>
    private void ShowOtherForm()
    {
        // "idle" is not a riding clip, so the bikes are hidden and the body is in full view. The
        // form stays at 100 in later steps, since nothing here sets it back.
        Play(_riders[0].Clips.First(static clip => clip.Name == "idle"));
        foreach (SkinnedMeshRenderer part in _riders[0].Object.GetAllInChildren<SkinnedMeshRenderer>()) part.SetForm(0, 100f);
    }
}
