using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Roads;

/// <summary>A road along a path. So far it only tells land where it lies.</summary>
public sealed partial class RoadBuilder : Component
{
    public GroundSnapParameters groundSnapParams = new();

    /// <summary>None as long as nobody has laid the road.</summary>
    public RoadBuilderData? data;

    /// <summary>Land shall follow it.</summary>
    public bool SmoothTerrainEnabled => groundSnapParams.SmoothTerrain;

    public float SmoothTerrainWidth => groundSnapParams.SmoothTerrainWidth;

    public Curve? SmoothTerrainFalloff => groundSnapParams.SmoothTerrainFalloff;

    /// <summary>The ground under the middle of the road in the world, from the path's start to its end, or null.</summary>
    public List<Vector3>? GetRoadCenterlinePoints()
    {
        if (data?.RoadPoints is not { Count: >= 2 } edges) return null;
        var middle = new List<Vector3>(edges.Count / 2);
        for (int i = 0; i + 1 < edges.Count; i += 2)
        {
            middle.Add((edges[i] + edges[i + 1]) / 2f - Vector3.UnitY * groundSnapParams.AboveGroundAmount);
        }

        return middle;
    }
}
