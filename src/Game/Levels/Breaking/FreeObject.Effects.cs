/*
 * Plays the sounds and shows the particles of breaking, doing nothing where the sound controller
 * or object pool is absent.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Breaking;

/// <content>How it is seen and heard to break.</content>
public sealed partial class FreeObject
{
    private static void Explode(SceneObject place, float scale)
    {
        SoundController.Instance?.PlayExplosionSound();
        ObjectPool.Instance?.SetExplosion(place.Transform.Position, scale);
    }

    /// <summary>
    /// Silent because it runs for piece after piece; Shatter sounds once, at the first entry of a
    /// list.
    /// </summary>
    private static void Splinter(SceneObject piece, float scale) => ObjectPool.Instance?.SetPlankBreaks(piece.Transform.Position, scale, playsound: false);

    private static void Shatter() => SoundController.Instance?.PlayBoxShatterSound();
}
