/*
 * Turns a stand frame and its sizes into geometry. Forks, single legs and chains go through
 * AddRow, which lays the beams and calls back at the top of each leg; drums and trusses walk the
 * row themselves, and scaffolding is left to ScaffoldingGrid. Beams collects what is drawn, apart
 * from the drums that AddDrums returns, while Solid takes boxes and Chains takes points. The
 * builders only append, so calling one twice doubles its parts.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Stands;

/// <summary>Gathers the beams of a row of stands.</summary>
internal sealed class StandShape(StandFrame frame)
{
    private readonly SupportStandCreator.UniversalParameters _size = frame.Size;

    public Messi Beams { get; } = new();

    /// <summary>What wheels can roll on.</summary>
    public List<BoxSegment> Solid { get; } = [];

    /// <summary>Where chains hang, places in the world.</summary>
    public List<Vector3> Chains { get; } = [];

    private float BeamWidth => _size.BeamWidth;

    public void AddForks(SupportStandCreator.AStandParameters look)
    {
        var fork = new Fork(frame.Forward, frame.Right, -frame.Up, _size.Length, look.VerticalBeamAngle, look.DistanceBetweenHorizontalBeams,
            look.HorizontalBeamAngle);
        // One fork serves the whole row, since GetBeams is given the top of each leg. LevelSide
        // keeps both legs of a stand equally high even where the row is rolled.
        AddRow(frame.LevelSide, top =>
        {
            foreach ((Vector3 from, Vector3 to) in fork.GetBeams(top)) AddBeam(from, to, frame.Up);
        });
    }

    public void AddSingles()
    {
        // Below a beam across, a leg begins at its lower side.
        Vector3 below = _size.CreateSingle ? Vector3.Zero : frame.Up * (BeamWidth / -2f);
        // The foot stays a full Length below the place, whatever the start: with Length 10 and
        // BeamWidth 0.4, a leg under a beam across runs from -0.2 to -10.
        AddRow(frame.Side, top => AddBeam(top + below, top - frame.Up * _size.Length, frame.Forward, drawEnds: _size.CreateSingle));
    }

    /// <summary>
    /// Chains.Add takes the place of a leg builder, so only the tops of the legs are noted, while
    /// AddRow still lays its beams. The overhang has an effect in single rows only.
    /// </summary>
    public void AddChains() => AddRow(frame.LevelSide, Chains.Add, overhang: 0.5f);

    /// <summary>Drums on posts. They are shown by themselves, since they have a material of their own.</summary>
    public List<Drum> AddDrums(SupportStandCreator.CylinderParameters look)
    {
        var drums = new List<Drum>();
        float ribbon = look.RibbonWidth;
        Vector3 side = frame.Right * (_size.Width / 2f), down = -frame.Up * look.Radius;
        for (int i = 0; i < frame.Count; i++)
        {
            drums.Add(new Drum(frame.At(i), side + frame.Right * look.OusideRibbonAmount, down * look.Radius, look.NumberOfSides - 1, look.UvScale));
            foreach (Vector3 aside in (ReadOnlySpan<Vector3>)[side, -side])
            {
                Vector3 top = frame.At(i) + aside;
                // The rims at both posts go into Beams and so share the material of the posts,
                // unlike the drum between them.
                new Drum(top, frame.Right * (ribbon / 2f), down * (look.Radius + ribbon), look.NumberOfSides - 1, look.UvScale).AddTo(Beams);
                Add(new BoxSegment(top, top - frame.Up * _size.Length, frame.Right, ribbon));
                if (i > 0) Add(new BoxSegment(top, frame.At(i - 1) + aside, frame.Up, ribbon) { DrawEnds = true });
            }
        }

        return drums;
    }

    public void AddScaffolding(SupportStandCreator.ConstructionScaffoldingParameters look, RandomSource random)
    {
        // One column more than there are spans: a Length of 30 divided by 7 gives 5 spans and 6
        // columns. The scaffolding is built once from the frame's place, however many stands the
        // row has.
        var columns = new float[(int)MathF.Ceiling(look.Length / look.ScaffoldingHorizontalDivision) + 1];
        Array.Fill(columns, look.Height);
        new ScaffoldingGrid
        {
            Base = frame.Place - frame.Up * look.Height,
            Forward = frame.Forward,
            ColumnUp = frame.Up,
            Side = frame.Right * (_size.Width / 2f),
            SpanLength = look.ScaffoldingHorizontalDivision,
            LevelHeight = look.ScaffoldingVerticalDivision,
            LevelCount = (int)MathF.Ceiling(look.Height / look.ScaffoldingVerticalDivision),
            ColumnHeights = columns,
            IsTrimmed = look.ScaffoldingTrimAboveStructure,
            BasePoleWidth = look.ScalloldingBasePoleWidth,
            SupportPoleWidth = look.ScaffoldingSupportPoleWidth,
            DiagonalShare = look.ScaffoldingDiagonalPercentage01,
            DrawCornerBricks = look.ScaffoldingDrawCornerBricks,
            CornerBrickWidth = look.ScaffoldingCornerBrickWidth,
            WrapsTexture = true,
        }.AddTo(Beams, random);
    }

    public void AddTrusses(SupportStandCreator.StraightSteelStructureParameters look)
    {
        Vector3 left = frame.Right * -look.Width, ahead = frame.Forward * look.Width, up = frame.Up * look.Width;
        for (int i = 0; i < frame.Count; i++)
        {
            if (_size.CreateSingle)
            {
                // Half a width to the right centres a column that spreads to the left. Half a
                // width down brings its top to the middle of the truss along the row, whose upper
                // side then lies at the stand's place.
                AddColumn(i, (left + up) / -2f, left, isSolid: true);
                continue;
            }

            Vector3 top = frame.At(i) - ahead / 2f;
            AddTruss(look, top - frame.Side - up / 2f, top + frame.Side - up / 2f, up, ahead, isSolid: _size.AddCollider);
            // The two columns spread outwards from the ends of the beam across, hence the opposite
            // signs of left.
            AddColumn(i, -frame.Side, left, isSolid: false);
            AddColumn(i, frame.Side, -left, isSolid: false);
        }

        void AddColumn(int i, Vector3 aside, Vector3 across, bool isSolid)
        {
            Vector3 top = frame.At(i) + aside - ahead / 2f;
            AddTruss(look, top, top - frame.Up * _size.Length, across, ahead, isSolid: false);

            // A cube around the joint hides where the trusses meet; its length and width are both
            // BlockWidth.
            Vector3 middle = top + (across + ahead) / 2f, half = frame.Up * (look.BlockWidth / 2f);
            Add(new BoxSegment(middle - half, middle + half, frame.Right, look.BlockWidth) { DrawEnds = true }, isSolid);
            if (i == 0) return;
            Vector3 from = top + (ahead - up) / 2f;
            AddTruss(look, from, from - frame.Forward * _size.DistanceBetweenStands, across, up, isSolid && _size.AddCollider);
        }
    }

    /// <summary>Ties this row to another one, whichever of them comes first.</summary>
    public void Connect(in StandFrame other)
    {
        bool isAhead = Vector3.Dot(frame.Forward, other.Place - frame.Place) > 0f;
        (StandFrame first, StandFrame second) = isAhead ? (frame, other) : (other, frame);
        // The way back from the second row to the first, turned a quarter about the right axis, so
        // that the beams tilt with the slope between the rows. The left side is measured and
        // serves both beams.
        Vector3 up = (first.End - first.Side - second.Place + second.Side).ToDirection().TurnAbout(frame.Right, -90f);
        AddBeam(first.End - first.Side, second.Place - second.Side, up, drawEnds: true);
        AddBeam(first.End + first.Side, second.Place + second.Side, up, drawEnds: true);
    }

    /// <summary>A leg below each end of a beam across, or one in the middle; and beams along the row.</summary>
    /// <param name="overhang">Metres by which a single beam reaches beyond the first and the last leg.</param>
    private void AddRow(Vector3 side, Action<Vector3> addLeg, float overhang = 0f)
    {
        // Half a beam more at each end makes the beam across flush with the outer sides of the
        // beams along the row: Width 4 and BeamWidth 0.4 give 4.4 metres.
        Vector3 beyond = side.ToDirection() * (BeamWidth / 2f);
        for (int i = 0; i < frame.Count; i++)
        {
            Vector3 place = frame.At(i);
            if (_size.CreateSingle)
            {
                addLeg(place);
                if (i == 0) continue;
                // Beams run back to the stand before, so the first one lays none and a lone stand
                // has only its leg. Of three stands, the second adds the overhang behind and the
                // third the one ahead; of two, one beam gets both.
                Vector3 before = frame.At(i - 1) - frame.Forward * (i == 1 ? overhang : 0f);
                AddBeam(place + frame.Forward * (i == frame.Count - 1 ? overhang : 0f), before, frame.Up, drawEnds: true, isSolid: true);
                continue;
            }

            AddBeam(place - side - beyond, place + side + beyond, frame.Up, drawEnds: true, isSolid: true);
            foreach (Vector3 aside in (ReadOnlySpan<Vector3>)[-side, side])
            {
                addLeg(place + aside);
                if (i > 0) AddBeam(place + aside, frame.At(i - 1) + aside, frame.Up, drawEnds: true);
            }
        }
    }

    /// <summary>Four bars with crossed braces on each side. Where it is solid, it is so as a whole: wheels would get stuck between its bars.</summary>
    /// <param name="across">From the first bar to the second.</param>
    /// <param name="along">From the first bar to the third.</param>
    private void AddTruss(SupportStandCreator.StraightSteelStructureParameters look, Vector3 start, Vector3 end, Vector3 across, Vector3 along,
        bool isSolid)
    {
        Vector3 way = end - start, direction = way.ToDirection();
        foreach (Vector3 corner in (ReadOnlySpan<Vector3>)[Vector3.Zero, along, across, across + along]) AddBeam(start + corner, end + corner, across);

        // Each end of a brace moves by half the rise, in opposite directions: Width 2 at 45
        // degrees gives a reach of 1, so a brace climbs 2 over a width of 2.
        Vector3 reach = direction * (look.Width * MathF.Tan(look.HorizontalBeamAngle * Rotations.ToRadians) / 2f);
        // Starts one spacing in and stops short of the end: 10 metres with a spacing of 3 get
        // braces at 3, 6 and 9. The spacing must be above zero for the loop to end.
        for (float metres = look.DistanceBetweenHorizontalBeams; metres < way.Length(); metres += look.DistanceBetweenHorizontalBeams)
        {
            Vector3 place = start + direction * metres;
            foreach ((Vector3 from, Vector3 to) in (ReadOnlySpan<(Vector3, Vector3)>)
                [(Vector3.Zero, across), (along, along + across), (Vector3.Zero, along), (across, across + along)])
            {
                Add(new BoxSegment(place + from - reach, place + to + reach, direction, look.HorizontalBeamWidht));
                Add(new BoxSegment(place + from + reach, place + to - reach, direction, look.HorizontalBeamWidht));
            }
        }

        Vector3 middle = (across + along) / 2f;
        // Goes past Add and its check of AddCollider, so callers must have applied that switch to
        // isSolid already. The bars' middles lie Width apart, and BeamWidth more takes in their
        // outer halves.
        if (isSolid) Solid.Add(new BoxSegment(start + middle, end + middle, across, look.Width + BeamWidth));
    }

    private void AddBeam(Vector3 from, Vector3 to, Vector3 up, bool drawEnds = false, bool isSolid = false) =>
        Add(new BoxSegment(from, to, up, BeamWidth) { DrawEnds = drawEnds }, isSolid);

    private void Add(BoxSegment beam, bool isSolid = false)
    {
        (beam with { WrapsTexture = true }).AddTo(Beams);
        // A beam is drawn either way, but enters Solid only if the caller asks for it, colliders
        // are switched on and it has some length.
        if (isSolid && _size.AddCollider && beam.Start != beam.End) Solid.Add(beam);
    }
}
