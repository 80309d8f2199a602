/*
 * Builds the stands of a ramp while the caller walks along it: IsDue tells when the next one has
 * its place, and AddStand builds it. Stand works out the directions and ends of one stand, then
 * AddStand lays the beam under the deck and picks legs, forks or chains by the type. Beams go into
 * one Messi, chains are only noted as places, and the number of records is the index of the next
 * stand. Measured leg lengths are written back into the support settings, so one stand can change
 * those after it.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;
using static Korvalo.Game.Scenery.Ramps.RampCreator.SupportBeams;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>The stands along a ramp, each of which carries both edges of the deck.</summary>
internal sealed class RampStands(RampPlan plan, Func<Vector3, Vector3, float>? measureLeg = null)
{
    /// <summary>In degrees. A deck that stands on its side can't lie on a beam.</summary>
    private const float SteepestBeam = 80f;

    private readonly RampCreator.SupportBeams _beams = plan.Supports;

    public Messi Beams { get; } = new();

    public List<HangingPlace> Chains { get; } = [];

    public List<RampCreator.SupportStandRecord> Records { get; } = [];

    private float BeamWidth => _beams.BeamWidth;

    /// <summary>Whether the next stand has its place here or before.</summary>
    public bool IsDue(float x01)
    {
        int next = Records.Count;
        if (plan.Ramp.CreateSolid || !_beams.CreatSupportBeams || _beams.Type == SupportBeamType.ConstructionScaffolding) return false;
        // Only the next place is tested, so places must rise to count: after 0.6, one at 0.3 is
        // due at once.
        return next < _beams.NumberOfOfStands && GetPlace(next) <= x01;
    }

    /// <param name="levelForward">The way of the level's route there, in the ramp's own space.</param>
    public void AddStand(float x01, in RampSection cut, Vector3 levelForward)
    {
        var stand = new Stand(plan, x01, cut, levelForward, Records.Count);
        Records.Add(new RampCreator.SupportStandRecord(Records.Count, x01, stand.Centre, stand.Right, stand.LegDirection, stand.LegAxis));
        if (_beams.Type == SupportBeamType.SideMount)
        {
            AddSideBeam(stand, levelForward);
            return;
        }

        MeasureLegs(stand, cut.Point);
        // The beam reaches out by the whole overhang, the legs by half of it: at width 4 and
        // overhang 1, it ends 3 m from the centre and they stand at 2.5.
        float reach = plan.Ramp.Width / 2f + _beams.SupportBeamOutsideAmount;
        float tilt = MathF.Abs(plan.TiltAt(x01));
        if (tilt <= SteepestBeam)
            AddBeam(stand.Centre + stand.Across * reach, stand.Centre - stand.Across * reach, stand.Down, drawEnds: true);

        switch (_beams.Type)
        {
            // A stand this steep got no beam above either, so only its record remains.
            case SupportBeamType.Single when tilt > SteepestBeam:
                break;
            case SupportBeamType.Single:
                AddLegs(stand, stand.LegDirection.TurnAbout(stand.LegAxis, stand.Single.Angle), stand.Single.Length);
                break;
            case SupportBeamType.Chain:
                Chains.Add(new HangingPlace(stand.LeftTop, stand.Down, stand.Heading));
                Chains.Add(new HangingPlace(stand.RightTop, stand.Down, stand.Heading));
                break;
            // The angle counts for both types; with next to no spread they go to the default and
            // get plain legs.
            case SupportBeamType.AFork or SupportBeamType.Cylinder when _beams.VerticalBeamAngle >= 0.01f:
                AddFork(stand, cut.Forward);
                break;
            default:
                AddLegs(stand, stand.LegDirection, _beams.VerticalBeamLenght);
                break;
        }
    }

    /// <summary>The share of the ramp at which a stand is built; beyond the ramp where nobody says.</summary>
    private float GetPlace(int stand)
    {
        int count = _beams.NumberOfOfStands;
        // Five stands come at 0.01, 0.25, 0.5, 0.75 and 0.99. A single one is taken first, as
        // count - 1 would be zero.
        if (!_beams.OverrideStandPositions) return count == 1 ? 0.5f : Math.Clamp(stand / (count - 1f), 0.01f, 0.99f);
        if (count == 1 && _beams.OverridedPosition > 0f) return _beams.OverridedPosition;
        // A place at infinity is never reached, so the stands end at the first one without a
        // place.
        return _beams.OverridedPositionArray is { } places && stand < places.Length ? places[stand] : float.PositiveInfinity;
    }

    private void MeasureLegs(in Stand stand, Vector3 point)
    {
        if (measureLeg is null) return;
        bool isSingle = stand.HasOwnLegs;
        Vector3 way = isSingle ? (-Vector3.UnitY).TurnAbout(Vector3.UnitX, stand.Single.Angle) : -Vector3.UnitY;
        // Starts half a metre back from the deck and adds one, so the leg ends in the ground:
        // ground 5 m below the deck measures 5.5 and gives 6.5.
        float length = measureLeg(point - way * 0.5f, way) + 1f;
        // Own legs keep their own length. The shared one only grows: a need of 6.5 raises 4 to
        // 6.5, and a later need of 5 leaves it there. Single takes it too, because it was filled
        // before the measuring.
        if (isSingle) stand.Single.Length = length;
        else stand.Single.Length = _beams.VerticalBeamLenght = MathF.Max(_beams.VerticalBeamLenght, length);
    }

    private void AddSideBeam(in Stand stand, Vector3 levelForward)
    {
        // The longer end is on the left of the level's route, whichever way the ramp leads.
        Vector3 right = Vector3.Dot(stand.Right, levelForward.TurnAbout(Vector3.UnitY, 90f)) < 0f ? -stand.Right : stand.Right;
        float half = plan.Ramp.Width / 2f;
        Vector3 rightEnd = stand.Centre + right * (half + _beams.RightOverAbount);
        Vector3 leftEnd = stand.Centre - right * (half + _beams.LeftOverAbount);
        AddBeam(rightEnd, leftEnd, stand.Down, drawEnds: true);
    }

    private void AddLegs(in Stand stand, Vector3 direction, float length)
    {
        Vector3 up = direction.TurnAbout(Vector3.UnitX, 90f);
        AddBeam(stand.RightTop, stand.RightTop + direction * length, up);
        AddBeam(stand.LeftTop, stand.LeftTop + direction * length, up);
    }

    /// <summary>Two legs on each side that spread along the ramp, with braces between them.</summary>
    private void AddFork(in Stand stand, Vector3 forward)
    {
        // Legs that follow the ramp spread along its slope, others along the level.
        Vector3 ahead = _beams.SupportBeamDown == Down.Ramp ? forward : stand.Heading;
        var fork = new Fork(ahead, stand.Right, stand.LegDirection, _beams.VerticalBeamLenght, _beams.VerticalBeamAngle,
            _beams.DistanceBetweenHorizontalBeams, _beams.HorizontalBeamAngle);
        foreach (Vector3 top in (ReadOnlySpan<Vector3>)[stand.LeftTop, stand.RightTop])
        {
            foreach ((Vector3 from, Vector3 to) in fork.GetBeams(top)) AddBeam(from, to, -stand.Down);
        }
    }

    private void AddBeam(Vector3 from, Vector3 to, Vector3 up, bool drawEnds = false) =>
        plan.AddBeam(Beams, new BoxSegment(from, to, up, BeamWidth) { DrawEnds = drawEnds });

    /// <summary>The directions of one stand.</summary>
    private readonly struct Stand
    {
        public Stand(RampPlan plan, float x01, in RampSection cut, Vector3 levelForward, int index)
        {
            RampCreator.SupportBeams beams = plan.Supports;
            Heading = (cut.Forward with { Y = 0f }).ToDirection();
            // A heading of (0, 0, 1) gives (1, 0, 0). A deck that leads straight up has no heading
            // to turn, so it takes the x axis.
            Right = Heading == Vector3.Zero ? Vector3.UnitX : new Vector3(Heading.Z, 0f, -Heading.X);
            RampCreator.SingleSupportBeamParameters[] own = beams.SingleSupportBeamParameters ?? [];
            HasOwnLegs = beams.UseSingleSupportBeams && index < own.Length;
            Single = HasOwnLegs ? own[index] : new RampCreator.SingleSupportBeamParameters { Length = beams.VerticalBeamLenght };

            // Half a beam below the underside: thickness 0.2 and a beam of 0.4 put the centre 0.4
            // below the deck. Right must be set by now, since Left comes from it.
            Vector3 below = cut.Forward.TurnAbout(Left, -90f) * (beams.BeamWidth / 2f + plan.Ramp.Thickness);
            if (Single.CreateSupportAbove) below = Vector3.UnitY * (beams.BeamWidth / 2f);
            // Turns either offset round, so this comes after the choice above and before Down is
            // taken from it.
            if (Vector3.Dot(cut.Forward, levelForward) < 0f) below = -below;
            Down = below.ToDirection();
            Centre = cut.Point + below;
            Across = beams.UseSingleSupportBeams ? Right.TurnAbout(cut.Forward, plan.TiltAt(x01)) : Right;
            LegDirection = beams.SupportBeamDown == RampCreator.SupportBeams.Down.Ramp ? Down : -Vector3.UnitY;
            LegAxis = beams.SupportBeamDown == RampCreator.SupportBeams.Down.Ramp ? Left : Vector3.UnitX;

            Vector3 half = Across * ((beams.SupportBeamOutsideAmount + plan.Ramp.Width) / 2f);
            (LeftTop, RightTop) = (Centre - half, Centre + half);
        }

        /// <summary>The way ahead on the map; zero where it leads straight up.</summary>
        public Vector3 Heading { get; }

        public Vector3 Right { get; }

        public Vector3 Left => -Right;

        /// <summary>Away from what is ridden on.</summary>
        public Vector3 Down { get; }

        /// <summary>The middle of the beam under the deck.</summary>
        public Vector3 Centre { get; }

        /// <summary>To the right along that beam, which leans with the deck where the stand has single legs.</summary>
        public Vector3 Across { get; }

        public Vector3 LeftTop { get; }

        public Vector3 RightTop { get; }

        public Vector3 LegDirection { get; }

        public Vector3 LegAxis { get; }

        public bool HasOwnLegs { get; }

        public RampCreator.SingleSupportBeamParameters Single { get; }
    }
}
