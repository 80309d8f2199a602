using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads;

/// <summary>Lays the edges on the ground, and has the rest built from them.</summary>
public sealed partial class RoadBuilder
{
    private const string ParentName = "Parent";

    /// <summary>In metres.</summary>
    private const float LargestSize = 10000f;

    /// <summary>In metres: so low above the ground nobody misses a road's shadow.</summary>
    private const float LowRoad = 0.5f;

    /// <summary>Each becomes an object of its own.</summary>
    private const float MostParts = 1000f;

    /// <summary>Builds the road anew.</summary>
    /// <param name="createVertices">Works out anew where its edges lie; otherwise they stay where they have once been laid.</param>
    public void Create(bool createVertices)
    {
        DestroyAll();
        if (Path is not { } path)
        {
            D.LogError("It has no path to follow, so there is no road.", this);
            return;
        }

        var values = new SafeNumbers(this);
        InitializePathAndData(path);
        float width = values.Keep(nameof(roadParams.Width), roadParams.Width, 0.01f, LargestSize);
        if (createVertices || data!.RoadPoints is null or []) data!.RoadPoints = BuildRoadVertices(path, width, values);
        RoadPlan plan = CreatePlan(data.RoadPoints, width, values);
        values.Report();
        Build(plan);
    }

    /// <summary>The ground under or above a point, raised by as much as the road lies above it; the point itself where there is none.</summary>
    public Vector3 GetGroundPoint(Vector3 point) =>
        RoadEdges.FindGround(World.Physics, point, groundSnapParams.OnlyTerrain) is { } ground ? ground + Vector3.UnitY * groundSnapParams.AboveGroundAmount : point;

    /// <inheritdoc cref="GetGroundPoint"/>
    public Vector3 GetGroundAlignedPoint(Vector3 point) => GetGroundPoint(point);

    /// <summary>Whether two places lie too far apart for one part of the road.</summary>
    public bool ShouldSplitMesh(Vector3 previousSplitPoint, Vector3 currentPoint) =>
        Vector3.Distance(previousSplitPoint, currentPoint) > meshOptimizationParams.SplitMeshSize;

    private void InitializePathAndData(IPath path)
    {
        path.Initialize();
        data ??= new RoadBuilderData();
        if (data.RoadBankSeed == 0) data.RoadBankSeed = DeterministicRandomNumberGenerator.GenerateRandomSeed();
    }

    private List<Vector3> BuildRoadVertices(IPath path, float width, SafeNumbers values)
    {
        float length = values.Keep("path length", path.Length, 0f, float.MaxValue);
        float step = RoadEdges.KeepStep(meshOptimizationParams.TriangleSize, length, bankParams.TriCount, values);
        int pairs = Math.Max(2, (int)MathF.Ceiling(length / step) + 1);

        List<Vector3> edges = RoadEdges.Follow(path, width, pairs);
        if (groundSnapParams.Enabled)
        {
            for (int i = 0; i < edges.Count; i++) edges[i] = GetGroundPoint(edges[i]);
            RoadEdges.SmoothRoadPoints(edges, groundSnapParams.SmoothingType, groundSnapParams.SmoothingWindow);
        }

        return Level is { } level ? edges.ConvertAll(level.ToLocalPoint) : edges;
    }

    private RoadPlan CreatePlan(IReadOnlyList<Vector3> edges, float width, SafeNumbers values)
    {
        (Material? road, Material? bank) = GetMaterials();
        BankParameters? right = bankParams.DrawRoadBanks ? bankParams.ToSafe(values) : null;
        List<Vector3> kept = RoadEdges.KeepRealPairs(edges, this);
        float split = meshOptimizationParams.SplitMeshSize;
        float smallest = split > 0f ? GetSmallestSquare(kept, width + (right is null ? 0f : 2f * right.Width)) : float.PositiveInfinity;
        return new RoadPlan
        {
            Edges = kept,
            Width = width,
            LeftBank = right is not null && overrideLeftBank ? leftBankParams.ToSafe(values) : right,
            RightBank = right,
            KeepsBanksApart = overrideLeftBank,
            LiesOnGround = (groundSnapParams.Enabled || groundSnapParams.SmoothTerrain) && groundSnapParams.AboveGroundAmount < LowRoad,
            RoadMaterial = road,
            BankMaterial = bank,
            SplitMeshSize = values.Keep(nameof(meshOptimizationParams.SplitMeshSize), split, smallest, float.PositiveInfinity),
        };
    }

    /// <summary>In metres: the side of squares of which the road covers as many as it may have parts.</summary>
    private static float GetSmallestSquare(List<Vector3> edges, float across)
    {
        float length = 0f;
        for (int i = 2; i < edges.Count; i += 2) length += Vector3.Distance(edges[i - 2], edges[i]);
        return MathF.Max(1f, MathF.Sqrt(length * across / MostParts));
    }

    private void Build(RoadPlan plan)
    {
        _isBuilding = true;
        var parent = new SceneObject(ParentName) { IsGenerated = true };
        Object.Children.Add(parent);
        RoadParts.Build(this, () => RoadBuild.Run(plan), parent, _createdMeshes, Finish);
    }

    private void Finish()
    {
        _isBuilding = false;
        IsCreated = true;
    }
}
