using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>
/// Stands in the middle of several objects, so that a camera can look at them all. A camera whose lens is too narrow
/// for the group opens it as far as needed.
/// </summary>
public sealed class TargetGroup : Component
{
    public List<GroupMember> Members = [];

    /// <summary>Metres around the middle that hold all members.</summary>
    public float Radius { get; private set; }

    /// <summary>Moves to the middle of the members that are there. Without any it stays.</summary>
    internal void Gather()
    {
        Vector3 sum = Vector3.Zero;
        float weight = 0f;
        foreach (GroupMember member in Members)
        {
            if (!Counts(member)) continue;
            sum += member.Object!.Transform.Position * member.Weight;
            weight += member.Weight;
        }

        Radius = 0f;
        if (weight <= 0f) return;
        Transform.Position = sum / weight;
        foreach (GroupMember member in Members)
        {
            if (!Counts(member)) continue;
            float distance = Vector3.Distance(member.Object!.Transform.Position, Transform.Position);
            Radius = MathF.Max(Radius, distance + member.Radius);
        }
    }

    private static bool Counts(GroupMember member) => member.Weight > 0f && member.Object.IsAlive();
}
