using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>All that a ramp is built from, in numbers that can be built. Everything lies in the ramp's own space.</summary>
public sealed record RampPlan(RampShape Shape, RampCreator.RampParameters Ramp)
{
    /// <summary>None for a ramp that can't lean.</summary>
    public RampTilt? Tilt { get; init; }

    /// <summary>The deck lies square to the way ahead, which may bend to the sides.</summary>
    public bool FollowsPath { get; init; }

    public RampCreator.BorderParameters Border { get; init; } = new();

    public RampCreator.RampEndParameters Ends { get; init; } = new();

    public RampCreator.SupportBeams Supports { get; init; } = new();

    public RampCreator.UnderStructureParameters UnderStructure { get; init; } = new();

    public bool HasBorders => Border.CreateBorder && !Ramp.CreateSolid && !Ramp.UsePlanks;

    public float TiltAt(float x01) => Tilt?.At(x01) ?? 0f;

    /// <summary>Adds a beam with the picture as all the ramp's beams have it.</summary>
    public void AddBeam(Messi beams, in BoxSegment beam) => (beam with { WrapsTexture = true, FlipUV = Border.FlipUV }).AddTo(beams);

    /// <summary>Cuts across the ramp.</summary>
    /// <param name="way">The direction of travel, of length 1.</param>
    /// <param name="lastSide">The side of the cut before, if there is one. It goes on where the way leads straight up, or back over the rider's head.</param>
    public RampSection Cut(float x01, Vector3 point, Vector3 way, Vector3 lastSide = default)
    {
        Vector3 side = Vector3.UnitX;
        if (FollowsPath)
        {
            side = new Vector3(way.Z, 0f, -way.X).ToDirection();
            if (side == Vector3.Zero) side = lastSide == Vector3.Zero ? Vector3.UnitX : lastSide;
            else if (Vector3.Dot(side, lastSide) < 0f) side = -side;
        }

        Vector3 up = way.TurnAbout(side, -90f);
        float tilt = TiltAt(x01);
        return new RampSection(point, way, side.TurnAbout(way, tilt), Ramp.CreateSolid ? Vector3.UnitY : up.TurnAbout(way, tilt));
    }
}
