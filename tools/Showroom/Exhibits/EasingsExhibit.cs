/*
 * Draws every easing as a curve on a panel of its own, with a ball that a tween moves along it.
 * Open sets up sun and camera, then Hang builds one panel per Easing value from a plate, two level
 * lines, the curve and the ball. Draw turns a function into a ribbon, and both the ribbon and the
 * ball get their positions from ToPlace, which keeps the ball on its line. The plate and ball
 * meshes are shared by the panels, while each part has its own material.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A wall of all ways from 0 to 1: their three forms below each other, with a tween running along each.</summary>
public sealed class EasingsExhibit : Exhibit
{
    private const float Width = 1.2f;
    private const float Height = 1.5f;

    private readonly Mesh _plate = Shapes.Box(new Vector3(1.5f, 2.7f, 0.05f));
    private readonly Mesh _ball = Shapes.Ball(0.07f);

    public override string Description => "All easings, in, out and both below each other, with a ball led along each by a tween.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("easings");
        SceneObject sun = scene.Add(new SceneObject("sun") { Components = { new Sun { Intensity = 1.5f } } });
        sun.Transform.Rotation = Rotations.Look(new Vector3(0.4f, -1f, 1f));
        var eye = new Camera { FieldOfView = 20f, Clearing = CameraClearing.Colour, Background = Colour.FromHex("#1B2430") };
        scene.Add(new SceneObject("eye") { Components = { eye } }).Transform.Position = new Vector3(0f, 0f, -29f);
        foreach (Easing easing in Enum.GetValues<Easing>()) Hang(scene, easing, host.World.Tweens);
    }

    private void Hang(Scene scene, Easing easing, TweenRunner tweens)
    {
        // Two easings stand alone between the threes.
        int place = easing > Easing.Spring ? (int)easing + 1 : (int)easing;
        SceneObject panel = scene.Add(new SceneObject(easing.ToString()));
        // Places fill columns from top to bottom: place 7 is column 2, middle row, at x = (2 - 5)
        // * 1.6 = -4.8. The place right after Spring stays empty.
        panel.Transform.Position = new Vector3((place / 3 - 5f) * 1.6f, (1 - place % 3) * 2.8f, 0f);
        // Pushes the plate away from the camera at z = -29, so that the lines lie in front of it.
        Put(panel, _plate, Colour.FromHex("#2C3A4B")).Position += new Vector3(0f, 0f, 0.1f);

        // The whole division gives the column, so the places of one column share a hue.
        Colour colour = Colour.FromHsv(place / 3 / 11f, 0.65f, 1f);
        foreach (float level in new[] { 0f, 1f })
        {
            Put(panel, Draw(_ => level, 0.012f), Colour.FromHex("#5B6D82"));
        }

        Put(panel, Draw(time => easing.At(time), 0.03f), colour);
        Transform ball = Put(panel, _ball, Colour.White);
        // The extra 0.05 towards the camera keeps the ball in front of the ribbon.
        tweens.Run(0f, 1f, 2f, time => ball.LocalPosition = ToPlace(time, easing.At(time)) - Vector3.UnitZ * 0.05f).Loop(-1);
    }

    private static Transform Put(SceneObject panel, Mesh mesh, Colour colour)
    {
        var material = new Material { Colour = colour, IsTwoSided = true };
        var renderer = new MeshRenderer { Mesh = mesh, Material = material, CastsShadows = false };
        var thing = new SceneObject(mesh.Name) { Components = { renderer } };
        panel.Children.Add(thing);
        return thing.Transform;
    }

    private static Mesh Draw(Func<float, float> curve, float thickness)
    {
        const int Steps = 200;
        return Ribbon.Build("curve", Enumerable.Range(0, Steps + 1).Select(i =>
        {
            float time = (float)i / Steps;
            // Measured between two samples around the point; the clamps keep both within 0 to 1.
            float slope = (curve(MathF.Min(1f, time + 0.001f)) - curve(MathF.Max(0f, time - 0.001f))) / 0.002f;
            // The curve runs along (Width, slope * Height), and this vector is at right angles to
            // it: slope 0 gives (0, -1). Normalising keeps steep parts as thick as flat ones, and
            // as Width is not 0 the length cannot be 0.
            return (ToPlace(time, curve(time)), Vector3.Normalize(new Vector3(slope * Height, -Width, 0f)) * thickness);
        }));
    }

    /// <summary>
    /// Puts the middle of the curve at the panel's origin: (0, 0) goes to (-0.6, -0.75) and (1, 1)
    /// to (0.6, 0.75). Values beyond 0 to 1 are not clamped and go past the level lines.
    /// </summary>
    private static Vector3 ToPlace(float time, float value) => new((time - 0.5f) * Width, (value - 0.5f) * Height, 0f);
}
