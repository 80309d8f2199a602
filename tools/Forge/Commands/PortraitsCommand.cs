/*
 * Photographs models in an empty studio and writes the pictures as PNG files among the textures.
 * Run furnishes one scene with a sun and a camera, which all pictures share, and puts one model at
 * a time before it. Bikes come first, from the place where Furnish left the camera; TakePrize then
 * moves the camera and changes its field of view for chests and heaps. Each model is destroyed
 * after its picture, or it would stand in the next one.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Forge.Commands;

/// <summary>Takes the pictures by which menus show bikes, chests and heaps of what players earn.</summary>
internal sealed class PortraitsCommand : Command
{
    private const int Width = 512;
    private const int Height = 352;
    /// <summary>
    /// FindFilled tells rows apart by this width, and TakePrize works out its scale from this
    /// height, so prizes have to be photographed in just this size.
    /// </summary>
    private const int PrizeWidth = 448;
    private const int PrizeHeight = 400;

    /// <summary>Where `art/make models` leaves the heaps, seen from the content.</summary>
    private const string Heaps = "../out/heaps";

    public override string Description => "Photographs bikes, chests and heaps for menus, into textures/bikes, chests and heaps.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        using var host = new Host(new HostOptions { Width = Width, Height = Height, IsHidden = true, IsStepped = true });
        host.Renderer.Quality = Quality.High;
        Scene studio = host.World.Scenes.Create("studio");
        Camera camera = Furnish(studio);
        // Bikes need the camera as Furnish set it, and TakePrize doesn't put it back, so this loop
        // has to stay before the prizes.
        foreach (BikeDataSO bike in host.World.Assets.Load<BikeDataStorageSO>("data/bikes.json").BikeDataSOsOrdered.OfType<BikeDataSO>())
        {
            // Bikes without a prefab, or whose prefab has no body/looks, get no picture and are
            // passed over silently.
            if (bike.BikePrefab?.Load().Create().FindBelow("body/looks") is not { } shown) continue;
            // The looks alone are taken off the bike and set to the origin, at which Furnish aimed
            // the camera; the rest of the bike never enters the studio.
            shown.Parent = null;
            shown.Transform.LocalPosition = default;
            studio.Add(shown);
            string path = host.World.Assets.GetFullPath($"textures/bikes/{Path.GetFileNameWithoutExtension(bike.AssetPath)}.png");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            PngWriter.Write(path, camera.Photograph(Width, Height), Width, Height);
            shown.DestroyNow();
            Console.WriteLine(path);
        }

        foreach (string chest in (ReadOnlySpan<string>)["rare", "epic", "legendary"])
            TakePrize(host.World.Assets, camera, $"models/chest_{chest}.glb", $"textures/chests/{chest}.png");

        // Heaps are made by another tool; without their folder the bikes and chests are still
        // done, and this counts as success.
        if (!Directory.Exists(host.World.Assets.GetFullPath(Heaps))) return 0;
        foreach (string heap in Directory.GetFiles(host.World.Assets.GetFullPath(Heaps), "*.glb"))
            TakePrize(host.World.Assets, camera, $"{Heaps}/{Path.GetFileName(heap)}", $"textures/heaps/{Path.GetFileNameWithoutExtension(heap)}.png");

        return 0;
    }

    /// <summary>The first look tells how large it is, the second one fills the picture with it.</summary>
    private static void TakePrize(AssetStore assets, Camera camera, string model, string picture)
    {
        const float Distance = 9f;
        SceneObject prize = camera.Object.Scene!.Add(assets.Load<Model>(model).Template.Create());
        Transform eye = camera.Transform;
        Vector3 middle = new(0f, 0.4f, 0f);
        // Only the direction comes from the three numbers; normalizing it puts the eye exactly
        // Distance from the middle, on which the scale below relies.
        eye.Position = middle + Distance * Vector3.Normalize(new Vector3(1f, 0.3f, 0.42f));
        eye.LookAt(middle, Vector3.UnitY);
        camera.FieldOfView = 20f;
        (Vector2 centre, Vector2 size) = FindFilled(camera.Photograph(PrizeWidth, PrizeHeight));
        // Metres that a pixel covers at the middle: 10 degrees are half the field of view, so the
        // picture is 2 * 9 * tan(10°) = 3.17 m high, and one of its 400 rows covers about 0.008 m.
        float pixel = 2f * Distance * MathF.Tan(10f * Rotations.ToRadians) / PrizeHeight;
        Vector3 aside = pixel * ((centre.X - PrizeWidth * 0.5f) * eye.Right + (centre.Y - PrizeHeight * 0.5f) * eye.Up);
        // The eye is shifted without being turned, so the prize comes to the centre and is still
        // seen from the same direction.
        eye.Position += aside;
        // Width is turned into the height that it would need at this picture's shape, and the
        // larger one wins, with 6 % to spare. A prize of 224 by 300 pixels needs max(300, 224 *
        // 400 / 448 = 200) = 300 rows, thus 2.52 m, and the field of view becomes about 16
        // degrees.
        float high = 1.06f * pixel * MathF.Max(size.Y, size.X * PrizeHeight / PrizeWidth);
        camera.FieldOfView = 2f * MathF.Atan(high * 0.5f / Distance) * Rotations.ToDegrees;

        string path = assets.GetFullPath(picture);
        PngWriter.Write(path, camera.Photograph(PrizeWidth, PrizeHeight), PrizeWidth, PrizeHeight);
        prize.DestroyNow();
        Console.WriteLine(path);
    }

    /// <summary>The part of a picture in which there is something.</summary>
    private static (Vector2 Centre, Vector2 Size) FindFilled(byte[] pixels)
    {
        (Vector2 least, Vector2 most) = (new Vector2(PrizeWidth, PrizeHeight), Vector2.Zero);
        // Four bytes make a pixel, and pixels follow each other row by row.
        for (int i = 0; i < pixels.Length / 4; i++)
        {
            // The fourth byte is the alpha; what is nearly transparent, such as the faintest edge,
            // counts as empty.
            if (pixels[i * 4 + 3] < 16) continue;
            // Pixel 449 is at column 1 of row 1. One is added for the far corner, so that a single
            // pixel has a size of 1 by 1 and not of 0.
            var place = new Vector2(i % PrizeWidth, i / PrizeWidth);
            (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place + Vector2.One));
        }

        return ((least + most) * 0.5f, most - least);
    }

    /// <summary>A sun from the front, and a camera that sees a bike from its right side.</summary>
    private static Camera Furnish(Scene studio)
    {
        var light = new Sun { Intensity = 2.3f, Colour = Colour.FromHex("#FFE2AE") };
        SceneObject sun = studio.Add(new SceneObject("sun") { Components = { light } });
        sun.Transform.Rotation = Rotations.Look(new Vector3(-0.75f, -0.6f, -0.35f));

        // The clear background leaves empty pixels without alpha, by which FindFilled knows them
        // from the model.
        var camera = new Camera { FieldOfView = 16f, Clearing = CameraClearing.Colour, Background = Colour.Clear };
        Transform eye = studio.Add(new SceneObject("eye") { Components = { camera } }).Transform;
        eye.Position = new Vector3(5f, 1.1f, 0.9f);
        eye.LookAt(new Vector3(0f, 0.56f, 0f), Vector3.UnitY);
        return camera;
    }
}
