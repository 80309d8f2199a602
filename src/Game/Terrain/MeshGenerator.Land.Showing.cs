using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Presets;
using Korvalo.Game.Terrain.Land;

namespace Korvalo.Game.Terrain;

/// <summary>Shows land in pieces, and answers how high it is.</summary>
public sealed partial class MeshGenerator
{
    private const string TERRAIN_LOD_PARENT_NAME = "TerrainLODs";

    /// <summary>In metres: how far above and below a place land is looked for.</summary>
    private const float Search = 500f;

    private static readonly RayHit[] Hits = new RayHit[32];

    /// <summary>A copy with the pictures of this land.</summary>
    private Material? _landMaterial;

    private LandSurface? _landSurface;
    private bool _isLandBent;

    /// <summary>The height of its land under a place; <see cref="float.MinValue"/> where it has none.</summary>
    public float GetTerrainHeightAtWorld(Vector3 worldPos)
    {
        if (_landSurface is null) return float.MinValue;
        if (_isLandBent) return FeelLand(worldPos);
        Vector3 place = Vector3.Transform(worldPos, Transform.WorldToLocal);
        return Transform.ToWorldPoint(place with { Y = _landSurface.HeightAt(place) }).Y;
    }

    private void ShowLand(BuiltLand land, LandPlan plan)
    {
        DestroyTerrainLODChunks();
        DestroyGeneratedMeshIfAny();
        ApplyTerrainMaterialInstance(land.Textures);
        Show(land.Mesh);
        (_landSurface, _isLandBent) = (land.Surface, plan.Path is not null);
        if (land.Chunks.Length > 0) ShowChunks(land.Chunks, plan.Chunks!.Thresholds);
    }

    private void ForgetLand()
    {
        DestroyTerrainLODChunks();
        (_landSurface, _landMaterial) = (null, null);
    }

    private float FeelLand(Vector3 place)
    {
        if (_holder.OrNull()?.Object.Get<MeshCollider>() is not { } ground) return float.MinValue;
        int count = World.Physics.RayCastAll(place + Vector3.UnitY * Search, -Vector3.UnitY, 2f * Search, Hits, 1 << ground.Object.Layer);
        float height = float.MinValue;
        for (int i = 0; i < count; i++)
        {
            if (Hits[i].Collider == ground) height = Hits[i].Point.Y;
        }

        Array.Clear(Hits, 0, count);
        return height;
    }

    private void ApplyTerrainMaterialInstance(int[] textures)
    {
        _landMaterial = null;
        if ((terrainPresetsSO is null ? customData.Material : terrainPresetsSO.BaseMaterial) is not { } source) return;
        _landMaterial = source.Copy();
        for (int slot = 0; slot < textures.Length; slot++)
        {
            if (terrainPresetsSO?.TextureLibrary?.GetEntry(textures[slot]) is not { } entry) continue;
            _landMaterial.Set($"_Tex{slot + 1}", entry.Texture);
            _landMaterial.Set($"_Tex{slot + 1}_Tiling", new Vector4(entry.Tiling, 0f, 0f));
        }
    }

    /// <summary>The pieces take the place of the whole, which is still ridden on.</summary>
    private void ShowChunks(LandChunk[] chunks, float[] thresholds)
    {
        var parent = new SceneObject(TERRAIN_LOD_PARENT_NAME) { IsGenerated = true, Layer = Object.Layer };
        foreach (LandChunk chunk in chunks) parent.Children.Add(CreateChunk(chunk, thresholds));
        Object.Children.Add(parent);
        _holder!.IsEnabled = false;
        foreach (MeshRenderer part in _meshParts) part.IsEnabled = false;
    }

    private SceneObject CreateChunk(LandChunk chunk, float[] thresholds)
    {
        var group = new LevelOfDetailGroup();
        var holder = new SceneObject($"Chunk_{chunk.Column}_{chunk.Row}") { IsGenerated = true, Layer = Object.Layer, Components = { group } };
        for (int level = 0; level < chunk.Levels.Length; level++)
        {
            var renderer = new MeshRenderer { Mesh = chunk.Levels[level], Material = _holder!.Material };
            holder.Children.Add(new SceneObject($"LOD{level}") { IsGenerated = true, Layer = Object.Layer, Components = { renderer } });
            group.Levels.Add(new DetailLevel { Size = thresholds[level], Drawables = [renderer] });
        }

        return holder;
    }

    private void DestroyTerrainLODChunks()
    {
        if (Object.FindChild(TERRAIN_LOD_PARENT_NAME) is not { IsDestroyed: false } parent) return;
        foreach (MeshRenderer renderer in parent.GetAllInChildren<MeshRenderer>(includeInactive: true)) renderer.Mesh?.Destroy();
        parent.DestroyNow();
    }
}
