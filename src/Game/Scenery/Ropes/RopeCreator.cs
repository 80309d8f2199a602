using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>A rope that hangs between two places, and can be solid. Since a ride may change what it hangs from, each run has a new one.</summary>
public sealed class RopeCreator : SceneryBuilder
{
    /// <summary>Metres of each solid piece, at least.</summary>
    private const float PieceLength = 0.5f;

    private const int SampleCount = 1000;

    /// <summary>This object if there is none.</summary>
    public Transform? StartTransform;

    public Transform? EndTransform;

    /// <summary>Two that the rope is drawn to. They only have to be there if <see cref="ChangeControlPointsManually"/> is set.</summary>
    public List<Transform?> AdditionalControlPoints = [];

    public Material? Material;

    /// <summary>Metres.</summary>
    public float Width = 0.4f;

    /// <summary>How far it is drawn down, for each metre between its ends on the map.</summary>
    public float HangAmount = 0.5f;

    /// <summary>Points for each metre; more where it hangs deep.</summary>
    public float RopeAccuracy = 1f;

    /// <summary>Makes it solid.</summary>
    public bool AddCollider;

    /// <summary>Leaves <see cref="AdditionalControlPoints"/> where they stand.</summary>
    public bool ChangeControlPointsManually;

    protected override void BuildParts(SafeNumbers values)
    {
        float width = values.Keep(nameof(Width), Width, 0.001f, 10f);
        float hang = values.Keep(nameof(HangAmount), HangAmount, -10f, 10f);
        float accuracy = values.Keep(nameof(RopeAccuracy), RopeAccuracy, 0.01f, 20f);
        if (Hanging.GetControlPoints(this, StartTransform, EndTransform, AdditionalControlPoints, hang, ChangeControlPointsManually) is not { } curve)
            return;

        float wanted = accuracy * Vector3.Distance(curve[0], curve[^1]) * (MathF.Abs(hang) + 1f);
        RopeLine.Add(Object, "Rope", Sample(curve, (int)Math.Clamp(MathF.Ceiling(wanted), 2f, SampleCount)), width, Material);
        if (AddCollider) AddColliders(Sample(curve, SampleCount), width);
    }

    private static List<Vector3> Sample(List<Vector3> curve, int count) =>
        [.. Enumerable.Range(0, count).Select(i => Bezier.GetPoint(i / (count - 1f), curve))];

    private void AddColliders(List<Vector3> points, float width)
    {
        Vector3 from = points[0];
        for (int i = 1; i < points.Count; i++)
        {
            if (i < points.Count - 1 && Vector3.Distance(from, points[i]) < PieceLength) continue;
            new BoxSegment(from, points[i], Vector3.UnitY, width).AddCollider(Object);
            from = points[i];
        }
    }
}
