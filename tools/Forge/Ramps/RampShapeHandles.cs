/*
 * Chooses the handles for dragging a ramp's shape by its RampType: a curve goes to RampShapeDrag,
 * a circle or a loop to RampArcDrag, each with the numbers of its own shape. Without a ramp, or
 * for another type, the result is null, so callers have to check it.
 */
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Ramps;

/// <summary>Finds the handles that fit a ramp.</summary>
public static class RampShapeHandles
{
    /// <returns>None where the ramp has no shape yet.</returns>
    public static IRampShapeHandles? Create(RampCreator? ramp)
    {
        if (ramp is null) return null;
        RampCreator.RampParameters shape = ramp.RampParams;
        return shape.RampType switch
        {
            RampCreator.RampType.Curve => RampShapeDrag.Create(ramp, shape.Length, shape.Height, shape.CustomCurve),
            RampCreator.RampType.Circle =>
                RampArcDrag.Circle(ramp, shape.CircleData.Radius, shape.CircleData.StartAngle, shape.CircleData.InscribedAngle),
            RampCreator.RampType.Loop => RampArcDrag.Loop(ramp, shape.LoopData.Radius, shape.LoopData.ShiftLength, shape.Width),
            _ => null,
        };
    }
}
