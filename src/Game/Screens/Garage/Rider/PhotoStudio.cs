using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A place of its own, in which things are photographed before a clear ground.</summary>
internal abstract class PhotoStudio
{
    private const float Lens = 16f;

    private readonly Camera _eye = new() { Clearing = CameraClearing.Colour, Background = Colour.Clear, ShowsShadows = false, FieldOfView = Lens, IsEnabled = false };
    private readonly SceneObject _room = new("studio");

    protected PhotoStudio(World world, string name, SceneObject subject)
    {
        Picture picture = new() { QualityLevel = 0 };
        picture.Atmosphere.FogDensity = 0f;
        var sun = new SceneObject("sun") { Components = { new Sun { Colour = Colour.FromHex("#FFF1DC"), Intensity = 1.9f } } };
        sun.Transform.LocalEulerAngles = new Vector3(38f, -128f, 0f);
        _room.Children.Add([subject, sun, new SceneObject("eye") { Components = { _eye } }]);
        _room.IsActiveItself = false;
        world.Scenes.Create(name, picture).Add(_room);
    }

    /// <summary>While it is closed nothing runs there.</summary>
    public bool IsOpen { get => _room.IsActiveItself; set => _room.IsActiveItself = value; }

    /// <param name="size">Pixels each way.</param>
    public Texture Photograph(string name, int size)
    {
        Aim();
        return new Texture(name, size, size, Halve(_eye.Photograph(2 * size, 2 * size), size)) { Repeats = false };
    }

    /// <summary>Makes one pixel of four, so that edges are smooth. Clear ones have no colour to add.</summary>
    /// <param name="size">Of the smaller picture.</param>
    private static byte[] Halve(byte[] pixels, int size)
    {
        byte[] halved = new byte[4 * size * size];
        int row = 8 * size;
        for (int i = 0; i < halved.Length; i += 4)
        {
            int from = i / (4 * size) * 2 * row + i % (4 * size) * 2;
            ReadOnlySpan<int> four = [from, from + 4, from + row, from + row + 4];
            int opacity = 0;
            foreach (int at in four) opacity += pixels[at + 3];
            halved[i + 3] = (byte)(opacity / 4);
            for (int channel = 0; channel < 3 && opacity > 0; channel++)
            {
                int sum = 0;
                foreach (int at in four) sum += pixels[at + channel] * pixels[at + 3];
                halved[i + channel] = (byte)(sum / opacity);
            }
        }

        return halved;
    }

    /// <summary>Puts the eye where it sees the subject.</summary>
    protected abstract void Aim();

    /// <summary>Goes as near as all corners still fit into the picture.</summary>
    /// <param name="side">From where the eye looks: x to the rider's right, z ahead.</param>
    /// <param name="margin">1 lets them touch its edges.</param>
    protected void Aim(ReadOnlySpan<Vector3> corners, Vector3 side, float margin)
    {
        if (corners.Length == 0) return;
        side = Vector3.Normalize(side);
        _eye.Transform.Rotation = Rotations.Look(-side);
        (Vector3 right, Vector3 up) = (_eye.Transform.Right, _eye.Transform.Up);
        (Vector3 least, Vector3 most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (Vector3 corner in corners)
        {
            var seen = new Vector3(Vector3.Dot(corner, right), Vector3.Dot(corner, up), Vector3.Dot(corner, side));
            (least, most) = (Vector3.Min(least, seen), Vector3.Max(most, seen));
        }

        Vector3 middle = (least + most) * 0.5f;
        float half = MathF.Max(most.X - least.X, most.Y - least.Y) * 0.5f * margin;
        float distance = half / MathF.Tan(Lens * 0.5f * Rotations.ToRadians) + (most.Z - middle.Z);
        _eye.Transform.Position = right * middle.X + up * middle.Y + side * (middle.Z + distance);
        _eye.NearDistance = MathF.Max(0.02f, distance - (most.Z - least.Z));
        _eye.FarDistance = distance + most.Z - least.Z;
    }
}
