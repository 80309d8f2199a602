using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>Says where a virtual camera stands.</summary>
public abstract class CameraBody
{
    /// <param name="target">What the camera follows, if anything.</param>
    /// <param name="seconds">The time since the last call.</param>
    /// <param name="cuts">True where the camera is to be in its place at once.</param>
    internal abstract void Move(Transform camera, SceneObject? target, Vector3 up, float seconds, bool cuts);
}
