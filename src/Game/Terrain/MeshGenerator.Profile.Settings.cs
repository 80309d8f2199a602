using System.Numerics;

namespace Korvalo.Game.Terrain;

/// <summary>Its numbers for tunnels and profiles, as levels store them.</summary>
public sealed partial class MeshGenerator
{
    /// <summary>Metres between the inside of a tunnel and its outside.</summary>
    public float tunnelWallThickness = 1f;

    /// <summary>The outside of a tunnel. Its inside is always round.</summary>
    public ExtrudeType extrudeType = ExtrudeType.Cylinder;

    public bool TunnelInnerWall = true;
    public bool TunnelOuterWall = true;

    public ProfileShape profileShape = ProfileShape.Arc;

    /// <summary>Metres across, for all profiles but arcs.</summary>
    public float profileWidth = 8f;

    /// <summary>In metres: how deep a trough or ditch is, or how high the wall of a curb.</summary>
    public float profileHeight = 3f;

    /// <summary>In metres, for arcs.</summary>
    public float profileRadius = 5f;

    /// <summary>In degrees: 180 is the left side of the circle, 270 its bottom.</summary>
    public float arcStartAngle = 180f;

    public float arcEndAngle = 360f;

    /// <summary>Drawn points may lie ahead of their row or behind it.</summary>
    public bool enable3DProfile;

    /// <summary>A drawn profile is the spline of the child "ProfileSpline", which it gets as soon as this is set.</summary>
    public bool profileFromSpline;

    /// <summary>A drawn profile: x to the right, y up.</summary>
    public Vector3[]? profilePoints = [new(-4f, 0f, 0f), new(4f, 0f, 0f)];

    /// <summary>The last of its points leads back to the first one.</summary>
    public bool profileClosedCustom;

    /// <summary>A drawn profile turns into another one towards its far end.</summary>
    public bool addOppositeProfile;

    public Vector3[]? profilePointsOpposite = [new(-4f, 0f, 0f), new(4f, 0f, 0f)];

    /// <summary>How often an open profile is repeated from its own end on: a curb becomes stairs.</summary>
    public float profileExtend;

    /// <summary>Metres of solid ground behind an open profile; 0 for a thin one.</summary>
    public float profileThickness;

    /// <summary>Where a solid profile joins its front and its rear, along its way.</summary>
    public bool ProfileSideWalls = true;

    public bool ProfileStartCap = true;
    public bool ProfileEndCap = true;
}
