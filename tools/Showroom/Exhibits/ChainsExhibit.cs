/*
 * Lays kerbs, a fence, rocks and barriers along curved lines, each row made of several kinds of
 * piece. ShowRows replaces the yard and calls Lay once for each row; Lay makes the spline, fills
 * the variants and lets a callback adjust the chain. The rows kept in _picked can be mixed anew by
 * the "others" step without a new yard.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Roads.Chains;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What levels make of several pieces that take turns.</summary>
public sealed class ChainsExhibit : Exhibit
{
    /// <summary>
    /// Holds the fence, rock and barrier rows. The kerb is left out, so "others" doesn't touch it.
    /// </summary>
    private readonly List<SplineMeshChain> _picked = [];
    private Host _host = null!;
    private Yard? _yard;

    public override string Description => "Kerbs, fences and rows of rocks that levels lay from pieces of several kinds; each time with others, if wanted.";

    public override void Open(Host host)
    {
        _host = host;
        Step("rows", ShowRows);
        Step("others", () => _picked.ForEach(static chain => chain.Randomize()));
        Steps[0].Act();
    }

    private void ShowRows()
    {
        // The old chains go with the old yard, so they must not stay in the list that "others"
        // goes through.
        _picked.Clear();
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(18f, 9f, -7f), new Vector3(0f, 0.5f, 8.5f), 36f);
        _yard.AddGround(Vector3.Zero, MeshGeneratorPresets.Type.Grass);
        // Three rows share this bend and are kept apart by their offsets of 0, -3.5 and -7.
        Vector3[] bend = [new(9f, 0f, -9f), new(7f, 0f, 2f), new(4f, 0f, 11f), new(-4f, 0f, 18f), new(-14f, 0f, 21f), new(-26f, 0f, 20f)];

        // Red and white take turns since no kind comes twice in a row.
        Lay(bend, static _ => { }, "kerb_red", "kerb_white");
        // Index 1 is the second model named below, so the patched fence gets a weight of 0.5.
        _picked.Add(Lay(bend, static chain =>
        {
            (chain.offset, chain.variants[1].weight) = (-3.5f, 0.5f);
        }, "board_fence", "board_fence_patched", "board_fence_short"));
        _picked.Add(Lay(bend, static chain =>
        {
            (chain.offset, chain.mirrorChance, chain.overlap) = (-7f, 0.5f, 0.6f);
            (chain.noise.enabled, chain.noise.displaceX, chain.noise.bumpHeight) = (true, true, 0.3f);
        }, "rock_boulder", "rock_slab", "rock_tooth"));
        _picked.Add(Lay([new(9f, 0f, 10f), new(3f, 0f, 17f), new(-6f, 0f, 23f)], static _ => { }, "barrier", "tyre_stack", "hay_bale"));
    }

    private SplineMeshChain Lay(Vector3[] knots, Action<SplineMeshChain> set, params string[] models)
    {
        var line = new SplineContainer();
        foreach (Vector3 knot in knots) line.Spline!.Add(new Knot(knot), TangentMode.AutoSmooth);
        var chain = new SplineMeshChain { pieceAxis = SplineMeshChain.Axis.Z };
        // Variants keep the order of the model names and are filled before the callback runs,
        // since a callback may reach them by index.
        chain.variants.AddRange(models.Select(model => new SplineMeshChain.Variant { mesh = _host.World.Assets.Load<Mesh>($"models/{model}.glb") }));
        set(chain);
        // The chain enters the scene last, with its line and all settings in place.
        _yard!.Scene.Add(new SceneObject("chain") { Components = { line, chain } });
        return chain;
    }
}
