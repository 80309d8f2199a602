using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>What is done for those who make levels.</summary>
public sealed partial class PrefabScatter
{
    private const string Presets = "data/presets/scatter.json";

    /// <summary>Takes over the numbers of a preset that is new to it, finds out how large its things are, and strews those that the level is to keep.</summary>
    public void Bake()
    {
        if (preset != lastPreset && preset != ScatterObjectPresetSO.Preset.None) TakeOver(World.Assets.Load<ScatterObjectPresetSO>(Presets).GetPreset(preset));
        if (minimumDistance <= 0f) CalculateMinimumDistance();
        placements.Clear();
        if (!scatterAtStart) Scatter(rollSeed: false);
    }

    /// <summary>Lets them stand as closely as they can without touching, by the largest.</summary>
    public void CalculateMinimumDistance()
    {
        if (ScatterTheseList.Count == 0)
        {
            D.LogError("Cannot calculate minimum distance: no scatter objects assigned!", this);
            return;
        }

        float radius = ScatterTheseList.Max(MeasureRadius);
        if (!(radius > 0f))
        {
            D.LogWarning("Could not determine object bounds: they have neither renderers nor colliders. Minimum distance left unchanged.", this);
            return;
        }

        // Along a way metres count, and in a box its own size.
        Vector3 scale = Vector3.Abs(Transform.Scale);
        float size = FollowsPath ? 1f : MathF.Min(scale.X, scale.Z);
        minimumDistance = MathF.Max(2f * radius / (size < 1e-4f ? 1f : size), 0.01f);
        D.Log($"minimumDistance set to {minimumDistance:0.###} (largest footprint radius {radius:0.###} world units).", this);
    }

    private void TakeOver(ScatterObjectPresetSO.ScatterData? data)
    {
        if (data is null) return;
        lastPreset = preset;
        ScatterTheseList = [.. data.ScatteredObjects];
        (algorithm, minimumDistance, scatterAtStart) = (data.Algorithm, data.MinimumDistance, data.ScatterAtStart);
        (randomizeNoiseOnScatter, noiseContrast, noiseThreshold) = (data.RandomizeNoiseOnScatter, data.NoiseContrast, data.NoiseThreshold);
        (usePlaneNormal, eulerAngleOffset, randomizedYAngle, rotationStep) = (data.UsePlaneNormal, data.EulerAngleOffset, data.RandomizedYAngle, data.RotationStep);
        (randomizedScale, chanceToSpawn, randomizeXAxis) = (data.RandomizedScale, data.ChanceToSpawn, data.RandomizeOtherAxis);
    }

    /// <summary>Half the longest way across what is seen of it, or of what is solid if nothing is.</summary>
    private static float MeasureRadius(Template template)
    {
        Bounds bounds = Bounds.Empty;
        SceneObject model = template.Model;
        foreach (MeshDrawable part in model.GetAllInChildren<MeshDrawable>(includeInactive: true))
        {
            if (part.Mesh is { } mesh) bounds = bounds.Include(mesh.Bounds.Through(part.Transform.LocalToWorld));
        }

        if (bounds.IsEmpty)
        {
            foreach (Collider part in model.GetAllInChildren<Collider>(includeInactive: true).Where(static part => !part.IsTrigger))
            {
                foreach (Vector3 side in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
                    bounds = bounds.Include(part.GetFarthestPoint(side)).Include(part.GetFarthestPoint(-side));
            }
        }

        return bounds.IsEmpty ? 0f : new Vector2(bounds.Size.X, bounds.Size.Z).Length() * 0.5f;
    }
}
