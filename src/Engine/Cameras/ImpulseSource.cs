using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>Sends impulses to all cameras that listen, however far away they are.</summary>
public sealed class ImpulseSource : Component
{
    /// <summary>One bit for each channel.</summary>
    public int Channel = 1;

    /// <summary>Seconds until an impulse has died away. Real time: a standing game shakes too.</summary>
    public float Duration = 0.25f;

    /// <summary>Throws the cameras in a direction of their own axes, by about so many metres at first.</summary>
    public void Fire(Vector3 velocity) =>
        World.CameraRig.Add(new Impulse(velocity, Channel, World.Clock.UnscaledTime, MathF.Max(Duration, 0.01f)));
}
