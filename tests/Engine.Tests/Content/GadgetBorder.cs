/*
 * A nested value whose differing defaults show which field a file left alone.
 */
namespace Korvalo.Engine.Tests.Content;

public sealed class GadgetBorder
{
    public float Width = 1f;
    public float Height = 2f;
}
