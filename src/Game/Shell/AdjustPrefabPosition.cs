using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

/// <summary>For those who build levels: moves and turns several objects alike, each along its own axes.</summary>
public sealed class AdjustPrefabPosition : Component
{
    public SceneObject[] gameObjects = [];

    public Vector3 PositionOffset;

    /// <summary>In degrees.</summary>
    public Vector3 RotationOffset;

    public void SetNewPosition()
    {
        foreach (SceneObject each in gameObjects)
        {
            each.Transform.Position += each.Transform.ToWorldDirection(PositionOffset);
            each.Transform.LocalRotation *= Rotations.FromEuler(RotationOffset);
        }
    }
}
