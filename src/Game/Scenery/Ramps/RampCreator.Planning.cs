/*
 * Gathers all that a build needs into one RampPlan: cloned parameters in ranges that can be built,
 * the piece of route to follow, and the tilt. CreatePlan makes the shape first, because a tilt
 * that follows the route looks up places on that shape. Where route or tilt cannot be had, the
 * helpers return null and the ramp is planned without it. The material getters stand apart from
 * this and read the parameters directly.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>Reads the numbers, and what the level's route and the game's materials add to them.</summary>
public sealed partial class RampCreator
{
    /// <summary>
    /// An own material counts only where the choice is OverrideMaterial and one is set; otherwise
    /// RampData is asked. Without RampData the result is null, and Show then takes Plain.
    /// </summary>
    public Material? GetRampMaterial() => RampParams.OwnMaterial
        ?? (RampParams.UsePlanks ? RampData?.GetPlankMaterial(RampParams.PlankMaterial) : RampData?.GetRampMaterial(RampParams.Material));

    public Material? GetBorderMaterial() => BorderParams.OwnMaterial ?? RampData?.GetBorderMaterial(BorderParams.Material);

    public Material? GetSupportBeamMaterial() =>
        SupportBeamParams.OwnMaterial ?? RampData?.GetSupportStandMaterial(SupportBeamParams.Material);

    private Material? GetRampEndMaterial() => RampEndParams.OwnMaterial ?? RampData?.GetRampMaterial(RampEndParams.Material);

    private Material? GetUnderStructureMaterial() => RampData?.GetSupportStandMaterial(UnderStructureParams.Material);

    private RampPlan CreatePlan(SafeNumbers values)
    {
        RampParameters ramp = RampParams.ToSafe(values);
        // Arcs and loops neither bend along the route nor tilt, whatever the other settings say.
        bool hasDrawnHeights = ramp.RampType == RampType.Curve;
        RampTrack? track = FollowsPath && hasDrawnHeights ? FindTrack(ramp.Length) : null;
        var shape = new RampShape(ramp, track, LevelPath.Instance is { IsLegacyImplementation: true });
        return new RampPlan(shape, ramp)
        {
            FollowsPath = FollowsPath,
            Tilt = hasDrawnHeights && TiltParams.IsActive ? CreateTilt(shape, ramp.Length, values) : null,
            Border = BorderParams.ToSafe(values),
            Ends = RampEndParams.ToSafe(values),
            Supports = SupportBeamParams.ToSafe(values),
            UnderStructure = UnderStructureParams.ToSafe(values),
        };
    }

    /// <summary>The piece of the route that the ramp follows; none where the route is straight.</summary>
    private RampTrack? FindTrack(float length)
    {
        if (LevelPath.Find(World) is not { IsCurvedLevel: true } route)
        {
            // Ramps that lean follow every route, also a straight one.
            if (ShouldFollowLevelPath) D.LogError("Not Curved Level!!", this);
            return null;
        }

        Vector3[] path = route.GetPathStartingFromPosition(Transform.Position, length, ignoreY: !FollowPathYPosition);
        // Makes the points relative to the ramp, so that a point at the ramp's own position
        // becomes zero.
        if (path.Length > 0) return new RampTrack([.. path.Select(point => point - Transform.Position)]);
        D.LogError("Can't find LevelPath?!?! Make sure that level has startSpot & Goal.", this);
        return null;
    }

    private RampTilt? CreateTilt(RampShape shape, float length, SafeNumbers values)
    {
        // Negative angles are allowed as well, down to -90.
        float angle = values.Keep(nameof(TiltParams.MaxTiltAngle), TiltParams.MaxTiltAngle, -90f, 90f);
        if (TiltParams.Type == TiltParameters.TiltType.Curve)
            return values.Keep(nameof(TiltParams.TiltCurve), TiltParams.TiltCurve) is { } curve ? RampTilt.Draw(curve, angle) : null;

        if (LevelPath.Find(World) is not { IsCurvedLevel: true } route)
        {
            D.LogError("levelpath not found", this);
            return null;
        }

        float distance = values.Keep(nameof(TiltParams.DistanceToChangeAngle), TiltParams.DistanceToChangeAngle, 0f, 10000f);
        // The plan counts from 0 to 1, so metres become a share of the ramp: 15 metres on a ramp
        // of 30 are 0.5. The length comes from ToSafe, which asks for at least 0.1, so it does not
        // divide by zero.
        return RampTilt.Follow(TurnAt, angle, distance / length);

        // Takes a share of the ramp to its place in the world, then to the nearest place on the
        // route, and returns the route's angle there.
        float TurnAt(float x01)
        {
            Vector3 place = Transform.ToWorldPoint(shape.GetPoint(x01));
            return route.GetCurrentCurveAngle(route.GetClosestPathPosition(place).Percentage01.Clamp01());
        }
    }
}
