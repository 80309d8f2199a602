using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>
/// The line that a profile is drawn along its way with: x to the right, y up, and z ahead of the row that it stands in. Each point becomes an
/// edge along the profile.
/// </summary>
public sealed class ProfileSection
{
    /// <summary>Repeating a line ends here.</summary>
    private const int PROFILE_MAX_POINTS = 2000;

    /// <summary>In metres.</summary>
    private const float Shortest = 1e-6f;

    /// <summary>From each point to the next one.</summary>
    private readonly float[] _lengths;

    private readonly float _length;

    /// <param name="isClosed">The last point leads back to the first one.</param>
    public ProfileSection(IEnumerable<Vector3> points, bool isClosed = false)
    {
        Points = [.. points];
        IsClosed = isClosed;
        _lengths = new float[isClosed ? Points.Length : Math.Max(0, Points.Length - 1)];
        for (int i = 0; i < _lengths.Length; i++) _lengths[i] = Vector3.Distance(Points[i], After(i));
        _length = _lengths.Sum();
    }

    public Vector3[] Points { get; }

    public bool IsClosed { get; }

    private bool HasLength => Points.Length > 1 && _length > Shortest;

    /// <summary>Adds points between its own, the more the longer a side is, until there are as many as wanted.</summary>
    public ProfileSection SubdivideProfile(int count)
    {
        int missing = count - Points.Length;
        if (missing <= 0 || !HasLength) return this;
        float[] shares = [.. _lengths.Select(length => length / _length * missing)];
        int[] added = [.. shares.Select(static share => (int)share)];
        IEnumerable<int> shortest = Enumerable.Range(0, added.Length).OrderByDescending(side => shares[side] - (int)shares[side]);
        foreach (int side in shortest.Take(missing - added.Sum())) added[side]++;

        var line = new List<Vector3>(count);
        for (int side = 0; side < added.Length; side++)
        {
            for (int i = 0; i <= added[side]; i++) line.Add(Vector3.Lerp(Points[side], After(side), i / (added[side] + 1f)));
        }

        if (!IsClosed) line.Add(Points[^1]);
        return new ProfileSection(line, IsClosed);
    }

    /// <summary>Repeats an open line from its own end on: a step becomes stairs.</summary>
    /// <param name="copies">The last one may be a part, by its length.</param>
    public ProfileSection ExtendProfile(float copies)
    {
        if (IsClosed || copies <= 0f || !HasLength) return this;
        Vector3 shift = Points[^1] - Points[0];
        if (shift.LengthSquared() < 1e-8f) return this;
        copies = MathF.Min(copies, Math.Max(0, (PROFILE_MAX_POINTS - Points.Length) / (Points.Length - 1)));

        var line = new List<Vector3>(Points);
        for (int copy = 1; copies > 0.0001f; copy++, copies--)
        {
            float left = _length * copies;
            for (int i = 1; i < Points.Length && left > 0f; left -= _lengths[i - 1], i++)
            {
                float part = copies < 1f ? MathF.Min(1f, left / MathF.Max(Shortest, _lengths[i - 1])) : 1f;
                line.Add(Vector3.Lerp(Points[i - 1], Points[i], part) + shift * copy);
            }
        }

        return new ProfileSection(line);
    }

    /// <summary>The same line with another number of points, at even distances.</summary>
    public ProfileSection ResampleProfileTo(int count)
    {
        if (count == Points.Length || count < 2 || !HasLength) return this;
        var line = new Vector3[count];
        (int side, float start) = (0, 0f);
        for (int i = 0; i < count; i++)
        {
            float distance = _length * i / (IsClosed ? count : count - 1);
            while (side < _lengths.Length - 1 && start + _lengths[side] < distance) start += _lengths[side++];
            float part = _lengths[side] > Shortest ? Numbers.Clamp01((distance - start) / _lengths[side]) : 0f;
            line[i] = Vector3.Lerp(Points[side], After(side), part);
        }

        if (!IsClosed) line[^1] = Points[^1];
        return new ProfileSection(line, IsClosed);
    }

    /// <summary>A closed line around the body behind an open one: along its front, and back along its rear.</summary>
    public ProfileSection ThickenProfile(float thickness)
    {
        Vector3[] normals = SectionNormals(1f);
        IEnumerable<Vector3> rear = Points.Select((point, i) => point + normals[i] * thickness);
        return new ProfileSection([.. Points, .. rear.Reverse()], isClosed: true);
    }

    /// <summary>What turns the directions of a closed line outwards, whichever way it was drawn.</summary>
    public float SectionWindSign()
    {
        if (!IsClosed) return 1f;
        float area = 0f;
        for (int i = 0; i < Points.Length; i++) area += Points[i].X * After(i).Y - Points[i].Y * After(i).X;
        return area < 0f ? -1f : 1f;
    }

    /// <summary>For each point the direction away from the line, to the right of the way that it was drawn.</summary>
    public Vector3[] SectionNormals(float windSign)
    {
        var normals = new Vector3[Points.Length];
        for (int i = 0; i < _lengths.Length; i++)
        {
            Vector3 aside = SweptPerp(After(i) - Points[i]);
            normals[i] += aside;
            normals[(i + 1) % normals.Length] += aside;
        }

        for (int i = 0; i < normals.Length; i++)
            normals[i] = (normals[i].LengthSquared() < 1e-8f ? Vector3.UnitY : normals[i].ToDirection()) * windSign;
        return normals;
    }

    private static Vector3 SweptPerp(Vector3 side) => new Vector3(side.Y, -side.X, 0f).ToDirection();

    private Vector3 After(int point) => Points[(point + 1) % Points.Length];
}
