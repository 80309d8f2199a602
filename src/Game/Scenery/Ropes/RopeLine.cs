/*
 * Builds a line renderer, dresses it with a width and a material, and only then hangs it under the
 * parent in an object of its own. RopeGenerator passes an empty list here and fills the line's
 * points afterwards, whenever an end has moved.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>Makes the objects that show ropes.</summary>
internal static class RopeLine
{
    /// <summary>For ropes that nobody gives a material.</summary>
    private static readonly Material Hemp = CreateHemp();

    /// <param name="points">Places in the world.</param>
    public static LineRenderer Add(SceneObject parent, string name, List<Vector3> points, float width, Material? material)
    {
        var line = new LineRenderer { Points = points };
        Dress(line, width, material);
        parent.Children.Add(new SceneObject(name) { IsGenerated = true, Components = { line } });
        return line;
    }

    public static void Dress(LineRenderer line, float width, Material? material)
    {
        line.Widths = Curve.Constant(width);
        // Lines without a material all get the one Hemp instance, so altering it for one rope
        // would alter the others.
        line.Material = material ?? Hemp;
    }

    private static Material CreateHemp()
    {
        var hemp = new Material { Name = "hemp", Colour = Colour.FromHex("#C79A5E") };
        hemp.Set("_Rough", 0.9f);
        return hemp;
    }
}
