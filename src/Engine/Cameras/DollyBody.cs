using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>Keeps a camera on a track, wherever it is told to stand there.</summary>
public sealed class DollyBody : CameraBody
{
    public SplineContainer? Track;

    /// <summary>Metres from the start of the track.</summary>
    public float Position;

    /// <summary>The length of the track in metres, 0 without one.</summary>
    public float Length => Track.OrNull()?.WorldLength ?? 0f;

    /// <summary>The position on the track that lies nearest to a point of the world.</summary>
    /// <param name="resolution">Places on each piece of the track that are compared at first.</param>
    public float FindNearest(Vector3 point, int resolution = 10)
    {
        if (!Track.IsAlive() || Track.Spline is not { } spline) return 0f;
        return spline.Nearest(Track.Transform.ToLocalPoint(point), resolution).T * Length;
    }

    internal override void Move(Transform camera, SceneObject? target, Vector3 up, float seconds, bool cuts)
    {
        if (Track.IsAlive() && Length > 0f) camera.Position = Track.WorldPosition(Position / Length);
    }
}
