using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>The arm that holds a wheel. It turns so that it always points at it.</summary>
public sealed class SwingArm : WheelFollower
{
    /// <summary>Degrees between the arm as it was modelled and the line to its wheel.</summary>
    public float DeltaAngle = -10f;

    public bool UseFrontWheel;

    public void CopyValuesFromAnotherSwingArm(SwingArm another) => (DeltaAngle, UseFrontWheel) = (another.DeltaAngle, another.UseFrontWheel);

    protected override void OnLateFrame()
    {
        Transform? wheel = UseFrontWheel ? FrontWheelTransform : RearWheelTransform;
        if (wheel is null) return;
        Vector3 up = Ghost?.Body.Transform.Up ?? Bike?.Up ?? Transform.Parent!.Up;
        float angle = Vectors.SignedAngle(up, wheel.Position - Transform.Position, -Transform.Right);
        Transform.LocalRotation = Rotations.About(Vector3.UnitX, DeltaAngle - angle);
    }

    private Transform? FrontWheelTransform => OnShow?.FrontWheel ?? Ghost?.FrontWheelTransform ?? Bike?.GetFrontVisualWheel();

    private Transform? RearWheelTransform => OnShow?.RearWheel ?? Ghost?.RearWheelTransform ?? Bike?.GetRearVisualWheel();
}
