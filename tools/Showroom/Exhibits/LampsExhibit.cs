/*
 * Sets up a wall and a floor of dense mesh with three coloured lamps in front of them, so that the
 * light can be judged at the vertices. Open builds the yard, then the two sheets and the lamps,
 * then the object that holds the light manager, and last the camera. AddSheet puts a
 * VertexLightTarget on each sheet, and AddLamp puts a VertexLight on each lamp. The lamps are also
 * kept in a list, which the one step uses to switch them.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Lights;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Lamps whose glow lies in the corners of a wall and a floor.</summary>
public sealed class LampsExhibit : Exhibit
{
    /// <summary>
    /// Filled by AddLamp and read by the step "off", so a lamp that isn't added here can't be
    /// switched by it.
    /// </summary>
    private readonly List<VertexLight> _lamps = [];

    public override string Description => "Lamps that glow on walls without costing a thing.";

    public override void Open(Host host)
    {
        var yard = new Yard(host.World, LandLooks.City);
        Material stone = host.World.Assets.Load<Material>("materials/ground/concrete.json");
        // The quarter turn about Z stands the flat sheet upright as the wall at x -3. Being 16
        // wide, it reaches from y -4 to 12, so its lower part is below the floor.
        AddSheet(yard.Scene, stone, new Vector3(-3f, 4f, 0f), new Vector3(0f, 0f, -90f));
        AddSheet(yard.Scene, stone, new Vector3(1f, 0f, 0f), Vector3.Zero);
        AddLamp(yard.Scene, -5f, "#FFB050", VertexLight.LightShape.Sphere);
        AddLamp(yard.Scene, 0f, "#FF5FA8", VertexLight.LightShape.Hemisphere);
        AddLamp(yard.Scene, 5f, "#3FE0E6", VertexLight.LightShape.Sphere);
        yard.Scene.Add(new SceneObject("lights") { Components = { new VertexLightManager() } });

        SceneObject eye = yard.Scene.Add(new SceneObject("eye") { Components = { new Camera() } });
        eye.Transform.Position = new Vector3(16f, 5f, 0f);
        eye.Transform.LookAt(new Vector3(-3f, 2.2f, 0f), Vector3.UnitY);
        // Each lamp is flipped rather than turned off, so acting on the step twice brings the
        // light back.
        Step("off", () => _lamps.ForEach(static lamp => lamp.IsEnabled = !lamp.IsEnabled));
    }

    /// <summary>Finely divided, for only its corners are lit.</summary>
    private static void AddSheet(Scene scene, Material material, Vector3 place, Vector3 turn)
    {
        // With 48 steps over 16 units the corners lie a third of a unit apart, well below the
        // lamps' radius of 4.5. Fewer steps would make the edge of the glow coarse.
        const int Steps = 48;
        const float Size = 16f;
        var mesh = new Mesh("sheet");
        for (int i = 0; i <= Steps; i++)
        {
            for (int j = 0; j <= Steps; j++)
            {
                var spot = new Vector2(i, j) / Steps;
                mesh.Vertices.Add(new Vector3((spot.X - 0.5f) * Size, 0f, (spot.Y - 0.5f) * Size));
                mesh.TextureCoordinates[0].Add(new Vector4(spot * 4f, 0f, 0f));
                // This is the index of the vertex just added, since a column holds Steps + 1 of
                // them. For i 0 and j 0 the triangles are 0, 1, 50 and 0, 50, 49; the last row and
                // column start no square, as they have no neighbour beyond them.
                int corner = i * (Steps + 1) + j;
                if (i < Steps && j < Steps)
                    mesh.Triangles.AddRange([corner, corner + 1, corner + Steps + 2, corner, corner + Steps + 2, corner + Steps + 1]);
            }
        }

        mesh.RecalculateNormals();
        mesh.Apply();
        var sheet = new SceneObject("sheet") { Components = { new MeshRenderer { Mesh = mesh, Material = material }, new VertexLightTarget() } };
        sheet.Transform.SetPose(place, Rotations.FromEuler(turn));
        scene.Add(sheet);
    }

    private void AddLamp(Scene scene, float z, string colour, VertexLight.LightShape shape)
    {
        var lamp = new VertexLight { LightColor = Colour.FromHex(colour), radius = 4.5f, strength = 1.4f, shape = shape };
        _lamps.Add(lamp);
        var bulb = new Material { Colour = lamp.LightColor };
        bulb.Set("_Glow", 1f);
        SceneObject holder = new("lamp") { Components = { lamp, new MeshRenderer { Mesh = Shapes.Ball(0.2f), Material = bulb } } };
        // One unit from the wall and two above the floor, so a radius of 4.5 reaches both.
        holder.Transform.Position = new Vector3(-2f, 2f, z);
        scene.Add(holder);
    }
}
