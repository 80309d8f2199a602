using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>The knots of a cloth and the threads between them, in the world's space.</summary>
internal sealed class ClothNet
{
    /// <summary>In each step, so that fast things don't pass between two of them.</summary>
    private const int Substeps = 4;

    /// <summary>How often all threads are pulled tight in each part of a step.</summary>
    private const int Rounds = 3;

    private const float SubstepTime = Clock.StepTime / Substeps;

    /// <summary>Metres in a part of a step: slower knots count as still.</summary>
    private const float Stillness = 0.0004f;

    private const int StepsToSleep = 25;

    private readonly int[] _knotOfCorner;
    private readonly bool[] _isSewn;
    private readonly (int From, int To, float Length)[] _threads;
    private readonly Vector3[] _knots;
    private readonly Vector3[] _before;
    private readonly Vector3[] _shownBefore;
    private Bounds _room;
    private int _stillSteps = StepsToSleep;

    public ClothNet(Mesh mesh, float sewnAbove, Transform transform)
    {
        // Corners within the same millimetre are one knot, however many faces meet there.
        var places = new List<Vector3>();
        var known = new Dictionary<Vector3, int>();
        _knotOfCorner = new int[mesh.Vertices.Count];
        for (int i = 0; i < _knotOfCorner.Length; i++)
        {
            Vector3 corner = mesh.Vertices[i];
            if (known.TryAdd(Vector3.Round(corner * 1000f), places.Count)) places.Add(corner);
            _knotOfCorner[i] = known[Vector3.Round(corner * 1000f)];
        }

        _isSewn = [.. places.Select(place => place.Y > sewnAbove)];
        _knots = [.. places.Select(transform.ToWorldPoint)];
        _before = [.. _knots];
        _shownBefore = [.. _knots];

        var threads = new HashSet<(int, int)>();
        foreach (List<int> triangles in mesh.SubMeshes)
        {
            for (int i = 0; i < triangles.Count; i++)
            {
                int a = _knotOfCorner[triangles[i]];
                int b = _knotOfCorner[triangles[i % 3 == 2 ? i - 2 : i + 1]];
                if (a != b) threads.Add((Math.Min(a, b), Math.Max(a, b)));
            }
        }

        _room = Bounds.Of(_knots);
        _threads = [.. threads.Select(thread => (thread.Item1, thread.Item2, Vector3.Distance(_knots[thread.Item1], _knots[thread.Item2])))];
    }

    public bool IsAwake => _stillSteps < StepsToSleep;

    public void Wake() => _stillSteps = 0;

    /// <summary>Whether something is near enough to touch a knot soon.</summary>
    public bool Reaches(RoundCore thing)
    {
        const float Soon = 1f;
        Bounds room = _room.Grow(thing.Radius + Soon);
        return room.Contains(thing.From) || room.Contains(thing.To);
    }

    public void Step(Vector3 pull, float drag, ReadOnlySpan<(RoundCore Last, RoundCore Now)> things)
    {
        _knots.CopyTo(_shownBefore, 0);
        float kept = 1f - Numbers.Clamp01(drag * SubstepTime);
        bool isStill = true;
        for (int i = 1; i <= Substeps; i++)
        {
            isStill &= Move(pull * (SubstepTime * SubstepTime), kept);
            for (int round = 0; round < Rounds; round++) Tighten();
            foreach ((RoundCore last, RoundCore now) in things) Push(last.Towards(now, i / (float)Substeps));
        }

        _room = Bounds.Of(_knots);
        _stillSteps = isStill ? _stillSteps + 1 : 0;
    }

    /// <summary>Shows the cloth between its last two steps.</summary>
    public void Write(Mesh mesh, Transform transform, float share)
    {
        for (int i = 0; i < _knotOfCorner.Length; i++)
        {
            int knot = _knotOfCorner[i];
            mesh.Vertices[i] = transform.ToLocalPoint(Vector3.Lerp(_shownBefore[knot], _knots[knot], share));
        }

        mesh.RecalculateNormals();
        mesh.Apply();
    }

    /// <summary>Lets the knots go on as they went. True if that was hardly anywhere.</summary>
    private bool Move(Vector3 pull, float kept)
    {
        bool isStill = true;
        for (int i = 0; i < _knots.Length; i++)
        {
            if (_isSewn[i]) continue;
            Vector3 knot = _knots[i];
            Vector3 way = (knot - _before[i]) * kept;
            isStill &= way.LengthSquared() < Stillness * Stillness;
            _before[i] = knot;
            _knots[i] = knot + way + pull;
        }

        return isStill;
    }

    private void Tighten()
    {
        foreach ((int a, int b, float length) in _threads)
        {
            Vector3 way = _knots[b] - _knots[a];
            float distance = way.Length();
            if (distance < 1e-6f || (_isSewn[a] && _isSewn[b])) continue;
            Vector3 change = way * ((distance - length) / distance);
            if (_isSewn[a]) _knots[b] -= change;
            else if (_isSewn[b]) _knots[a] += change;
            else (_knots[a], _knots[b]) = (_knots[a] + change * 0.5f, _knots[b] - change * 0.5f);
        }
    }

    private void Push(RoundCore thing)
    {
        for (int i = 0; i < _knots.Length; i++)
        {
            if (!_isSewn[i]) _knots[i] = thing.PushOut(_knots[i]);
        }
    }
}
