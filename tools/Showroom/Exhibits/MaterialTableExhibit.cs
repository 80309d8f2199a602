using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Balls and boxes of every finish, in the light of each land.</summary>
public sealed class MaterialTableExhibit : Exhibit
{
    public override string Description => "Balls and boxes from matt to polished, plain to metal, in the light of each land.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("table");
        scene.Add(new SceneObject("sun") { Components = { new Sun { Intensity = 2.3f, Colour = Colour.FromHex("#FFE2AE") } } }).Transform.Rotation = Rotations.Look(-new Vector3(0.55f, 0.62f, 0.62f));
        SceneObject eye = scene.Add(new SceneObject("eye") { Components = { new Camera() } });
        eye.Transform.Position = new Vector3(11.2f, 3.5f, 0f);
        eye.Transform.LookAt(new Vector3(0f, 1f, 0f), Vector3.UnitY);

        Mesh ball = Shapes.Ball(0.45f);
        Mesh box = Shapes.Box(new Vector3(0.7f));
        Mesh floor = Shapes.Plane(40f);
        Put(scene, floor, new Vector3(0f, 0f, 0f), new Material { Colour = Colour.FromHex("#6FBB45") });
        for (int row = 0; row < 4; row++)
        {
            for (int column = 0; column < 8; column++)
            {
                var material = new Material { Colour = Colour.FromHex(row % 2 == 0 ? "#FF4A26" : "#FFF1DC") };
                material.Set("_Rough", column / 7f);
                material.Set("_Metal", row / 2);
                Put(scene, (row + column) % 3 == 0 ? box : ball, new Vector3(1.5f - row * 1.3f, 0.45f, (column - 3.5f) * 1.2f), material);
            }
        }
    }

    private static void Put(Scene scene, Mesh mesh, Vector3 place, Material material)
    {
        var thing = new SceneObject(mesh.Name) { Components = { new MeshRenderer { Mesh = mesh, Material = material } } };
        thing.Transform.Position = place;
        scene.Add(thing);
    }
}
