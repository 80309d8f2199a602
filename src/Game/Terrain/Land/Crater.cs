/*
 * Adds one crater to a height map. The constructor turns the plan's numbers, the radius and the
 * age into fixed sizes for bowl, rim, rubble and peak; Stamp then visits the grid corners around
 * the centre and adds what GetChange gives for each. GetChange measures distance in radii, after
 * noise has pushed the place about, and sums the parts that apply there. Heights are added to, not
 * set, so overlapping craters build on each other.
 */
using System.Numerics;

namespace Korvalo.Game.Terrain.Land;

/// <summary>A crater: a bowl with a rim, thrown-out rubble around a young one and a peak in the middle of a large one.</summary>
internal readonly struct Crater
{
    private readonly Vector2 _centre;
    private readonly Vector2 _noise;
    private readonly float _radius;

    /// <summary>In radii: how far it changes the land.</summary>
    private readonly float _reach;

    private readonly float _depth;
    private readonly float _rim;
    private readonly float _rimWidth;
    private readonly float _steepness;
    private readonly float _rubble;
    private readonly float _peak;
    private readonly float _irregularity;

    /// <param name="age">From 0 for new to 1 for almost worn away.</param>
    /// <param name="smallest">In metres: the radius of the smallest craters here.</param>
    /// <param name="noise">Where its irregular outline is looked up.</param>
    public Crater(HeightPlan plan, Vector2 centre, float radius, float age, float smallest, Vector2 noise)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        bool isYoung = age < 0.45f;
        (_centre, _noise, _radius) = (centre, noise, radius);
        _reach = isYoung ? 3.2f : 1.8f;
        // Has to be set before the lines below: rim and peak are shares of the depth and rubble is
        // a share of the rim, so a depth of 0 flattens them all.
        _depth = numbers.CraterDepth * (plan.Height / plan.Spread) * radius * (0.5f - 0.38f * age);
        _rim = numbers.RimStrength * (0.35f - 0.25f * age) * _depth;
        // In radii: age spreads the rim from 0.14 when new to 0.42 when worn.
        _rimWidth = 0.14f + 0.28f * age;
        _steepness = 2.2f - 1.1f * age;
        _rubble = isYoung ? 0.55f * _rim : 0f;
        _peak = age < 0.3f && radius > 4f * smallest ? 0.28f * _depth : 0f;
        _irregularity = 0.18f * radius * numbers.CraterIrregularity;
    }

    public void Stamp(float[] heights, LandGrid grid)
    {
        var cell = new Vector2(grid.CellWidth, grid.CellDepth);
        // The corners of a square around the crater, counted in cells; clamping them below keeps
        // the indices on the grid.
        Vector2 low = (_centre - new Vector2(_reach * _radius)) / cell;
        Vector2 high = (_centre + new Vector2(_reach * _radius)) / cell;
        int lastRow = (int)Math.Clamp(MathF.Ceiling(high.Y), 0f, grid.CellsAlong);
        int lastColumn = (int)Math.Clamp(MathF.Ceiling(high.X), 0f, grid.CellsAcross);
        for (int row = (int)Math.Clamp(MathF.Floor(low.Y), 0f, grid.CellsAlong); row <= lastRow; row++)
        {
            for (int column = (int)Math.Clamp(MathF.Floor(low.X), 0f, grid.CellsAcross); column <= lastColumn; column++)
            {
                heights[grid.IndexOf(column, row)] += GetChange(grid.PlaceOf(column, row));
            }
        }
    }

    private float GetChange(Vector2 place)
    {
        // Dividing by the radius gives large and small outlines equally many bumps.
        Vector2 push = HeightNoise.Warp(_noise + 1.5f / _radius * place) * _irregularity;
        float distance = Vector2.Distance(place + push, _centre);
        float share = distance / _radius;
        if (share > _reach) return 0f;
        float change = _rim * MathF.Exp(-Square(share - 1.08f) / Square(_rimWidth));
        // Full depth in the middle, none at one radius; halfway out a new crater has 0.75 to the
        // power 2.2, about 0.53 of it.
        if (share < 1f) change -= _depth * MathF.Pow(1f - share * share, _steepness);
        if (share > 1.3f) change += _rubble * MathF.Exp(-1.5f * Square(share - 1.5f));
        // Falls smoothly to 0 at a fifth of the radius, so the peak leaves no step.
        if (share < 0.2f) change += _peak * Square(1f - Square(share / 0.2f));
        return change;
    }

    private static float Square(float value) => value * value;
}
