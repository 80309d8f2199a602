using System.Numerics;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Paints land in broad facets, each in one colour, as all land around tracks is.</summary>
/// <param name="Colours">Those of the level.</param>
/// <param name="Surfaces">For each picture of the library, the colour that takes its place.</param>
public sealed record LandFacets(ColourScheme Colours, string[] Surfaces)
{
    /// <summary>In degrees: edges that bend less are rounded by the light.</summary>
    private const float Sharp = 15f;

    /// <param name="land">Its colours tell how much of each picture lies at a corner.</param>
    /// <param name="textures">The four pictures; -1 for none.</param>
    /// <param name="isSeen">Leaves out triangles by their middle.</param>
    public Mesh Paint(Mesh land, int[] textures, Predicate<Vector3> isSeen)
    {
        string[] paints = [.. textures.Select(texture => texture >= 0 && texture < Surfaces.Length ? Surfaces[texture] : Surfaces[0])];
        var shape = new LandShape();
        shape.Add(land.Vertices, land.Triangles, (a, b, c) => paints[FindStrongest(land.Colours[a] + land.Colours[b] + land.Colours[c])]);
        shape.Remove(middle => !isSeen(middle));
        return shape.ToMesh(land.Name, Colours, Sharp);
    }

    private static int FindStrongest(Vector4 weights)
    {
        int strongest = 0;
        for (int slot = 1; slot < LandPaint.SlotCount; slot++)
        {
            if (weights[slot] > weights[strongest]) strongest = slot;
        }

        return strongest;
    }
}
