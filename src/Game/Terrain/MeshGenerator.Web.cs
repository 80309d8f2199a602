using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Terrain.Lofts;

namespace Korvalo.Game.Terrain;

/// <summary>A body that designers sculpt by hand: its corners, and how its sides bulge.</summary>
public sealed partial class MeshGenerator
{
    /// <summary>How many corners it has above, evenly spread around its size: 4 are those of a block.</summary>
    public int webTopCorners = 4;

    /// <summary>The same below.</summary>
    public int webBottomCorners = 4;

    /// <summary>Metres that each upper corner was moved.</summary>
    public Vector3[]? webTopOffsets;

    public Vector3[]? webBottomOffsets;

    /// <summary>The top, the bottom, and all sides around from that which faces -z.</summary>
    public List<WebFace>? webFaces = [];

    /// <summary>Gives the cage as many corners, sides and numbers as it is to have. What was sculpted keeps its shape as well as it can.</summary>
    private void SyncWebCage()
    {
        webTopCorners = WebCage.LimitCorners(webTopCorners);
        webBottomCorners = WebCage.LimitCorners(webBottomCorners);
        webTopOffsets = WebCage.ResampleRingOffsets(webTopOffsets, webTopCorners);
        webBottomOffsets = WebCage.ResampleRingOffsets(webBottomOffsets, webBottomCorners);

        webFaces ??= [];
        int count = WebCage.WebRingParameters(webTopCorners, webBottomCorners).Count + WebPlan.WEB_FACE_SIDE0;
        if (webFaces.Count > count) webFaces.RemoveRange(count, webFaces.Count - count);
        while (webFaces.Count < count) webFaces.Add(new WebFace { Enabled = webFaces.Count == WebPlan.WEB_FACE_TOP });
        for (int i = 0; i < count; i++)
        {
            WebFace face = webFaces[i] ??= new WebFace();
            face.Accuracy = WebLattice.LimitAccuracy(face.Accuracy);
            face.Offsets = WebLattice.ResampleWebGrid(face.Offsets, face.Accuracy);
        }
    }

    private Func<Mesh?> PrepareWeb(SafeNumbers values)
    {
        SyncWebCage();
        SurfaceShape shape = ToNumbers(path: null, values);
        var plan = new WebPlan(shape with { Density = Math.Min(shape.Density, WebPlan.MostDensity) },
            ToSafe(nameof(webTopOffsets), webTopOffsets, values),
            ToSafe(nameof(webBottomOffsets), webBottomOffsets, values),
            [.. webFaces!.Select(face => new WebFace { Enabled = face.Enabled, Accuracy = face.Accuracy, Offsets = [.. face.Offsets!.Select(Keep)] })]);

        int density = plan.Surface.Density;
        while (density > 0 && WebBuild.CountCells(plan.WithDensity(density)) > MostCells) density--;
        plan = plan.WithDensity(values.Keep(nameof(triangleDensityModifier), plan.Surface.Density, 0, density));
        return () => WebBuild.GenerateWeb(plan);

        float Keep(float offset) => values.Keep(nameof(WebFace.Offsets), offset, -LargestSize, LargestSize);
    }
}
