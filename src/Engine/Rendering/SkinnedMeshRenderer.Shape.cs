using System.Numerics;

namespace Korvalo.Engine.Rendering;

public sealed partial class SkinnedMeshRenderer
{
    /// <summary>Where the corners of its mesh stand now, in the world. Takes as long as there are corners: for pictures, not for each frame.</summary>
    public Vector3[] FindCorners()
    {
        if (Mesh is not { } mesh) return [];
        var moves = new Matrix4x4[mesh.BindPoses.Count];
        for (int i = 0; i < moves.Length; i++) moves[i] = mesh.BindPoses[i] * PlaceOf(i);
        var corners = new Vector3[Math.Min(mesh.Vertices.Count, mesh.BoneWeights.Count)];
        for (int i = 0; i < corners.Length; i++)
        {
            (int a, int b, int c, int d, Vector4 shares) = mesh.BoneWeights[i];
            Vector3 corner = mesh.Vertices[i];
            corners[i] = shares.X * Vector3.Transform(corner, moves[a]);
            if (shares.Y > 0f) corners[i] += shares.Y * Vector3.Transform(corner, moves[b]);
            if (shares.Z > 0f) corners[i] += shares.Z * Vector3.Transform(corner, moves[c]);
            if (shares.W > 0f) corners[i] += shares.W * Vector3.Transform(corner, moves[d]);
        }

        return corners;
    }
}
