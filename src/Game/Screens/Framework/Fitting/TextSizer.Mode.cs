/*
 * Picks the axes that TextSizer resizes; the others keep their size.
 */
namespace Korvalo.Game.Screens.Framework.Fitting;

public sealed partial class TextSizer
{
    [Flags]
    public enum Mode
    {
        None = 0,
        Horizontal = 1,
        Vertical = 2,
        Both = Horizontal | Vertical,
    }
}
