using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>Photographs riders from the breast up to the top of their hats.</summary>
internal sealed class PortraitStudio : PhotoStudio
{
    /// <summary>Metres from the ground to the breast, which is always seen.</summary>
    private const float Breast = 1.3f;

    /// <summary>From where the eye looks: 48 degrees beside the nose.</summary>
    private static readonly Vector3 Side = new(0.743f, 0.1f, 0.669f);

    private static readonly Vector3 Sideways = new(0.669f, 0f, -0.743f);

    private readonly CharacterVisualController _rider;

    public PortraitStudio(World world)
        : this(world, world.Assets.Load<Template>("templates/still_rider.json").Create())
    {
    }

    private PortraitStudio(World world, SceneObject rider)
        : base(world, "studio for riders", rider)
    {
        _rider = new CharacterVisualController();
        _rider.MakeOthers();
        rider.Components.Add(_rider);
    }

    /// <summary>Dresses the rider. He takes his pose in the next frame.</summary>
    public void Show(int head, int torso, bool isMale)
    {
        _rider.SetGenderTo(isMale);
        int[] worn = new int[Enum.GetValues<ItemEquipmentSlot>().Length];
        (worn[(int)ItemEquipmentSlot.Head], worn[(int)ItemEquipmentSlot.Torso]) = (head, torso);
        _rider.ForceWearItems(worn);
    }

    protected override void Aim()
    {
        if (_rider.Object.FindBelow(RiderParts.NameOf(ItemEquipmentSlot.Head))?.Get<SkinnedMeshRenderer>()?.FindCorners() is not { Length: > 0 } hat) return;

        // The hat touches the top of the picture, however wide it is.
        Bounds room = Bounds.Of(hat);
        float width = hat.Max(static corner => Vector3.Dot(corner, Sideways)) - hat.Min(static corner => Vector3.Dot(corner, Sideways));
        Aim([.. hat, room.Centre with { Y = MathF.Min(Breast, room.Max.Y - width) }], Side, margin: 1f);
    }
}
