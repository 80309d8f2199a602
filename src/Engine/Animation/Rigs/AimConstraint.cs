using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation.Rigs;

/// <summary>Turns a part of a body so that one of its axes points at other things.</summary>
public sealed class AimConstraint : RigConstraint
{
    public Transform? Constrained;

    public List<RigSource> Sources = [];

    /// <summary>The axis that points at them, as the part sees it.</summary>
    public Vector3 Axis = Vector3.UnitZ;

    /// <summary>In degrees, about the part's own axes after it has aimed.</summary>
    public Vector3 Offset;

    /// <summary>Aims past them by as much as it did when the rig was built.</summary>
    public bool KeepsMiss;

    private Vector3 _axis;

    protected internal override void Measure()
    {
        _axis = Axis;
        if (!KeepsMiss || Constrained is null || RigSource.PlaceOf(Sources) is not { } place) return;
        Vector3 way = Constrained.ToLocalDirection(place - Constrained.Position);
        if (way.Length() > Rotations.SmallestLength) _axis = way;
    }

    protected internal override void Solve()
    {
        if (Constrained is null || RigSource.PlaceOf(Sources) is not { } place) return;
        Vector3 way = place - Constrained.Position;
        if (way.Length() <= Rotations.SmallestLength) return;

        Quaternion turned = Rotations.Between(Constrained.ToWorldDirection(_axis), way) * Constrained.Rotation;
        if (Offset != Vector3.Zero) turned *= Rotations.FromEuler(Offset);
        Constrained.Rotation = Quaternion.Slerp(Constrained.Rotation, turned, Weight);
    }
}
