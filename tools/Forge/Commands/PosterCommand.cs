/*
 * Takes one large picture out of a level that is being played and writes it as a JPEG among the
 * textures. Run lets PhotoCommand.Visit ride a good rider to the wanted place, and the callback
 * does the rest while the world still stands there. It hides the bike or dresses its rider, then
 * Place moves the camera of the ride, and the picture is taken last.
 */
using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Commands;

/// <summary>Takes the large pictures behind menus: a rider from near by, or a land alone.</summary>
internal sealed class PosterCommand : Command
{
    private const int RiderWidth = 1000;
    private const int RiderHeight = 1100;
    private const int LandWidth = 1920;
    private const int LandHeight = 1080;
    private const float FieldOfView = 34f;

    public override string Arguments => "FILE LEVEL METRES DEGREES AWAY [land | OUTFIT PAINT]";

    public override string Description => "Plays a level and photographs the rider there, from so many degrees ahead of the side and so many metres away, or the land without him, into textures. Outfits and paints have the numbers of the catalogue.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        // The metres from the start, the degrees and the metres away, in this order; all three are
        // needed, also for a land.
        float[] numbers = [.. arguments.Skip(2).Take(3).Select(static number => float.Parse(number, CultureInfo.InvariantCulture))];
        bool isLand = arguments.Contains("land");
        PhotoCommand.Visit(arguments[1], [numbers[0]], RiderKind.Good, (host, _) =>
        {
            SceneObject bike = LevelController.Instance!.PlayerBike!.Holder;
            Camera camera = CameraController.Instance!.Camera;
            // The hidden bike still gives the position at which Place aims.
            if (isLand) bike.IsActiveItself = false;
            else if (arguments.Count > 6) Dress(host, bike, int.Parse(arguments[5], CultureInfo.InvariantCulture), int.Parse(arguments[6], CultureInfo.InvariantCulture));
            Place(camera, LevelController.Instance.PlayerBike.Position, float.DegreesToRadians(numbers[1]), numbers[2]);
            (int width, int height) = isLand ? (LandWidth, LandHeight) : (RiderWidth, RiderHeight);
            string path = host.World.Assets.GetFullPath($"textures/{arguments[0]}.jpg");
            JpegWriter.Write(path, camera.Photograph(width, height), width, height);
            Console.WriteLine(path);
        });
        return 0;
    }

    /// <summary>
    /// The outfit's number goes to five of the six places and 0 to the third. The paint is put on
    /// without being saved as equipped.
    /// </summary>
    private static void Dress(Host host, SceneObject bike, int outfit, int paint)
    {
        bike.GetInChildren<CharacterVisualController>()!.ForceWearItems([outfit, outfit, 0, outfit, outfit, outfit]);
        bike.GetInChildren<BikeVisualController>()!.EquipItem(paint, ItemEquipmentSlotBike.Skin, saveAsEquipped: false, Bike.Null);

        // What he had on goes with the end of the frame.
        host.World.RunFrame(0f);
    }

    /// <summary>The camera of the ride tells from where the level is seen, and where it leads.</summary>
    private static void Place(Camera camera, Vector3 rider, float turn, float away)
    {
        Transform eye = camera.Transform;
        // The ride's camera looks across the way, so its right is where the level leads. Both
        // directions are laid flat, so that slopes and the camera's height don't tilt the picture.
        Vector3 ahead = Level(eye.Right), side = Level(eye.Position - rider);
        // Takes away what part of side points ahead, which leaves a right angle between the two,
        // even if the camera ran before or behind the rider.
        side = Vector3.Normalize(side - Vector3.Dot(side, ahead) * ahead);
        Vector3 middle = rider + 0.3f * Vector3.UnitY;
        // With 0 degrees the eye is straight at the side, with 90 straight ahead; 30 gives 0.87 of
        // side and 0.5 of ahead. The last part lifts it by some 3 degrees, and normalizing keeps
        // it exactly as far away as asked.
        eye.Position = middle + away * Vector3.Normalize(MathF.Cos(turn) * side + MathF.Sin(turn) * ahead + 0.06f * Vector3.UnitY);
        eye.LookAt(middle, Vector3.UnitY);
        camera.FieldOfView = FieldOfView;

        static Vector3 Level(Vector3 way) => Vector3.Normalize(way with { Y = 0f });
    }
}
