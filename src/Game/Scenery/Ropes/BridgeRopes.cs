/*
 * Works out where the ropes and poles of a bridge run. The constructor walks the planks once, from
 * start to end, and Tie turns some of them into points, so the lists are complete as soon as the
 * object exists. HangRopes draws those lists as lines and then has AddPoles build on their first
 * and last points.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>The ropes and poles of a bridge, on its right (0) and its left (1).</summary>
internal sealed class BridgeRopes
{
    private readonly HangingBridgeCreator.RopeParameters _ropes;
    /// <summary>
    /// Infinitely far from any plank, so the first one passes both distance checks and gets its
    /// points.
    /// </summary>
    private Vector3 _lastPlace = new(float.PositiveInfinity);
    private Vector3 _lastVerticalPlace = new(float.PositiveInfinity);

    public BridgeRopes(HangingBridgeCreator.RopeParameters ropes, List<BridgePlank> planks, Vector3 end)
    {
        _ropes = ropes;
        if (!ropes.CreateRopes || planks.Count == 0) return;
        foreach (BridgePlank plank in planks) Tie(plank, isLast: false);
        // The end borrows the last plank's directions and skips the distance check, so the ropes
        // reach it even when the last bend is nearer than Accuracy.
        Tie(planks[^1] with { Middle = end }, isLast: true);
    }

    /// <summary>Below the planks.</summary>
    public List<Vector3>[] Bottom { get; } = [[], []];

    /// <summary>To hold on to.</summary>
    public List<Vector3>[] Sides { get; } = [[], []];

    public List<List<Vector3>> Vertical { get; } = [];

    public void AddPoles(Messi messi)
    {
        // Poles lean towards the side ropes, so without those there are none. Points at the sides
        // imply points at the bottom, because Tie adds to both.
        if (!_ropes.CreatePoles || Sides[0].Count == 0) return;
        Vector3 forward = Bottom[0][^1] - Bottom[0][0];
        foreach (Index end in (ReadOnlySpan<Index>)[0, ^1])
        {
            for (int side = 0; side < 2; side++)
            {
                Vector3 foot = Bottom[side][end];
                Vector3 top = foot + (Sides[side][end] - foot).ToDirection() * _ropes.PoleHeight;
                new BoxSegment(foot, top, forward, _ropes.PoleWidth) { DrawEnds = true, WrapsTexture = true }.AddTo(messi);
            }
        }
    }

    private void Tie(in BridgePlank plank, bool isLast)
    {
        if (!isLast && Vector3.Distance(plank.Middle, _lastPlace) < _ropes.Accuracy) return;
        _lastPlace = plank.Middle;
        // Middle is on the upper side: a plank 0.3 thick and a rope 0.2 wide give 0.4 down, where
        // the rope just touches the underside.
        Vector3 below = plank.Up * -(plank.Thickness + _ropes.Width / 2f);
        Bottom[0].Add(Vector3.Lerp(plank.RightEnd, plank.LeftEnd, _ropes.RopePositionFromEdge01) + below);
        Bottom[1].Add(Vector3.Lerp(plank.LeftEnd, plank.RightEnd, _ropes.RopePositionFromEdge01) + below);
        if (!_ropes.CreateSideRopes) return;

        Vector3 right = plank.RightEnd + plank.Across * _ropes.SideRopeOutsideAmount + plank.Up * _ropes.SideRopeHeight;
        Vector3 left = plank.LeftEnd - plank.Across * _ropes.SideRopeOutsideAmount + plank.Up * _ropes.SideRopeHeight;
        Sides[0].Add(right);
        Sides[1].Add(left);
        // Tested only at bends. With bends 1.2 m apart and a distance of 3, the next pair hangs
        // after 3.6 m.
        if (!_ropes.CreateVerticalSideRopes || Vector3.Distance(plank.Middle, _lastVerticalPlace) <= _ropes.VerticalSideRopeDistance) return;
        _lastVerticalPlace = plank.Middle;
        Vertical.AddRange([[right, plank.RightEnd], [left, plank.LeftEnd]]);
    }
}
