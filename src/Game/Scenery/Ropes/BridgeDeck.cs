using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>Lays planks along the curve that a bridge hangs in.</summary>
internal static class BridgeDeck
{
    private const int SamplesPerMetre = 40;

    /// <summary>More than these nobody could tell from a rug. Longer bridges have wider gaps.</summary>
    private const int MostPlanks = 1000;

    /// <param name="curve">The points that the curve is drawn to. Wheels roll along it.</param>
    /// <returns>From start to end; none for a bridge of less than a metre.</returns>
    public static List<BridgePlank> Lay(List<Vector3> curve, HangingBridgeCreator.CreatedMeshParameters planks, RandomSource random)
    {
        var laid = new List<BridgePlank>();
        float length = Bezier.GetCurveLength(curve, 200);
        if (!(length >= 1f)) return laid;

        int last = (int)MathF.Min(length * SamplesPerMetre, MostPlanks * SamplesPerMetre);
        Vector3 across = Vector3.Cross(Vector3.UnitY, curve[^1] - curve[0]).ToDirection();
        if (across == Vector3.Zero) across = Vector3.UnitX;
        Vector3 before = curve[0];
        float room = 0f;
        BridgePlank next = Draw();
        for (int i = 1; i <= last; i++)
        {
            Vector3 point = Bezier.GetPoint(i / (float)last, curve);
            if (Vector3.Distance(point, before) < room) continue;
            laid.Add(next with { Middle = point, Forward = (point - before).ToDirection() });
            before = point;
            next = Draw();
        }

        return laid;

        BridgePlank Draw()
        {
            float gap = Between(planks.PlankGap), width = Between(planks.PlankWidth);
            room = laid.Count == 0 ? width / 2f : MathF.Max(width + gap, length / MostPlanks);
            float plankLength = Between(planks.PlankLength), thickness = Between(planks.PlankThickness);
            float yaw = Between(planks.YAngle) * (random.Fraction() < 0.5f ? -1f : 1f);
            return new BridgePlank(default, default, across, width, thickness, plankLength, yaw, Board.DrawRow(random));
        }

        float Between(Vector2 range) => random.Between(range.X, range.Y);
    }

    /// <summary>Where each plank's share of the way ends: wheels roll on straight pieces between these, without a step.</summary>
    /// <returns>One more than there are planks.</returns>
    public static Vector3[] GetJoints(List<Vector3> curve, List<BridgePlank> planks)
    {
        var joints = new Vector3[planks.Count + 1];
        (joints[0], joints[^1]) = (curve[0], curve[^1]);
        for (int i = 1; i < planks.Count; i++) joints[i] = (planks[i - 1].Middle + planks[i].Middle) / 2f;
        return joints;
    }
}
