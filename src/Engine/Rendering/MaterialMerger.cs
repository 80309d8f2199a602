using System.Numerics;

namespace Korvalo.Engine.Rendering;

/// <summary>Writes the colours and finishes of a mesh's materials into its corners, so that all of it is one draw call.</summary>
public static class MaterialMerger
{
    /// <summary>
    /// Turns all lists of triangles into one for a plain material of the shader "standard". Each corner's colour is multiplied with its
    /// material's; values come from "_Color", "_Rough", "_Metal" and "_Glow".
    /// </summary>
    /// <param name="materials">One for each list of triangles; the last one serves all that follow.</param>
    public static void Merge(Mesh mesh, IReadOnlyList<Material> materials)
    {
        if (materials.Count == 0) return;
        List<int>[] lists = [.. mesh.SubMeshes];
        var owners = new int[mesh.Vertices.Count];
        Array.Fill(owners, -1);
        if (mesh.Colours.Count != mesh.Vertices.Count) Fill(mesh.Colours, mesh.Vertices.Count, Vector4.One);
        Fill(mesh.Finishes, mesh.Vertices.Count, default);

        mesh.SubMeshes.Clear();
        mesh.SubMeshes.Add([]);
        for (int i = 0; i < lists.Length; i++)
        {
            Material material = materials[Math.Min(i, materials.Count - 1)];
            Vector4 colour = material.Colour.ToLinear();
            var finish = new Vector4(material.GetFloat("_Rough", 0.7f), material.GetFloat("_Metal"), material.GetFloat("_Glow"), 0f);
            foreach (int corner in lists[i])
            {
                if (owners[corner] >= 0 && owners[corner] != i) throw new ArgumentException($"{mesh}: two lists of triangles share corner {corner}, which can have only one colour.");
                if (owners[corner] < 0)
                {
                    owners[corner] = i;
                    mesh.Colours[corner] *= colour;
                    mesh.Finishes[corner] = finish;
                }

                mesh.Triangles.Add(corner);
            }
        }

        mesh.Apply();
    }

    private static void Fill(List<Vector4> list, int count, Vector4 value)
    {
        list.Clear();
        for (int i = 0; i < count; i++) list.Add(value);
    }
}
