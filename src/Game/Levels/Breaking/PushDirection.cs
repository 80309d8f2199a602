using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Breaking;

/// <summary>Where broken things fly, each a little differently.</summary>
public abstract class PushDirection
{
    public bool UseForceDirection;

    /// <summary>Ahead of this one.</summary>
    public SceneObject? ForceDirectionTransform;

    /// <summary>Degrees to either side.</summary>
    public float ForceRandomYAngle;

    /// <summary>Degrees about the way ahead of the world.</summary>
    public float ForceRandomZAngle;

    internal Vector3 Vary(Vector3 direction)
    {
        float y = Draw(ForceRandomYAngle), z = Draw(ForceRandomZAngle);
        return Vector3.Transform(direction, Rotations.FromEuler(new Vector3(0f, y, z)));
    }

    private static float Draw(float most) => RandomSource.Shared.Between(-most, most);
}
