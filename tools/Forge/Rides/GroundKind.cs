namespace Korvalo.Forge.Rides;

/// <summary>What the ground of a trial is made of.</summary>
public enum GroundKind
{
    Mesh,
    Boxes,
}
