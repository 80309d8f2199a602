/*
 * Gadget.Shape has an abstract type, so a file must name the subclass.
 */
namespace Korvalo.Engine.Tests.Content;

public abstract class GadgetShape;

public sealed class GadgetBall : GadgetShape
{
    public float Radius = 0.5f;
}
