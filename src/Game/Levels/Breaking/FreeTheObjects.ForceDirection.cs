/*
 * Gives FreeTheObjects its own type of push settings; PushDirection does the work.
 */
namespace Korvalo.Game.Levels.Breaking;

public sealed partial class FreeTheObjects
{
    public sealed class ForceDirection : PushDirection;
}
