using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>Goes along a ramp and builds all that there is to see of it, in the ramp's own space.</summary>
public sealed class RampBuild
{
    private const int SampleCount = 9999;

    /// <summary>Metres by which the deck may lie beside its way before it gets another cut.</summary>
    private const float LargestGap = 0.1f;

    private readonly RampPlan _plan;
    private readonly RampDeck _deck;
    private readonly RampPlanks? _planks;
    private readonly RampTruss? _truss;
    private readonly RampStands _stands;
    private RampSection _last;
    private float _lastTilt;

    /// <param name="measureLeg">Metres to the ground from a place, in a direction: given where legs are to be measured.</param>
    public RampBuild(RampPlan plan, RandomSource random, Func<Vector3, Vector3, float>? measureLeg = null)
    {
        _plan = plan;
        if (plan.Ramp.UsePlanks) _planks = new RampPlanks(plan, random);
        if (plan.UnderStructure.CreateUnderStructure) _truss = new RampTruss(plan);
        _stands = new RampStands(plan, measureLeg);

        Vector3 start = plan.Shape.GetPoint(0f);
        _last = plan.Cut(0f, start, (plan.Shape.GetPoint(0.001f) - start).ToDirection());
        _deck = new RampDeck(plan, _last);
        AddEnd(_last, way: 1f);

        for (int i = 0; i <= SampleCount; i++) AddSample(i / (float)SampleCount, isEnd: i is 0 or SampleCount);
        _deck.Finish(_last);
        AddEnd(_last, way: -1f);
    }

    /// <summary>What is ridden on: rings of two points.</summary>
    public Messi Surface => _deck.Surface;

    /// <summary>Beams across the ends of the deck; nothing where there are none.</summary>
    public Messi Ends { get; } = new();

    /// <summary>All beams of the stands.</summary>
    public Messi Stands => _stands.Beams;

    public IReadOnlyList<RampCreator.SupportStandRecord> StandRecords => _stands.Records;

    public IReadOnlyList<HangingPlace> Chains => _stands.Chains;

    /// <summary>Deck and underside.</summary>
    public Messi TakeBody() => _deck.TakeBody();

    /// <summary>Borders, or plain sides.</summary>
    public Messi TakeSides() => _deck.TakeSides();

    /// <summary>None for a ramp with a plain deck.</summary>
    public Messi? TakePlanks() => _planks?.Finish();

    /// <summary>None for a ramp without a lattice.</summary>
    public Messi? TakeTruss() => _truss?.Finish();

    private void AddSample(float x01, bool isEnd)
    {
        Vector3 point = _plan.Shape.GetPoint(x01);
        bool isStand = _stands.IsDue(x01);
        bool isPlank = _planks is not null && _planks.IsDue(point);
        bool isPost = _truss is not null && _truss.IsDue(point);
        bool isRing = isEnd || IsRingDue(x01, point);
        if (!isStand && !isPlank && !isPost && !isRing) return;

        Vector3 way = (point - _last.Point).ToDirection();
        RampSection cut = way == Vector3.Zero ? _last : _plan.Cut(x01, point, way, _last.Side);
        if (isStand) _stands.AddStand(x01, cut, GetRouteForward(x01));
        if (isPlank) _planks!.AddPlank(cut);
        if (isPost) _truss!.AddPost(cut);
        if (!isRing) return;

        _planks?.AddRing(cut);
        _deck.AddRing(cut, Vector3.Distance(_last.Point, point));
        _last = cut;
        _lastTilt = _plan.TiltAt(x01);
    }

    /// <summary>Straight stretches need no cuts between their ends.</summary>
    private bool IsRingDue(float x01, Vector3 point)
    {
        Vector3 way = point - _last.Point;
        float distance = way.Length();
        if (distance >= (_plan.Ramp.OverridePresision ? _plan.Ramp.TriOptimization_MaxLength : 999f)) return true;
        float turn = MathF.Max(Vectors.AngleBetween(_last.Forward, way), MathF.Abs(_plan.TiltAt(x01) - _lastTilt));
        return distance * MathF.Sin(turn * Rotations.ToRadians) >= LargestGap;
    }

    private Vector3 GetRouteForward(float x01)
    {
        if (!_plan.FollowsPath) return Vector3.UnitZ;
        return (_plan.Shape.GetPathPosition(x01 + 0.001f) - _plan.Shape.GetPathPosition(x01 - 0.001f)).ToDirection();
    }

    /// <summary>A beam that reaches from a little above the deck down to its underside.</summary>
    /// <param name="way">1 at the start of the ramp, -1 at its end: where the ramp is.</param>
    private void AddEnd(in RampSection cut, float way)
    {
        RampCreator.RampEndParameters ends = _plan.Ends;
        if (!ends.DrawRampEnds) return;
        float half = _plan.Ramp.Width / 2f + 0.01f;
        float height = _plan.Ramp.Thickness + ends.StepHeight;
        Vector3 middle = cut.At(0f, (ends.StepHeight - _plan.Ramp.Thickness) / 2f) + cut.Forward * (way * (ends.Length / 2f - 0.01f));
        var beam = new BoxSegment(middle - cut.Side * half, middle + cut.Side * half, cut.Up, ends.Length, height);
        _plan.AddBeam(Ends, beam with { DrawEnds = true, UvScale = ends.UVScale });
    }
}
