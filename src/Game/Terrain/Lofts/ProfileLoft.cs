using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>Draws a line along a way: thin, as solid ground behind it, or as a pipe where the line is closed.</summary>
public sealed class ProfileLoft
{
    private readonly ProfilePlan _plan;
    private readonly SurfaceShape _shape;
    private readonly SurfaceBody _body = new();
    private readonly ProfileSection _near;
    private readonly ProfileRow[] _rows;

    /// <summary>Metres along the line from its first point to each column. A closed one ends with its first point.</summary>
    private readonly float[] _across;

    /// <summary>How many points the front of a solid profile has. They are followed by as many of its rear, from its end back.</summary>
    private readonly int _half;

    /// <summary>Where the pictures on its ends begin.</summary>
    private readonly Vector2 _corner;

    private ProfileLoft(ProfilePlan plan)
    {
        (_plan, _shape, _near) = (plan, plan.Surface, plan.Near);
        ProfileSection? far = plan.Far;
        if (!_near.IsClosed && plan.Thickness > 0f)
        {
            _half = _near.Points.Length;
            _near = _near.ThickenProfile(plan.Thickness);
            far = far?.ThickenProfile(plan.Thickness);
        }

        _across = new float[PointCount + (_near.IsClosed ? 1 : 0)];
        for (int i = 1; i < _across.Length; i++) _across[i] = _across[i - 1] + Vector3.Distance(_near.Points[i - 1], _near.Points[i % PointCount]);
        Vector3 corner = _near.Points.Concat(far?.Points ?? []).Aggregate(Vector3.Min);
        _corner = new Vector2(corner.X, corner.Y);
        _rows = CreateRows(far);
    }

    private int PointCount => _near.Points.Length;

    /// <param name="path">Where it is to lie; none for straight ahead. The plan's length must be that of the path.</param>
    /// <returns>None where nothing of it is wanted, or its line has no length.</returns>
    public static Mesh? Build(ProfilePlan plan, Spline? path = null)
    {
        if (plan.Near.Points.Length < 2) return null;
        var loft = new ProfileLoft(plan);
        loft.GenerateProfile();
        return SurfaceBuild.Lay(loft._body, plan.Surface, path, lengthIsZ: true, "ProfileMesh");
    }

    private void GenerateProfile()
    {
        bool hasTop = _shape.Sides.HasFlag(BoxSides.Top), hasBottom = _shape.Sides.HasFlag(BoxSides.Bottom);
        if (!_near.IsClosed)
        {
            if (hasTop) AddLayer(-1f);
            if (hasBottom) AddLayer(1f);
            return;
        }

        AddLayer(1f);
        if (_half > 0 ? _plan.HasStartCap : hasTop) AddCap(_rows[0], -Vector3.UnitZ);
        if (_half > 0 ? _plan.HasEndCap : hasBottom) AddCap(_rows[^1], Vector3.UnitZ);
    }

    private ProfileRow[] CreateRows(ProfileSection? far)
    {
        float windSign = _near.SectionWindSign();
        Vector3[] normals = _near.SectionNormals(windSign);
        var rows = new ProfileRow[_shape.Stations!.Count];
        for (int row = 0; row < rows.Length; row++)
        {
            float distance = _shape.Stations[row], place01 = distance / _shape.SizeZ;
            ProfileSection line = _near;
            if (far is not null)
            {
                line = new ProfileSection(_near.Points.Zip(far.Points, (from, to) => Vector3.Lerp(from, to, place01)), _near.IsClosed);
                normals = line.SectionNormals(windSign);
            }

            rows[row] = CreateRow(line.Points, normals, distance, _shape.SizeScaleAt(place01));
        }

        return rows;
    }

    private ProfileRow CreateRow(Vector3[] line, Vector3[] normals, float distance, float scale)
    {
        var points = new Vector3[line.Length];
        Vector3 middle = Vector3.Zero, ahead = Vector3.UnitZ * distance;
        for (int i = 0; i < points.Length; i++)
        {
            float bump = _shape.Noise.BumpAt(new Vector2(line[i].X, line[i].Y), line[i].Z + distance);
            points[i] = line[i] * scale + normals[i] * bump + ahead;
            middle += line[i] / line.Length;
        }

        return new ProfileRow(scale, points, normals, middle * scale + ahead);
    }

    /// <param name="side">1 for the side that directions point to, -1 for the other one.</param>
    private void AddLayer(float side)
    {
        int first = _body.Vertices.Count;
        foreach (ProfileRow row in _rows)
        {
            for (int column = 0; column < _across.Length; column++)
            {
                Vector3 place = row.Points[column % PointCount];
                _body.Add(place, _shape.Tiles.InColumn(new Vector2(FindTile(column, row.Scale), place.Z / _shape.Tiles.Depth)));
            }
        }

        for (int row = 1; row < _rows.Length; row++)
        {
            for (int column = 0; column < _across.Length - 1; column++)
            {
                if (!IsWanted(column)) continue;
                int a = first + (row - 1) * _across.Length + column, b = a + _across.Length;
                _body.AddQuadToward(a, b, b + 1, a + 1, FindOutward(_rows[row - 1].Normals, column) * side);
            }
        }
    }

    /// <summary>Only a whole picture can repeat. Others are spread over all of the line, or their neighbours would show.</summary>
    private float FindTile(int column, float scale)
    {
        SurfaceTiles tiles = _shape.Tiles;
        bool canRepeat = tiles.Columns < 2 && !tiles.TextureUsageActive;
        return canRepeat ? _across[column] * scale / tiles.Width : _across[column] / MathF.Max(0.001f, _across[^1]);
    }

    private bool IsWanted(int column)
    {
        if (_half == 0) return true;
        if (column == _half - 1 || column == 2 * _half - 1) return _plan.HasSideWalls;
        return _shape.Sides.HasFlag(column < _half ? BoxSides.Top : BoxSides.Bottom);
    }

    private Vector3 FindOutward(Vector3[] normals, int column)
    {
        Vector3 normal = normals[column % PointCount];
        Vector3 both = normal + normals[(column + 1) % PointCount];
        return both.LengthSquared() < 1e-8f ? normal : both;
    }

    private void AddCap(ProfileRow row, Vector3 outward)
    {
        int first = _body.Vertices.Count;
        foreach (Vector3 point in row.Points) AddToCap(point);
        if (_half > 0)
        {
            // Each point of the front lies opposite one of the rear.
            int last = first + PointCount - 1;
            for (int i = 0; i < _half - 1; i++) _body.AddQuadToward(first + i, first + i + 1, last - i - 1, last - i, outward);
            return;
        }

        int middle = AddToCap(row.Middle);
        for (int i = 0; i < PointCount; i++) _body.AddTriToward(middle, first + i, first + (i + 1) % PointCount, outward);
    }

    private int AddToCap(Vector3 place)
    {
        Vector2 tile = (new Vector2(place.X, place.Y) - _corner) / new Vector2(_shape.Tiles.Width, _shape.Tiles.Depth);
        return _body.Add(place, _shape.Tiles.InColumn(tile));
    }
}
