using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels;

/// <summary>Lets wheels roll over a thing along a line that is evener than its surface.</summary>
internal static class RiddenLine
{
    private const float Width = 1.7f;
    private const float Thickness = 0.3f;

    /// <param name="line">Z and height of its points, as seen from the thing.</param>
    public static void Add(SceneObject thing, int layer, params ReadOnlySpan<Vector2> line)
    {
        for (int i = 1; i < line.Length; i++)
        {
            Vector2 way = line[i] - line[i - 1], middle = (line[i] + line[i - 1]) / 2f;
            var box = new BoxCollider { Centre = new Vector3(0f, -Thickness / 2f, 0f), Size = new Vector3(Width, Thickness, way.Length()) };
            var part = new SceneObject("Ridden") { Layer = layer, Components = { box } };
            part.Transform.SetLocalPose(new Vector3(0f, middle.Y, middle.X), Rotations.Look(new Vector3(0f, way.Y, way.X), Vector3.UnitY));
            thing.Children.Add(part);
        }
    }
}
