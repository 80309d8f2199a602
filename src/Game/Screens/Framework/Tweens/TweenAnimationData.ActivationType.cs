/*
 * Says whether an activation switches its target on or off.
 */
namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class TweenAnimationData
{
    public enum ActivationType
    {
        Activate = 0,
        Deactivate = 1,
    }
}
