using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Behaviours;

/// <summary>Stays upright, however its parents turn.</summary>
public sealed class KeepRotation : Component
{
    protected override void OnFrame() => Transform.Rotation = Quaternion.Identity;
}
