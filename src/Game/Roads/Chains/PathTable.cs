using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Roads.Extending;

namespace Korvalo.Game.Roads.Chains;

/// <summary>A path measured once at close steps, for those who ask for thousands of places on it.</summary>
internal sealed class PathTable
{
    private const float PATH_SAMPLE_STEP = 0.05f;
    private const int PATH_MIN_SAMPLES = 8;
    private const int PATH_MAX_SAMPLES = 16384;

    /// <summary>The cosine from which on a direction is too near to the way ahead to tell what is up.</summary>
    private const float AlmostParallel = 0.999f;

    private readonly Vector3[] _positions;
    private readonly Quaternion[] _rotations;
    private readonly float _step;

    public PathTable(SplinePath path)
    {
        Length = path.Length;
        int count = (int)Math.Clamp(MathF.Ceiling(Length / PATH_SAMPLE_STEP), PATH_MIN_SAMPLES, PATH_MAX_SAMPLES);
        _step = Length / count;
        _positions = new Vector3[count + 1];
        _rotations = new Quaternion[count + 1];

        // Where a path climbs straight up, what was up before it goes on being so.
        Vector3 previousUp = Vector3.UnitY;
        for (int i = 0; i <= count; i++)
        {
            (Vector3 forward, Vector3 up) = path.EvaluateSection(i * _step);
            if (MathF.Abs(Vector3.Dot(forward, up)) > AlmostParallel) up = previousUp;
            _positions[i] = path.EvaluatePosition(i * _step);
            _rotations[i] = Rotations.Look(forward, up);
            previousUp = Vector3.Transform(Vector3.UnitY, _rotations[i]);
        }
    }

    public float Length { get; }

    /// <summary>A place, and the turn that leads z ahead and y upwards there. Before the start and beyond the end the path is straight.</summary>
    public (Vector3 Position, Quaternion Rotation) Evaluate(float distance)
    {
        if (distance <= 0f) return GoStraight(0, distance);
        if (distance >= Length) return GoStraight(_positions.Length - 1, distance - Length);

        float place = distance / _step;
        int sample = Math.Min((int)place, _positions.Length - 2);
        float t = place - sample;
        return (Vector3.Lerp(_positions[sample], _positions[sample + 1], t), Quaternion.Slerp(_rotations[sample], _rotations[sample + 1], t));
    }

    private (Vector3 Position, Quaternion Rotation) GoStraight(int sample, float distance) =>
        (_positions[sample] + Vector3.Transform(Vector3.UnitZ, _rotations[sample]) * distance, _rotations[sample]);
}
