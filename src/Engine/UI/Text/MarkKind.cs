/*
 * Tells marks apart by what they change or insert.
 */
namespace Korvalo.Engine.UI.Text;

internal enum MarkKind
{
    Bold,
    Size,
    Colour,
    Alpha,
    Uppercase,
    Lift,
    Gradient,
    Icon,
}
