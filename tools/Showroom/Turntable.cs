using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom;

/// <summary>Turns its object slowly, so that all sides are seen.</summary>
internal sealed class Turntable : Component
{
    /// <summary>In degrees per second.</summary>
    public float Speed = 24f;

    protected override void OnFrame() =>
        Transform.LocalRotation = Rotations.About(Vector3.UnitY, Speed * World.Clock.FrameTime) * Transform.LocalRotation;
}
