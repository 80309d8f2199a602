/*
 * Single bits that combine: Both is 1 | 2 = 3.
 */
namespace Korvalo.Engine.UI;

[Flags]
public enum ScrollAxes
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,
    Both = Horizontal | Vertical,
}
