using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Cameras;

/// <summary>A virtual camera that comes into the picture, over those that were there before.</summary>
internal readonly record struct CameraBlend(VirtualCamera Camera, float Length, float Time = 0f)
{
    public bool IsDone => Time >= Length;

    /// <summary>How much of the picture it has, from 0 to 1.</summary>
    public float Weight => IsDone ? 1f : Numbers.SmoothStep(Time / Length);
}
