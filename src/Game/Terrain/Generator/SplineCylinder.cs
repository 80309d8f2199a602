using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Makes a tube. It hangs straight down from its object's place until it is laid along its path.</summary>
internal sealed class SplineCylinder
{
    private readonly SurfaceShape _shape;
    private readonly SurfaceBody _body = new();
    private readonly float _radius;

    /// <summary>The corners of its cross-section, as directions in x and z.</summary>
    private readonly Vector2[] _directions;

    private SplineCylinder(SurfaceShape shape)
    {
        _shape = shape;
        _radius = shape.SizeX / 2f;
        _directions = new Vector2[shape.CircleSegments];
        for (int i = 0; i < _directions.Length; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / _directions.Length);
            _directions[i] = new Vector2(cosine, sine);
        }
    }

    private int Segments => _directions.Length;

    /// <summary>The length of one side of the cross-section.</summary>
    private float SideLength => _radius * Vector2.Distance(_directions[0], _directions[1]);

    /// <param name="shape">With stations, the last of them at its length.</param>
    public static SurfaceBody GenerateSplineCylinder(SurfaceShape shape)
    {
        var tube = new SplineCylinder(shape);
        tube.AddSides(shape.Stations!);
        if (shape.Sides.HasFlag(BoxSides.Top)) tube.AddCap(0f, Vector3.UnitY);
        if (shape.Sides.HasFlag(BoxSides.Bottom)) tube.AddCap(shape.SizeZ, -Vector3.UnitY);
        return tube._body;
    }

    private void AddSides(List<float> stations)
    {
        (float latest, float latestScale, float along) = (0f, _shape.SizeScaleAt(0f), 0f);
        for (int ring = 0; ring < stations.Count; ring++)
        {
            float distance = stations[ring];
            float scale = _shape.SizeScaleAt(distance / _shape.SizeZ);
            float slant = _shape.Tiles.TextureUsageActive ? 0f : (scale - latestScale) * _radius;
            along += new Vector2(distance - latest, slant).Length() / _shape.Tiles.Depth;
            (latest, latestScale) = (distance, scale);
            AddRing(distance, scale, along);
            if (ring > 0) JoinRings(ring);
        }
    }

    /// <summary>The last corner lies where the first one does, at the other end of the picture.</summary>
    private void AddRing(float distance, float scale, float along)
    {
        int tiles = _shape.Tiles.CountAround(Segments * SideLength * scale, Segments);
        for (int i = 0; i <= Segments; i++)
            _body.Add(FindPlace(i % Segments, distance, scale), _shape.Tiles.InColumn(new Vector2(tiles * i / (float)Segments, along)));
    }

    private void JoinRings(int ring)
    {
        for (int i = 0; i < Segments; i++)
        {
            int upper = (ring - 1) * (Segments + 1) + i, lower = upper + Segments + 1;
            _body.AddQuadToward(upper, upper + 1, lower + 1, lower, new Vector3(_directions[i].X, 0f, _directions[i].Y));
        }
    }

    private void AddCap(float distance, Vector3 outward)
    {
        float scale = _shape.SizeScaleAt(distance / _shape.SizeZ);
        int middle = Add(new Vector3(0f, -distance, 0f));
        for (int i = 0; i < Segments; i++) Add(FindPlace(i, distance, scale));
        for (int i = 0; i < Segments; i++) _body.AddTriToward(middle, middle + 1 + i, middle + 1 + (i + 1) % Segments, outward);

        int Add(Vector3 place)
        {
            SurfaceTiles tiles = _shape.Tiles;
            return _body.Add(place, tiles.InColumn(new Vector2((place.X + _radius) / tiles.Width, (place.Z + _radius) / tiles.Depth)));
        }
    }

    /// <summary>Bumps push it outwards and inwards, but never out at the other side.</summary>
    private Vector3 FindPlace(int corner, float distance, float scale)
    {
        Vector2 place = _directions[corner] * MathF.Max(0f, _radius * scale + _shape.Noise.BumpAt(_directions[corner] * _radius, -distance));
        return new Vector3(place.X, -distance, place.Y);
    }
}
