/*
 * Lays out 45 samples of material on a floor, to compare finishes under the light of four lands.
 * Open builds the table once, with a row for each colour and a column for each degree of
 * roughness. The steps leave the samples alone: Light applies a land to the world and recolours
 * the shared floor.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Balls and boxes of every finish, in the light of each land.</summary>
public sealed class MaterialTableExhibit : Exhibit
{
    private const int Columns = 9;

    /// <summary>
    /// Kept as a field because Light changes it after the floor has been built.
    /// </summary>
    private readonly Material _floor = new();

    public override string Description => "Balls and boxes from polished to matt, plain, metal and glowing, in the light of each land.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("table");
        scene.Add(new SceneObject("sun") { Components = { new Sun() } });
        SceneObject eye = scene.Add(new SceneObject("eye") { Components = { new Camera { FieldOfView = 34f } } });
        eye.Transform.Position = new Vector3(12.5f, 6.8f, 0f);
        eye.Transform.LookAt(new Vector3(-0.4f, 0f, 0f), Vector3.UnitY);
        Put(scene, Shapes.Plane(200f), Vector3.Zero, _floor);

        string[] rows = ["paint", "white", "sun_yellow", "steel", "neon_2"];
        Mesh ball = Shapes.Ball(0.45f);
        Mesh box = Shapes.Box(new Vector3(0.72f));
        for (int row = 0; row < rows.Length; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                var material = new Material { Colour = Palette.Of(rows[row]).Colour };
                // Runs from 0 in the first column to 1 in the ninth, so column 4 gives 0.5. The 1f
                // makes this a division of floats; with whole numbers all but the last column
                // would be 0.
                material.Set("_Rough", column / (Columns - 1f));
                material.Set("_Metal", row is 2 or 3 ? 1f : 0f);
                // In the last row the glow rises together with the roughness, from 0 to 1; the
                // rows before it don't glow.
                material.Set("_Glow", row == 4 ? column / (Columns - 1f) : 0f);
                // Every fourth sample is a box, shifted by one column from row to row: columns 3
                // and 7 in row 0, then 2 and 6 in row 1. Meshes are shared, but each sample has
                // its own material.
                Put(scene, (row + column) % 4 == 3 ? box : ball,
                    new Vector3(2.6f - row * 1.5f, 0.45f, (column - (Columns - 1) * 0.5f) * 1.25f), material);
            }
        }

        LandLook[] looks = [LandLooks.Mountain, LandLooks.Canyon, LandLooks.Snow, LandLooks.City];
        foreach (LandLook look in looks) Step(look.Name, () => Light(host, look));
        // Gives the floor its first colour and the scene its first light, as Open sets neither.
        Steps[0].Act();
    }

    private static void Put(Scene scene, Mesh mesh, Vector3 place, Material material)
    {
        var thing = new SceneObject(mesh.Name) { Components = { new MeshRenderer { Mesh = mesh, Material = material } } };
        thing.Transform.Position = place;
        scene.Add(thing);
    }

    private void Light(Host host, LandLook look)
    {
        look.Apply(host.World);
        _floor.Colour = look.ColoursIn(host.World.Assets).Colours["path"];
        _floor.Set("_Rough", 0.9f);
    }
}
