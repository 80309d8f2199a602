using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>Makes a pipe with thick walls to ride through. It hangs straight down from its object's place until it is laid along its path.</summary>
public sealed class Tunnel
{
    /// <summary>The outside has bumps of its own.</summary>
    private static readonly Vector2 OtherBumps = new(500f);

    private readonly TunnelPlan _plan;
    private readonly SurfaceShape _shape;
    private readonly SurfaceBody _body = new();
    private readonly TunnelRing _inside;
    private readonly TunnelRing _outside;

    private Tunnel(TunnelPlan plan)
    {
        (_plan, _shape) = (plan, plan.Surface);
        Vector2 radii = plan.Size / 2f;
        _inside = TunnelRing.CreateRound(radii - new Vector2(plan.Wall), _shape.CircleSegments);
        _outside = plan.IsBoxOutside ? TunnelRing.CreateBox(radii, _shape.CircleSegments) : TunnelRing.CreateRound(radii, _shape.CircleSegments);
    }

    /// <param name="path">Where it is to lie; none for straight down. The plan's length must be that of the path.</param>
    /// <returns>None where nothing of it is wanted.</returns>
    public static Mesh? Build(TunnelPlan plan, Spline? path = null)
    {
        var tunnel = new Tunnel(plan);
        tunnel.GenerateTunnel();
        return SurfaceBuild.Lay(tunnel._body, plan.Surface, path, lengthIsZ: false, "TunnelMesh");
    }

    private void GenerateTunnel()
    {
        bool hasLength = _shape.SizeZ > 0f;
        if (hasLength && _plan.HasInnerWall) AddWall(_inside, -1f);
        if (hasLength && _plan.HasOuterWall) AddWall(_outside, 1f);
        if (_shape.Sides.HasFlag(BoxSides.Top)) AddEnd(0f, Vector3.UnitY);
        if (hasLength && _shape.Sides.HasFlag(BoxSides.Bottom)) AddEnd(_shape.SizeZ, -Vector3.UnitY);
    }

    /// <param name="side">1 where it is seen from outside, -1 from within.</param>
    private void AddWall(TunnelRing ring, float side)
    {
        int first = _body.Vertices.Count;
        var along = new float[ring.Count + 1];
        (float latest, float latestScale) = (0f, ScaleAt(0f));
        foreach (float distance in _shape.Stations!)
        {
            float scale = ScaleAt(distance);
            int tiles = _shape.Tiles.CountAround(ring.Distances[^1] * scale, ring.Count);
            for (int i = 0; i <= ring.Count; i++)
            {
                float slant = _shape.Tiles.TextureUsageActive ? 0f : (scale - latestScale) * ring.Points[i % ring.Count].Length();
                along[i] += new Vector2(distance - latest, slant).Length() / _shape.Tiles.Depth;
                _body.Add(FindPlace(ring, i % ring.Count, distance), _shape.Tiles.InColumn(new Vector2(tiles * FindShare(ring, i), along[i])));
            }

            (latest, latestScale) = (distance, scale);
        }

        for (int corner = first; corner + ring.Count + 1 < _body.Vertices.Count; corner++)
        {
            int i = (corner - first) % (ring.Count + 1), below = corner + ring.Count + 1;
            if (i == ring.Count) continue;
            Vector2 outward = ring.Directions[i] * side;
            _body.AddQuadToward(corner, corner + 1, below + 1, below, new Vector3(outward.X, 0f, outward.Y));
        }
    }

    /// <summary>How far around it a point is, from 0 to 1. Parts of pictures begin anew with a side, however long each of them is.</summary>
    private float FindShare(TunnelRing ring, int point) =>
        _shape.Tiles.TextureUsageActive ? point / (float)ring.Count : ring.Distances[point] / MathF.Max(0.0001f, ring.Distances[^1]);

    /// <summary>Joins both rings: the one whose next point comes first gets the next triangle.</summary>
    private void AddEnd(float distance, Vector3 outward)
    {
        int inner = AddRing(_inside, distance), outer = AddRing(_outside, distance);
        for (int i = 0, j = 0; i < _inside.Count || j < _outside.Count;)
        {
            int from = inner + i % _inside.Count, to = outer + j % _outside.Count;
            bool isInner = j == _outside.Count || (i < _inside.Count && _inside.AngleAt(i + 1) <= _outside.AngleAt(j + 1));
            int next = isInner ? inner + ++i % _inside.Count : outer + ++j % _outside.Count;
            _body.AddTriToward(from, to, next, outward);
        }
    }

    private int AddRing(TunnelRing ring, float distance)
    {
        int first = _body.Vertices.Count;
        for (int i = 0; i < ring.Count; i++)
        {
            Vector3 place = FindPlace(ring, i, distance);
            Vector2 tile = (new Vector2(place.X, place.Z) + _plan.Size / 2f) / new Vector2(_shape.Tiles.Width, _shape.Tiles.Depth);
            _body.Add(place, _shape.Tiles.InColumn(tile));
        }

        return first;
    }

    private Vector3 FindPlace(TunnelRing ring, int point, float distance)
    {
        Vector2 place = ring.Points[point] * ScaleAt(distance) + ring.Directions[point] * FindBump(ring, point, distance);
        return new Vector3(place.X, -distance, place.Y);
    }

    private float FindBump(TunnelRing ring, int point, float distance)
    {
        bool isInside = ring == _inside;
        if (!isInside && !_shape.HasNoiseOnAllSides) return 0f;
        Vector2 place = ring.Directions[point] * ((_plan.Size.X + _plan.Size.Y) / 4f);
        return _shape.Noise.BumpAt(isInside ? place : place + OtherBumps * _shape.Noise.NoiseBumpSize, -distance);
    }

    private float ScaleAt(float distance) => _shape.SizeScaleAt(distance / MathF.Max(0.0001f, _shape.SizeZ));
}
