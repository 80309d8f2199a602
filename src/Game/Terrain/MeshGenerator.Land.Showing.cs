using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Land;

namespace Korvalo.Game.Terrain;

/// <summary>Shows land in pieces, and answers how high it is.</summary>
public sealed partial class MeshGenerator
{
    private const string TERRAIN_LOD_PARENT_NAME = "TerrainLODs";
    private const string StripName = "Ground";

    /// <summary>In metres: how far above and below a place land is looked for.</summary>
    private const float Search = 500f;

    /// <summary>What large land is ridden on.</summary>
    private readonly List<MeshCollider> _strips = [];

    /// <summary>A copy with the pictures of this land.</summary>
    private Material? _landMaterial;

    private LandSurface? _landSurface;
    private bool _isLandBent;
    private bool _hasStrips;

    /// <summary>The height of its land under a place; <see cref="float.MinValue"/> where it has none.</summary>
    public float GetTerrainHeightAtWorld(Vector3 worldPos)
    {
        if (_landSurface is null) return float.MinValue;
        if (_isLandBent) return FeelLand(worldPos);
        Vector3 place = Vector3.Transform(worldPos, Transform.WorldToLocal);
        return Transform.ToWorldPoint(place with { Y = _landSurface.HeightAt(place) }).Y;
    }

    /// <summary>The same as exactly as it is seen, for what stands on straight land.</summary>
    internal float GetFaceAtWorld(Vector3 place)
    {
        if (_landSurface is null || _isLandBent) return GetTerrainHeightAtWorld(place);
        Vector3 own = Vector3.Transform(place, Transform.WorldToLocal);
        return Transform.ToWorldPoint(own with { Y = _landSurface.FaceAt(own) }).Y;
    }

    private void ShowLand(BuiltLand land, List<Mesh> parts, LandPlan plan)
    {
        ClearResult();
        ApplyTerrainMaterialInstance(land.Textures);
        _hasStrips = generateCollider && land.Strips.Length > 0;
        Show(land.Mesh, land.Mesh, parts);
        if (_hasStrips) LayStrips(land.Strips);
        (_landSurface, _isLandBent) = (land.Surface, plan.Path is not null);
        BuildRiverMesh(land, plan);
        if (land.Chunks.Length > 0) ShowChunks(land.Chunks, plan.Chunks!.Thresholds);
    }

    private void ForgetLand()
    {
        DestroyTerrainLODChunks();
        DestroyRiverMeshChild();
        foreach (MeshCollider strip in _strips)
        {
            if (!strip.IsAlive()) continue;
            strip.Mesh?.Destroy();
            strip.Object.DestroyNow();
        }

        _strips.Clear();
        (_landSurface, _landMaterial, _hasStrips) = (null, null, false);
    }

    private float FeelLand(Vector3 place)
    {
        if (!_hasStrips) return Feel(_holder.OrNull()?.Object.Get<MeshCollider>(), place);
        float height = float.MinValue;
        foreach (MeshCollider strip in _strips) height = MathF.Max(height, Feel(strip, place));
        return height;
    }

    private static float Feel(MeshCollider? ground, Vector3 place)
    {
        RayHit hit = default;
        bool isHit = ground?.RayCast(place + Vector3.UnitY * Search, -Vector3.UnitY, 2f * Search, out hit) ?? false;
        return isHit ? hit.Point.Y : float.MinValue;
    }

    /// <summary>One strip after the other, so that loading goes on between them.</summary>
    private void LayStrips(Mesh[] strips)
    {
        int number = _buildCount;
        foreach (Mesh strip in strips) MeshBuildQueue.Enqueue(new BuildStep<Mesh>(this, () => strip, mesh => LayStrip(mesh, number)));
    }

    private void LayStrip(Mesh mesh, int number)
    {
        if (number != _buildCount) return;
        var collider = new MeshCollider { Mesh = mesh };
        SceneObject holder = _holder!.Object;
        holder.Children.Add(new SceneObject(StripName) { IsGenerated = true, Layer = holder.Layer, Tag = holder.Tag, IsStatic = holder.IsStatic, Components = { collider } });
        _strips.Add(collider);

        // Measuring it takes it into the simulation now. All strips at once would take too long.
        _ = collider.WorldBounds;
    }

    private void ApplyTerrainMaterialInstance(int[] textures)
    {
        _landMaterial = terrainColours is { Colours.Count: > 0 } ? new Material { Name = "land" } : null;
        if (_landMaterial is not null || (terrainPresetsSO is null ? customData.Material : terrainPresetsSO.BaseMaterial) is not { } source) return;
        _landMaterial = source.Copy();
        for (int slot = 0; slot < textures.Length; slot++)
        {
            if (terrainPresetsSO?.TextureLibrary?.GetEntry(textures[slot]) is not { } entry) continue;
            _landMaterial.Set($"_Tex{slot + 1}", entry.Texture);
            _landMaterial.Set($"_Tex{slot + 1}_Tiling", new Vector4(entry.Tiling, 0f, 0f));
        }
    }

    /// <summary>The pieces take the place of the whole, unless that is still ridden on.</summary>
    private void ShowChunks(LandChunk[] chunks, float[] thresholds)
    {
        var parent = new SceneObject(TERRAIN_LOD_PARENT_NAME) { IsGenerated = true, Layer = Object.Layer };
        foreach (LandChunk chunk in chunks) parent.Children.Add(CreateChunk(chunk, thresholds));
        Object.Children.Add(parent);
        _holder!.IsEnabled = false;
        foreach (MeshRenderer part in _meshParts) part.IsEnabled = false;
        if (_hasStrips) DestroyGeneratedMeshIfAny();
    }

    private SceneObject CreateChunk(LandChunk chunk, float[] thresholds)
    {
        var group = new LevelOfDetailGroup();
        var holder = new SceneObject($"Chunk_{chunk.Column}_{chunk.Row}") { IsGenerated = true, Layer = Object.Layer, Components = { group } };
        for (int level = 0; level < chunk.Levels.Length; level++)
        {
            // Where land isn't solid, trees and rocks stand on what is seen of it.
            string tag = level == 0 && (!generateCollider || IsOnlySeenFarOff) ? _holder!.Object.Tag : "";
            var renderer = new MeshRenderer { Mesh = chunk.Levels[level], Material = _holder!.Material };
            holder.Children.Add(new SceneObject($"LOD{level}") { IsGenerated = true, Layer = Object.Layer, Tag = tag, Components = { renderer } });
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
