using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Pools;

/// <summary>Shows effects by their kind.</summary>
public static class ObjectPoolWrapper
{
    /// <summary>Answers what shows it; nothing for an unknown kind.</summary>
    public static SceneObject? ShowVFX(VFXType type, Vector3 position, float scale) => type switch
    {
        VFXType.Explosion => ObjectPool.Instance?.SetExplosion(position, scale),
        VFXType.Debris => ObjectPool.Instance?.SetDebris(position, scale),
        VFXType.Plank => ObjectPool.Instance?.SetPlankBreaks(position, scale, playsound: false),
        _ => null,
    };
}
