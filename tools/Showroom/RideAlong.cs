using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom;

/// <summary>Carries a bike along z, its wheels turning, and back to the start when it has gone far enough.</summary>
internal sealed class RideAlong : Component
{
    private const float WheelRadius = 0.33f;

    /// <summary>In m/s.</summary>
    public float Speed = 9f;

    /// <summary>In metres from the origin, each way.</summary>
    public float Reach = 24f;

    protected override void OnFrame()
    {
        float step = Speed * World.Clock.FrameTime;
        Transform.Position += new Vector3(0f, 0f, step);
        foreach (string name in (ReadOnlySpan<string>)["wheel_front", "wheel_rear"])
        {
            if (Object.FindBelow(name) is { } wheel) wheel.Transform.LocalRotation *= Rotations.About(Vector3.UnitX, step / WheelRadius * Rotations.ToDegrees);
        }

        if (Transform.Position.Z > Reach) GoBack();
    }

    /// <summary>Effects that begin anew leave no trace from one end to the other.</summary>
    private void GoBack()
    {
        Transform.Position -= new Vector3(0f, 0f, 2f * Reach);
        Object.IsActiveItself = false;
        Object.IsActiveItself = true;
    }
}
