using System.Numerics;

namespace Korvalo.Game.Terrain.Land;

/// <summary>The part of land that anybody comes to. What lies beyond is only seen.</summary>
/// <param name="Ways">In the world.</param>
public sealed record LandReach(IReadOnlyList<GroundLine> Ways, Matrix4x4 ToWorld)
{
    /// <param name="corner">In the land's own space.</param>
    public bool Contains(Vector3 corner)
    {
        Vector3 place = Vector3.Transform(corner, ToWorld);
        foreach (GroundLine way in Ways)
        {
            if (way.GetDistance(place) < way.Width) return true;
        }

        return false;
    }
}
