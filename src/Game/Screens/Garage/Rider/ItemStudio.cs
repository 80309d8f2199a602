using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A place of its own with an invisible rider, on whom one thing at a time is photographed as near as it fits.</summary>
internal sealed class ItemStudio
{
    private const float Lens = 16f;
    private const float Margin = 1.04f;

    private readonly Picture _picture = new() { QualityLevel = 0 };
    private readonly Camera _eye = new() { Clearing = CameraClearing.Colour, Background = Colour.Clear, ShowsShadows = false, FieldOfView = Lens, IsEnabled = false };
    private readonly SceneObject _room = new("studio");
    private readonly ItemFigure _figure;
    private ItemEquipmentSlot _slot;

    public ItemStudio(World world)
    {
        _figure = ItemFigure.Create(world.Assets);
        _picture.Atmosphere.FogDensity = 0f;
        var sun = new SceneObject("sun") { Components = { new Sun { Colour = Colour.FromHex("#FFF1DC"), Intensity = 1.9f } } };
        sun.Transform.LocalEulerAngles = new Vector3(38f, -128f, 0f);
        _room.Children.Add([_figure.Object, sun, new SceneObject("eye") { Components = { _eye } }]);
        _room.IsActiveItself = false;
        world.Scenes.Create("studio for items", _picture).Add(_room);
    }

    /// <summary>While it is closed nothing runs there.</summary>
    public bool IsOpen { get => _room.IsActiveItself; set => _room.IsActiveItself = value; }

    /// <summary>Puts a thing before the eye. The rider takes his pose in the next frame.</summary>
    public void Show(SingleItemData item, bool isMale)
    {
        _slot = item.EquipmentSlot;
        _figure.Show(item, isMale);
    }

    public Texture Photograph(string name, int size)
    {
        Aim(_figure.FindCorners());
        return new Texture(name, size, size, _eye.Photograph(size, size)) { Repeats = false };
    }

    /// <summary>From where the eye looks at things: x to the rider's right, z ahead.</summary>
    private static Vector3 FindSide(ItemEquipmentSlot slot) => Vector3.Normalize(slot switch
    {
        ItemEquipmentSlot.Head => new Vector3(0.8f, 0.16f, 0.58f),
        ItemEquipmentSlot.Legs => new Vector3(0.7f, 0.12f, 0.7f),
        ItemEquipmentSlot.Hands => new Vector3(0.55f, 0.45f, 0.75f),
        ItemEquipmentSlot.Feet => new Vector3(0.85f, 0.25f, 0.45f),
        _ => new Vector3(0.86f, 0.14f, 0.48f),
    });

    private void Aim(Vector3[] corners)
    {
        if (corners.Length == 0) return;
        Vector3 side = FindSide(_slot);
        _eye.Transform.Rotation = Rotations.Look(-side);
        (Vector3 right, Vector3 up) = (_eye.Transform.Right, _eye.Transform.Up);
        (Vector3 least, Vector3 most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (Vector3 corner in corners)
        {
            var seen = new Vector3(Vector3.Dot(corner, right), Vector3.Dot(corner, up), Vector3.Dot(corner, side));
            (least, most) = (Vector3.Min(least, seen), Vector3.Max(most, seen));
        }

        Vector3 middle = (least + most) * 0.5f;
        float half = MathF.Max(most.X - least.X, most.Y - least.Y) * 0.5f * Margin;
        float distance = half / MathF.Tan(Lens * 0.5f * Rotations.ToRadians) + (most.Z - middle.Z);
        _eye.Transform.Position = right * middle.X + up * middle.Y + side * (middle.Z + distance);
        _eye.NearDistance = MathF.Max(0.02f, distance - (most.Z - least.Z));
        _eye.FarDistance = distance + most.Z - least.Z;
    }
}
