/*
 * Lists the sizes of a stand, whose numeric order sets board scale: Small 1, Medium 1.5, Large 2.
 */
namespace Korvalo.Game.Levels.Boards;

public sealed partial class GadsmeTheater
{
    public enum Size
    {
        Small,
        Medium,
        Large,
        Huge,
    }
}
