using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>A spin: how hard and about which axis. Its unit depends on <see cref="ForceMode"/>.</summary>
public sealed class AddTorqueParameters
{
    /// <summary>Takes the magnitude from the range instead of the fixed one.</summary>
    public bool UseRandomTorque;

    /// <summary>The least and the greatest.</summary>
    public Vector2 MinMaxTorqueMagnitude = new(1000f, 2000f);

    public float TorqueMagnitude = 1000f;

    public ForceMode ForceMode = ForceMode.Impulse;

    /// <summary>Any axis, whatever the one below says.</summary>
    public bool useRandomTorqueDirection;

    /// <summary>Spins about its forward direction. Without it that is the world's.</summary>
    public Transform? CustomTorqueTransform;

    public Vector3 GetTorque()
    {
        Vector3 axis = useRandomTorqueDirection ? Helpers.RandomUnitVector : CustomTorqueTransform?.Forward ?? Vector3.UnitZ;
        return axis * (UseRandomTorque ? MinMaxTorqueMagnitude.GetNextRandom() : TorqueMagnitude);
    }
}
