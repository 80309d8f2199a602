/*
 * Names the sides or middle that a text is aligned to.
 */
namespace Korvalo.Engine.UI;

public enum TextAlignment
{
    Left,
    Centre,
    Right,
}
