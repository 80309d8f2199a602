/*
 * Strews models over three kinds of ground to show what the scatterer can do: a flat meadow, a
 * band along a spline, and land without colliders. Each step calls Begin for a new yard, then
 * Strew once for each group of models. Strew sets common values, lets the caller's action change
 * them and adds the scatterer to the yard, so Begin must come first.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Showroom.Lands;
using Algorithm = Korvalo.Game.Scenery.Scatter.PrefabScatter.ScatterAlgorithm;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Trees, rocks and clutter that levels strew over their ground by a few numbers.</summary>
public sealed class ScatterExhibit : Exhibit
{
    private Host _host = null!;
    private Yard? _yard;

    public override string Description => "Woods, groves, rows and rubble that stand on whatever ground there is, also where nothing is solid.";

    public override void Open(Host host)
    {
        _host = host;
        Step("patterns", ShowPatterns);
        Step("band", ShowBand);
        Step("valley", ShowValley);
        // Runs the first step at once, so the exhibit does not open empty. The host must be set by
        // then.
        Steps[0].Act();
    }

    /// <summary>From left to right: anywhere, in groves, in rows with gaps, and rubble.</summary>
    private void ShowPatterns()
    {
        Begin(new Vector3(32f, 11f, 18f), new Vector3(0f, 1.5f, 18f));
        // The groups lie behind one another along Z without touching: the wood covers -2 to 6, the
        // groves 8.5 to 17.5, the sunflowers 20 to 28 and the rubble 30 to 38. A longer box needs
        // the others moved.
        Strew(["pine", "pine", "broadleaf"], new Vector3(0f, 1f, 2f), new Vector3(14f, 1f, 8f), static wood => (wood.minimumDistance, wood.randomizedScale) = (2f, new Vector2(0.4f, 0.8f)));
        Strew(["bush", "flowers", "grass"], new Vector3(0f, 1f, 13f), new Vector3(14f, 1f, 9f), static groves =>
            (groves.algorithm, groves.minimumDistance, groves.noiseContrast, groves.noiseThreshold) = (Algorithm.PerlinNoise, 0.6f, 0.9f, 0.5f));
        for (int i = 0; i < 5; i++)
        {
            // The rows stand at X -5, -2.5, 0, 2.5 and 5, each 1 wide, so 1.5 stays free between
            // them. The chance of 0.8 makes the gaps, and the narrow angle of 80 to 100 replaces
            // the full turn that Strew sets.
            Strew(["sunflower"], new Vector3(-5f + 2.5f * i, 1f, 24f), new Vector3(1f, 1f, 8f), static row =>
                (row.algorithm, row.minimumDistance, row.chanceToSpawn, row.randomizedYAngle) = (Algorithm.EvenSplitZAxis, 1f, 0.8f, new Vector2(80f, 100f)));
        }

        Strew(["rock_boulder", "rock_slab"], new Vector3(0f, 1f, 34f), new Vector3(14f, 1f, 8f), static rubble =>
            (rubble.algorithm, rubble.minimumDistance, rubble.snapToPlane, rubble.randomizedScale, rubble.positionOffset) = (Algorithm.PoissonThreeD, 1f, true, new Vector2(0.2f, 0.6f), new Vector3(0f, -0.1f, 0f)));
    }

    /// <summary>Along a way that winds, with the way itself left free.</summary>
    private void ShowBand()
    {
        Begin(new Vector3(34f, 19f, 20f), new Vector3(0f, 0f, 21f));
        var way = new SplineContainer();
        foreach (Vector3 knot in (ReadOnlySpan<Vector3>)[new(9f, 0f, -14f), new(-5f, 0f, 4f), new(6f, 0f, 21f), new(-6f, 0f, 38f), new(8f, 0f, 56f)])
            way.Spline!.Add(new Knot(knot), TangentMode.AutoSmooth);
        _yard!.Scene.Add(new SceneObject("way") { Components = { way } });
        // The side mirrors the offsets from the way: the fence stands at 2 to 2.1 and the wood at
        // 3.5 to 11, or at -2 to -2.1 and -3.5 to -11. The 2 metres next to the way stay free on
        // both sides.
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // Place and size can be zero, since the scatterer follows the spline instead of
            // filling a box. The angle is set back to zero as well, or the fence pieces would be
            // turned at random.
            Strew(["fence"], default, default, row =>
            {
                (row.algorithm, row.followSpline, row.followSplineContainer, row.randomizeXAxis) = (Algorithm.EvenSplitZAxis, true, way, false);
                (row.minimumDistance, row.levelPathZOffset, row.randomizedYAngle) = (2.1f, new Vector2(2f, 2.1f) * side, default);
            });
            Strew(["pine", "broadleaf", "bush", "rock_boulder"], default, default, wood =>
            {
                (wood.followSpline, wood.followSplineContainer, wood.levelPathZOffset) = (true, way, new Vector2(3.5f, 11f) * side);
                (wood.minimumDistance, wood.randomizedScale) = (2f, new Vector2(0.4f, 0.8f));
            });
        }
    }

    /// <summary>On land that is only seen, with a river that stays free.</summary>
    private void ShowValley()
    {
        // Without the meadow, whose top at height 0 would lie under the view and cover the pit.
        Begin(new Vector3(24f, 9f, 40f), new Vector3(-30f, -4f, 62f), hasMeadow: false);
        Material water = _host.World.Assets.Load<Material>("materials/water/light.json");
        // The line runs from 0 to 130, and the boxes below, centred at 65 and 130 long, cover just
        // that stretch. The pit with the water takes up 56 to 70 of it.
        var land = new LandView { Line = [new(0f, 0f), new(130f, 0f)], Colours = _yard!.Colours, Water = water, Pits = [new LandPit { From = 56f, To = 70f, Floor = -8f, HasWater = true }] };
        _yard.Scene.Add(new SceneObject("land") { Components = { land } });
        // The boxes start at height 60, above the land. Their X ranges, -95 to -15 for the wood
        // and -55 to -15 for the rocks, overlap, so rocks lie only in the nearer part.
        Strew(["pine", "pine", "broadleaf"], new Vector3(-55f, 60f, 65f), new Vector3(80f, 1f, 130f), static wood =>
            (wood.algorithm, wood.minimumDistance, wood.randomizedScale, wood.positionOffset) = (Algorithm.PerlinNoise, 4f, new Vector2(0.9f, 1.6f), new Vector3(0f, -0.2f, 0f)));
        Strew(["rock_boulder", "hay_bale"], new Vector3(-35f, 60f, 65f), new Vector3(40f, 1f, 130f), static rocks => (rocks.minimumDistance, rocks.usePlaneNormal) = (11f, true));
    }

    private void Begin(Vector3 eye, Vector3 target, bool hasMeadow = true)
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, eye, target, 36f);
        // The box is 2 thick and centred at -1, which puts its top at exactly 0, the height that
        // the ways and places of the steps count from.
        if (hasMeadow) _yard.AddBox("meadow", new Vector3(0f, -1f, 20f), new Vector3(300f, 2f, 300f), "field");
    }

    /// <summary>
    /// The action runs after the common values, so what it sets wins. The box around the place
    /// bounds the strewn area, and the first model's name becomes the name of the object.
    /// </summary>
    private void Strew(string[] models, Vector3 place, Vector3 size, Action<PrefabScatter> set)
    {
        var scatter = new PrefabScatter
        {
            ScatterTheseList = [.. models.Select(model => _host.World.Assets.Load<Template>($"models/{model}.glb"))],
            colours = _yard!.Colours,
            randomizeNoiseOnScatter = false,
            randomizedYAngle = new Vector2(0f, 360f),
            usePlaneNormal = false,
            scatterSeed = 3,
        };
        set(scatter);
        _yard.Scene.Add(new SceneObject(models[0]) { Components = { new BoxCollider { Size = size }, scatter }, Transform = { LocalPosition = place } });
    }
}
