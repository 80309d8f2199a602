using System.Numerics;
using System.Runtime.CompilerServices;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Models;

/// <summary>Colours for the surfaces of models by their names: a land's own rocks and leaves, or a bike's paint job.</summary>
public sealed class ColourScheme : DataAsset
{
    /// <summary>Surfaces that it doesn't name keep the colour of their model.</summary>
    public Dictionary<string, Colour> Colours = [];

    private static readonly ConditionalWeakTable<Mesh, Mesh> Originals = [];

    private readonly ConditionalWeakTable<Mesh, Mesh> _painted = [];

    /// <summary>Paints all that an object and those below it show.</summary>
    public void Paint(SceneObject thing)
    {
        foreach (MeshDrawable part in thing.GetAllInChildren<MeshDrawable>(includeInactive: true)) part.Mesh = Paint(part.Mesh);
    }

    /// <summary>A model's mesh in these colours, whatever it was painted before. It is made once and shared by all who ask.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(mesh))]
    public Mesh? Paint(Mesh? mesh)
    {
        if (mesh is null) return null;
        if (Originals.TryGetValue(mesh, out Mesh? original)) mesh = original;
        return mesh.Surfaces.Exists(surface => Colours.ContainsKey(surface.Name)) ? _painted.GetValue(mesh, PaintCopy) : mesh;
    }

    private Mesh PaintCopy(Mesh original)
    {
        Mesh copy = original.Copy();
        for (int i = 0; i < copy.Surfaces.Count; i++)
        {
            MeshSurface surface = copy.Surfaces[i];
            if (!Colours.TryGetValue(surface.Name, out Colour colour)) continue;
            copy.Surfaces[i] = surface with { Colour = colour.ToLinear() };
            Paint(copy, surface, colour.ToLinear());
        }

        copy.Far = Paint(original.Far);
        copy.Apply();
        Originals.Add(copy, original);
        return copy;
    }

    /// <summary>Corners are shaded in grey, so that the strongest part of their colour tells how dark they are.</summary>
    private static void Paint(Mesh mesh, MeshSurface surface, Vector4 colour)
    {
        Vector4 old = surface.Colour;
        int strongest = old.X >= old.Y && old.X >= old.Z ? 0 : old.Y >= old.Z ? 1 : 2;
        for (int i = surface.FirstCorner; i < surface.FirstCorner + surface.CornerCount; i++)
        {
            float shade = old[strongest] > 0f ? mesh.Colours[i][strongest] / old[strongest] : 1f;
            mesh.Colours[i] = new Vector4(colour.AsVector3() * shade, mesh.Colours[i].W);
        }
    }
}
