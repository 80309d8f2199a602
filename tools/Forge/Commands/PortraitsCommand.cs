using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Forge.Commands;

/// <summary>Takes the pictures by which menus show bikes.</summary>
internal sealed class PortraitsCommand : Command
{
    private const int Width = 512;
    private const int Height = 352;

    public override string Description => "Photographs the bikes of the garage for menus, into textures/bikes.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        using var host = new Host(new HostOptions { Width = Width, Height = Height, IsHidden = true, IsStepped = true });
        host.Renderer.Quality = Quality.High;
        Scene studio = host.World.Scenes.Create("studio");
        Camera camera = Furnish(studio);
        foreach (BikeDataSO bike in host.World.Assets.Load<BikeDataStorageSO>("data/bikes.json").BikeDataSOsOrdered.OfType<BikeDataSO>())
        {
            if (bike.BikePrefab?.Create().FindBelow("body/looks") is not { } shown) continue;
            shown.Parent = null;
            shown.Transform.LocalPosition = default;
            studio.Add(shown);
            string path = host.World.Assets.GetFullPath($"textures/bikes/{Path.GetFileNameWithoutExtension(bike.AssetPath)}.png");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            PngWriter.Write(path, camera.Photograph(Width, Height), Width, Height);
            shown.DestroyNow();
            Console.WriteLine(path);
        }

        return 0;
    }

    /// <summary>A sun from the front, and a camera that sees a bike from its right side.</summary>
    private static Camera Furnish(Scene studio)
    {
        var light = new Sun { Intensity = 2.3f, Colour = Colour.FromHex("#FFE2AE") };
        SceneObject sun = studio.Add(new SceneObject("sun") { Components = { light } });
        sun.Transform.Rotation = Rotations.Look(new Vector3(-0.75f, -0.6f, -0.35f));

        var camera = new Camera { FieldOfView = 16f, Clearing = CameraClearing.Colour, Background = Colour.Clear };
        Transform eye = studio.Add(new SceneObject("eye") { Components = { camera } }).Transform;
        eye.Position = new Vector3(5f, 1.1f, 0.9f);
        eye.LookAt(new Vector3(0f, 0.56f, 0f), Vector3.UnitY);
        return camera;
    }
}
