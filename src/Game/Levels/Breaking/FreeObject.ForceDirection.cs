/*
 * Gives FreeObject its own type of push settings, with all behaviour inherited from PushDirection.
 */
namespace Korvalo.Game.Levels.Breaking;

public sealed partial class FreeObject
{
    public sealed class ForceDirection : PushDirection;
}
