using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation.Rigs;

/// <summary>Keeps a part of a body at the place of other things. Its turn stays that of its clips.</summary>
public sealed class PositionConstraint : RigConstraint
{
    public Transform? Constrained;

    public List<RigSource> Sources = [];

    /// <summary>In metres, added to the place of the sources.</summary>
    public Vector3 Offset;

    /// <summary>Whose axes the offset is given in; those of the part above the constrained one if none is named.</summary>
    public Transform? OffsetAxes;

    /// <summary>Keeps the distance to the sources that it had when the rig was built.</summary>
    public bool KeepsDistance;

    private Vector3 _distance;

    protected internal override void Measure()
    {
        _distance = Vector3.Zero;
        if (!KeepsDistance || Constrained is null || RigSource.PlaceOf(Sources) is not { } place) return;
        _distance = ToLocal(Constrained.Position - place);
    }

    protected internal override void Solve()
    {
        if (Constrained is null || RigSource.PlaceOf(Sources) is not { } place) return;
        Vector3 target = place + ToWorld(Offset + _distance);
        Constrained.Position = Vector3.Lerp(Constrained.Position, target, Weight);
    }

    private Vector3 ToWorld(Vector3 way) => Axes is { } axes ? Vector3.TransformNormal(way, axes.LocalToWorld) : way;

    private Vector3 ToLocal(Vector3 way) => Axes is { } axes ? Vector3.TransformNormal(way, axes.WorldToLocal) : way;

    private Transform? Axes => OffsetAxes ?? Constrained?.Parent;
}
