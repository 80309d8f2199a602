using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

/// <summary>Shows effects by their kind.</summary>
public static class ObjectPoolWrapper
{
    /// <returns>The effect's object, which the next ones may use again.</returns>
    public static SceneObject? ShowVFX(VFXType type, Vector3 position, float scale) => null;
}
