using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Behaviours;

/// <summary>Turns all the time.</summary>
public sealed class SimpleRotate : Component
{
    /// <summary>Degrees per second about its own axes.</summary>
    public Vector3 Delta;

    protected override void OnFrame() => Transform.LocalRotation *= Rotations.FromEuler(Delta * World.Clock.FrameTime);
}
