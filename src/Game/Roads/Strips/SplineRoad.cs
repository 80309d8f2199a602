using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Strips;

/// <summary>Lays a road with hanging banks along a spline.</summary>
public sealed class SplineRoad : StripRoad
{
    public SplineHelper? SplineHelper;

    /// <summary>What road and banks are made of, unless they have materials of their own.</summary>
    public RoadStyle RoadStyle;

    public RoadParameters RoadParams = new();
    public BankParameters BankParams = new();
    public BankParameters LeftBankParams = new();

    public SplineRoad() => MeshOptimizationParams.TriangleSize = 5f;

    public SplineHelper? Spline => SplineHelper.IsAlive() ? SplineHelper : null;

    public Material? RoadMaterial => RoadParams.OverrideMaterial ? RoadParams.Material : GetMaterials().Road;

    public Material? BankMaterial => BankParams.OverrideMaterial ? BankParams.Material : GetMaterials().Bank;

    protected override StripRoad.BankParameters MainBank => BankParams;

    protected override StripRoad.BankParameters OtherLeftBank => LeftBankParams;

    protected override bool HasWay => Spline is not null;

    public (Material? Road, Material? Bank) GetMaterials() => GameData.Instance?.GetRoadMaterials(RoadStyle) ?? default;

    protected override void OnStart()
    {
        base.OnStart();
        if (!HasWay) D.LogError("It has no spline to follow, so there is no road.", this);
    }

    protected override (Material? Road, Material? Bank) ChooseMaterials() => (RoadMaterial, BankMaterial);

    /// <summary>The road begins one step behind the start of its spline.</summary>
    protected override RoadWay? FindWay(bool createVertices, SafeNumbers values)
    {
        if (Spline is not { } path) return null;
        float halfWidth = values.Keep(nameof(RoadParams.Width), RoadParams.Width, 0.01f, 10000f) / 2f;
        float length = values.Keep("path length", path.Length, 0f, float.MaxValue);
        int count = (int)(length / KeepStep(length, values));
        var pairs = new List<RoadPair>(count);
        for (int i = 1; i < count; i++)
        {
            PathPosition place = path.GetPathPosition(i / (float)(count - 1));
            Vector3 middle = ToLevel(place.Position);
            Vector3 forward = ((ToLevel(place.Position + place.Forward) - middle) with { Y = 0f }).ToDirection();
            Vector3 aside = Vector3.Cross(Vector3.UnitY, forward) * halfWidth;
            pairs.Add(new RoadPair(middle - aside, middle + aside, middle, forward, aside));
        }

        return new RoadWay(ToLevel(path.StartPosition), pairs);
    }

    /// <summary>The slope that hangs from a road's edge. It is half as many times longer as the road is wide.</summary>
    public new sealed class BankParameters : StripRoad.BankParameters
    {
        /// <summary>Takes its own material, or none, and not that of the road's style.</summary>
        public bool OverrideMaterial;
    }

    public sealed class RoadParameters
    {
        /// <summary>Takes the material below, or none, and not that of the road's style.</summary>
        public bool OverrideMaterial;

        public Material? Material;

        /// <summary>In metres.</summary>
        public float Width = 6f;
    }
}
