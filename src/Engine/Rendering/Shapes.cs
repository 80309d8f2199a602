/*
 * Builds box, square and ball meshes in code, each centred on its origin. Vertices, normals and
 * texture coordinates are added in step, so that one triangle index fits all three, and Apply
 * comes after the last of them. Box and Plane leave their sides to AddSide, while Ball lays rings
 * from top to bottom. The corners of a triangle run so that their right-handed cross product
 * points outward.
 */
using System.Numerics;

namespace Korvalo.Engine.Rendering;

/// <summary>Plain meshes: for what has no model of its own.</summary>
public static class Shapes
{
    /// <summary>A box around its origin, with flat sides.</summary>
    public static Mesh Box(Vector3 size)
    {
        var mesh = new Mesh("box");
        foreach (Vector3 axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
        {
            // Up must not be parallel to the axis, or the cross product would be zero and the side
            // would shrink to a line. So only the Y axis takes Z.
            Vector3 up = axis.Y == 0f ? Vector3.UnitY : Vector3.UnitZ;
            AddSide(mesh, axis, up, Vector3.Cross(axis, up), size * 0.5f);
            AddSide(mesh, -axis, up, Vector3.Cross(-axis, up), size * 0.5f);
        }

        mesh.Apply();
        return mesh;
    }

    /// <summary>A flat square of one side, facing up.</summary>
    public static Mesh Plane(float size)
    {
        var mesh = new Mesh("plane");
        // The half height of 0 cancels the normal's part in the positions, so the square lies at Y
        // = 0.
        AddSide(mesh, Vector3.UnitY, Vector3.UnitZ, Vector3.Cross(Vector3.UnitY, Vector3.UnitZ), new Vector3(size * 0.5f, 0f, size * 0.5f));
        mesh.Apply();
        return mesh;
    }

    public static Mesh Ball(float radius, int sides = 32)
    {
        var mesh = new Mesh("ball");
        int rings = sides / 2;
        for (int ring = 0; ring <= rings; ring++)
        {
            (float across, float up) = MathF.SinCos(MathF.PI * ring / rings);
            // One vertex more than there are sides: the last stands where the first does, but has
            // 1 instead of 0 as its texture coordinate. So 32 sides take 33 vertices a ring.
            for (int side = 0; side <= sides; side++)
            {
                (float x, float z) = MathF.SinCos(MathF.Tau * side / sides);
                var normal = new Vector3(across * x, up, across * z);
                mesh.Vertices.Add(normal * radius);
                mesh.Normals.Add(normal);
                mesh.TextureCoordinates[0].Add(new Vector4((float)side / sides, 1f - (float)ring / rings, 0f, 0f));
            }
        }

        for (int ring = 0; ring < rings; ring++)
        {
            for (int side = 0; side < sides; side++)
            {
                int a = ring * (sides + 1) + side;
                int b = a + sides + 1;

                // At both ends all corners of a ring are one.
                if (ring < rings - 1) mesh.Triangles.AddRange([a, b, b + 1]);
                if (ring > 0) mesh.Triangles.AddRange([a, b + 1, a + 1]);
            }
        }

        mesh.Apply();
        return mesh;
    }

    private static void AddSide(Mesh mesh, Vector3 normal, Vector3 up, Vector3 right, Vector3 half)
    {
        int first = mesh.Vertices.Count;
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-1f, -1f), (-1f, 1f), (1f, 1f), (1f, -1f)])
        {
            // For half = (1, 2, 3), the first corner of the +X side is (1, -1, -1) before scaling
            // and (1, -2, -3) after it.
            mesh.Vertices.Add((normal + right * x + up * y) * half);
            mesh.Normals.Add(normal);
            mesh.TextureCoordinates[0].Add(new Vector4(x * 0.5f + 0.5f, y * 0.5f + 0.5f, 0f, 0f));
        }

        mesh.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }
}
