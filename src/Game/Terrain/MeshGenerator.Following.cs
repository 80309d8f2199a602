using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain;

/// <summary>The path that it lies along: a spline of its own, or a stretch of the level's route.</summary>
public sealed partial class MeshGenerator
{
    /// <summary>In metres: the length of a new spline.</summary>
    private const float SeedLength = 20f;

    private SplineContainer? _givenSpline;

    private bool FollowsPath => (followSpline || followLevelPath)
        && generatorType is not (GeneratorType.Web or GeneratorType.Terrain);

    /// <summary>Gives a spline without a way two knots, straight ahead.</summary>
    internal static void SeedSpline(SplineContainer? container, float length)
    {
        if (container?.Spline is not { Count: < 2 } spline) return;
        spline.Clear();
        spline.Add(new Knot(Vector3.Zero), TangentMode.AutoSmooth);
        spline.Add(new Knot(Vector3.UnitZ * length), TangentMode.AutoSmooth);
    }

    /// <summary>The spline to follow in the object's own space, or none.</summary>
    internal Spline? ResolvePathSpline(SafeNumbers values)
    {
        if (!followLevelPath) return Object.Get<SplineContainer>()?.Spline;
        if (LevelPath.Instance is not { IsInitialized: true } route) return null;
        return ToStretch(Object.GetInParents<LevelMetaData>()?.Transform, values).BuildLevelPathSpline(route.LevelPathImpl, Transform.WorldToLocal);
    }

    private RouteStretch ToStretch(Transform? level, SafeNumbers values) => new()
    {
        Mode = levelPathMode,
        Range = new Vector2(
            values.Keep(nameof(levelPathRange), levelPathRange.X, -10000f, 10000f),
            values.Keep(nameof(levelPathRange), levelPathRange.Y, -10000f, 10000f)),
        DistanceFromStart = values.Keep(nameof(levelPathDistanceFromStart), levelPathDistanceFromStart, -LargestSize, LargestSize),
        Length = MathF.Min(generatorType is GeneratorType.Cylinder or GeneratorType.Tunnel ? SizeY : SizeZ, LargestSize),
        Level = level?.LocalToWorld ?? Matrix4x4.Identity,
        Height = followLevelPathY ? null : (level?.ToLocalPoint(Transform.Position) ?? Transform.Position).Y,
        HeightAlongPath = heightAlongPath,
        HeightScale = values.Keep(nameof(heightScale), heightScale, -LargestSize, LargestSize),
        ZAxisOffset = values.Keep(nameof(zAxisOffset), zAxisOffset, -LargestSize, LargestSize),
    };

    /// <summary>Its object has a spline as long as it is to follow one. What it didn't give stays: others may follow that.</summary>
    private void SyncSplineComponent()
    {
        if (!followSpline || generatorType == GeneratorType.Web)
        {
            Helpers.Destroy(_givenSpline);
            _givenSpline = null;
        }
        else if (Object.Get<SplineContainer>() is null)
        {
            SeedSpline(_givenSpline = Object.Add<SplineContainer>(), IsTerrain ? terrainDepth : SeedLength);
        }
    }
}
