using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering.Effects;

internal static class SpriteFacings
{
    /// <summary>The sides of a square of one metre that stands at a place and looks the way it should.</summary>
    public static (Vector3 Right, Vector3 Up) FindAxes(this SpriteFacing facing, Transform place, in Matrix4x4 eye)
    {
        ref readonly Matrix4x4 own = ref place.LocalToWorld;
        if (facing == SpriteFacing.Fixed) return (new Vector3(own.M11, own.M12, own.M13), new Vector3(own.M21, own.M22, own.M23));

        Vector3 scale = place.Scale;
        var right = new Vector3(eye.M11, eye.M12, eye.M13);
        if (facing == SpriteFacing.Upright) return ((right with { Y = 0f }).ToDirection() * scale.X, Vector3.UnitY * scale.Y);
        return (right.ToDirection() * scale.X, new Vector3(eye.M21, eye.M22, eye.M23).ToDirection() * scale.Y);
    }
}
