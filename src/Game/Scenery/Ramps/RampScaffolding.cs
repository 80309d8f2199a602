/*
 * Sizes a scaffolding to a ramp and adds it to a Messi. The constructor samples the deck once, for
 * the box around it and for the line on which poles lie below it. MeasureGround writes the reach
 * to the ground into the support settings, from which AddTo reads it, so it must come first if it
 * is to count. AddTo divides the box into columns and levels, lays poles where columns meet the
 * deck, and has the grid add itself.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>Scaffolding around a ramp, with a pole under the deck at each pair of columns.</summary>
internal sealed class RampScaffolding
{
    private const int SampleCount = 400;

    /// <summary>More columns or levels than this nobody could see apart.</summary>
    private const int MostDivisions = 40;

    private readonly RampPlan _plan;
    private readonly RampCreator.SupportBeams _beams;
    private readonly Bounds _room;

    /// <summary>The way that poles take under the deck.</summary>
    private readonly Vector3[] _underside = new Vector3[SampleCount + 1];

    public RampScaffolding(RampPlan plan)
    {
        _plan = plan;
        _beams = plan.Supports;
        _room = Bounds.Of([Vector3.Zero]);
        // Half a pole more than the deck is thick, so that a pole's upper face touches the
        // underside.
        float below = plan.Ramp.Thickness + _beams.ScalloldingBasePoleWidth / 2f;
        Vector3 before = plan.Shape.GetPoint(0f);
        for (int i = 0; i <= SampleCount; i++)
        {
            float x01 = i / (float)SampleCount;
            Vector3 point = plan.Shape.GetPoint(x01);
            Vector3 way = i > 0 ? point - before : plan.Shape.GetPoint(1f / SampleCount) - point;
            _underside[i] = plan.Cut(x01, point, way.ToDirection()).At(0f, -below);
            _room = _room.Include(point);
            before = point;
        }
    }

    /// <summary>
    /// A loop drifts from half a width left to half a width right, which with the deck's own half
    /// makes a whole width to each side.
    /// </summary>
    private float HalfWidth => _plan.Ramp.Width * (_plan.Ramp.RampType == RampCreator.RampType.Loop ? 1f : 0.5f) + _plan.Border.Width;

    /// <summary>Measures how far it must reach below the lowest place of the ramp.</summary>
    /// <param name="measureLeg">Metres to the ground from a place, in a direction.</param>
    public void MeasureGround(Func<Vector3, Vector3, float> measureLeg)
    {
        float ground = 0f;
        for (int i = 0; i <= SampleCount; i += SampleCount / 50)
        {
            Vector3 point = _underside[i];
            float depth = measureLeg(point, -Vector3.UnitY);
            // A place whose leg is as long as LongestLeg or longer is left out, and the ground
            // starts at 0, so it can only go down. A place at height 2 with 5 m below it gives -3.
            if (depth < RampCreator.LongestLeg) ground = MathF.Min(ground, point.Y - depth);
        }

        _beams.ScaffoldingExtraLengthOnBottom = MathF.Abs(_room.Min.Y - ground);
    }

    public RampCreator.ScaffoldingRecord AddTo(Messi messi, RandomSource random, SafeNumbers values)
    {
        float height = _room.Size.Y + _beams.ScaffoldingExtraLengthOnTop + _beams.ScaffoldingExtraLengthOnBottom;
        float length = _room.Size.Z;
        ScaffoldingGrid grid = _beams.ScaffoldingUseAutoSize ? DivideEvenly(length, height, values) : Divide(length, height, values);
        grid.Base = new Vector3(0f, _room.Min.Y - _beams.ScaffoldingExtraLengthOnBottom, _room.Min.Z);
        grid.Side = Vector3.UnitX * HalfWidth;
        grid.BasePoleWidth = _beams.ScalloldingBasePoleWidth;
        grid.SupportPoleWidth = _beams.ScaffoldingSupportPoleWidth;
        grid.DiagonalShare = _beams.ScaffoldingDiagonalPercentage01;
        grid.DrawCornerBricks = _beams.ScaffoldingDrawCornerBricks;
        grid.CornerBrickWidth = _beams.ScaffoldingCornerBrickWidth;
        grid.IsTrimmed = _beams.ScaffoldingTrimAboveStructure;
        grid.WrapsTexture = true;
        grid.FlipUV = _plan.Border.FlipUV;

        float top = height;
        for (int column = 0; column < grid.ColumnHeights.Length; column++)
        {
            float? deck = AddPoles(messi, grid.Base.Z + grid.SpanLength * column);
            // Heights count from the base: a pole at 1.5 over a base at -3 gives 4.5. A column
            // that misses the deck keeps the height of the one before, or the full height if none
            // has met it yet.
            if (grid.IsTrimmed && deck is not null) top = deck.Value - grid.Base.Y;
            grid.ColumnHeights[column] = top;
        }

        grid.AddTo(messi, random);
        Vector3 bottom = grid.Base + Vector3.UnitZ * (grid.SpanLength * (grid.ColumnHeights.Length - 1) / 2f);
        return new RampCreator.ScaffoldingRecord(IsBuilt: true, bottom, bottom + Vector3.UnitY * height);
    }

    private ScaffoldingGrid Divide(float length, float height, SafeNumbers values)
    {
        (float wantedSpan, float wantedLevel) = (_beams.ScaffoldingHorizontalDivision, _beams.ScaffoldingVerticalDivision);
        float span = values.Keep(nameof(_beams.ScaffoldingHorizontalDivision), wantedSpan, length / MostDivisions, 1000f);
        float level = values.Keep(nameof(_beams.ScaffoldingVerticalDivision), wantedLevel, height / MostDivisions, 1000f);
        // Rounded up, so the grid may reach past the ramp: 10 m in spans of 3 give 4 spans and 5
        // columns, the last at 12.
        return new ScaffoldingGrid
        {
            SpanLength = span,
            LevelHeight = level,
            LevelCount = (int)MathF.Ceiling(height / level),
            ColumnHeights = new float[(int)MathF.Ceiling(length / span) + 1],
        };
    }

    private ScaffoldingGrid DivideEvenly(float length, float height, SafeNumbers values)
    {
        int finest = Math.Max(1, (int)MathF.Ceiling(MathF.Max(length, height) / MostDivisions));
        int target = values.Keep(nameof(_beams.ScaffoldingAutoSizeTargetDivision), _beams.ScaffoldingAutoSizeTargetDivision, finest, 1000);
        // Spans are stretched to fit: 10 m at a target of 3 give 3 spans of 3.33. A length well
        // under half the target gives none, which leaves one column and a span of 0 instead of a
        // division by zero.
        int spans = Numbers.Round(length / target);
        int levels = Numbers.Round(height / target);
        return new ScaffoldingGrid
        {
            SpanLength = spans > 0 ? length / spans : 0f,
            LevelHeight = levels > 0 ? height / levels : 0f,
            LevelCount = levels > 0 ? levels + 1 : 0,
            ColumnHeights = new float[spans + 1],
        };
    }

    /// <summary>Lays poles under the deck wherever it passes a pair of columns. Answers the height of the uppermost.</summary>
    private float? AddPoles(Messi messi, float z)
    {
        // The underside of a deck that slopes begins and ends a little beside its upper side.
        (float first, float last) = (_underside.Min(static point => point.Z), _underside.Max(static point => point.Z));
        // A column less than a metre beyond either end is moved a millimetre inside it, so it
        // still finds a crossing below.
        if (z > first - 1f && z < last + 1f) z = Math.Clamp(z, first + 0.001f, last - 0.001f);

        float? highest = null;
        for (int i = 1; i < _underside.Length; i++)
        {
            (Vector3 a, Vector3 b) = (_underside[i - 1], _underside[i]);
            // Only a step with its ends on different sides of z counts, which also keeps the
            // division below from dividing by zero. A loop passes the same z more than once and
            // gets a pole each time.
            if ((a.Z < z) == (b.Z < z)) continue;
            Vector3 place = Vector3.Lerp(a, b, (z - a.Z) / (b.Z - a.Z)) with { X = 0f };
            Vector3 reach = Vector3.UnitX * HalfWidth;
            _plan.AddBeam(messi, new BoxSegment(place + reach, place - reach, Vector3.UnitY, _beams.ScalloldingBasePoleWidth));
            highest = MathF.Max(highest ?? float.MinValue, place.Y);
        }

        return highest;
    }
}
