/*
 * Gives its object three generated children when enabled: a lamp that lights the scene, and two
 * sheets that show its beam and halo. OnEnabled reads the fields once, CreateBeam and CreateHalo
 * make the meshes, and Add wraps each in an object of its own. Changing a field later does not
 * alter children that are already there.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Lights;

/// <summary>A lamp whose beam and halo can be seen by a camera that looks along -x.</summary>
public sealed class Floodlight : Component
{
    private const float HaloSize = 1.45f;

    public Colour Colour = Colour.FromHex("#FFDDA0");

    /// <summary>
    /// Only the lamp takes it; beam and halo have fixed strengths.
    /// </summary>
    public float Intensity = 2.5f;

    /// <summary>In metres: no light beyond.</summary>
    public float Reach = 12f;

    /// <summary>Half the opening of its cone, in degrees.</summary>
    public float Angle = 64f;

    /// <summary>Where the lamp is, in metres from its object.</summary>
    public Vector3 At = new(0.4f, 4.3f, 0f);

    /// <summary>What it shines at, in metres from its object.</summary>
    public Vector3 To = new(2.9f, 0f, 0.3f);

    protected override void OnEnabled()
    {
        // The child named "light" stands for all three, so enabling again adds no second set.
        if (Object.Children.Any(static child => child.Name == "light")) return;
        var light = new SceneObject("light")
        {
            IsGenerated = true,
            Components = { new Lamp { Colour = Colour, Intensity = Intensity, Reach = Reach, Angle = Angle } },
        };
        light.Transform.SetLocalPose(At, Rotations.Look(To - At, Vector3.UnitX));
        Object.Children.Add(light);
        Add(CreateBeam(Vector3.Normalize(To - At), Reach * 0.24f, Reach * 0.5f), At, 0.3f);
        Add(CreateHalo(), At + new Vector3(0.3f, 0f, 0f), 0.4f);
    }

    /// <summary>Strongest at the lamp, nothing at its end and sides.</summary>
    private static Mesh CreateBeam(Vector3 way, float half, float length)
    {
        const int rows = 8, columns = 12;
        var beam = new Mesh("beam");
        // Square to both the beam and x, so the sheet faces the camera as far as its way allows.
        // The way must not run along x, where the cross product is zero.
        Vector3 side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitX));
        for (int i = 0; i <= rows; i++)
        {
            float along = (float)i / rows;
            for (int j = 0; j <= columns; j++)
            {
                float across = 2f * j / columns - 1f;
                beam.Vertices.Add(way * (length * along) + side * (across * (0.35f + half * along)));
                // Halfway along the middle, alpha is 0.5 to the power of 1.3, about 0.41.
                beam.Colours.Add(new Vector4(1f, 1f, 1f, MathF.Pow(1f - along, 1.3f) * MathF.Pow(1f - across * across, 1.5f)));
                if (i == 0 || j == 0) continue;
                // A row has 13 corners: for i = 1 and j = 1, corner is 14 and above is 1, giving
                // triangles 14, 13, 0 and 14, 0, 1.
                int corner = i * (columns + 1) + j, above = corner - columns - 1;
                beam.Triangles.AddRange([corner, corner - 1, above - 1, corner, above - 1, above]);
            }
        }

        beam.Apply();
        return beam;
    }

    private static Mesh CreateHalo()
    {
        var halo = new Mesh("halo");
        foreach ((float z, float y) in (ReadOnlySpan<(float, float)>)[(-1f, -1f), (-1f, 1f), (1f, 1f), (1f, -1f)])
        {
            halo.Vertices.Add(new Vector3(0f, y, z) * HaloSize);
            halo.TextureCoordinates[0].Add(new Vector4(z * 0.5f + 0.5f, y * 0.5f + 0.5f, 0f, 0f));
        }

        halo.Triangles.AddRange([0, 1, 2, 0, 2, 3]);
        halo.Apply();
        return halo;
    }

    private void Add(Mesh mesh, Vector3 place, float strength)
    {
        // Seen from both sides, so the winding of the triangles does not matter.
        var paint = new Material("puff") { Colour = Colour.WithAlpha(strength), Blending = Blending.Additive, IsTwoSided = true };
        var sheet = new SceneObject(mesh.Name) { IsGenerated = true, Components = { new MeshRenderer { Mesh = mesh, Material = paint, CastsShadows = false } } };
        sheet.Transform.LocalPosition = place;
        Object.Children.Add(sheet);
    }
}
