using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Lights;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain;

/// <summary>Puts what was built into the level: to be seen, and to be ridden on.</summary>
public sealed partial class MeshGenerator
{
    private const string MESH_PART_NAME = "Part ";

    /// <summary>No longer found by its name.</summary>
    private const string DoomedPartName = "Part (removing)";

    /// <summary>For surfaces whose corner colours darken them instead of lighting them up.</summary>
    private static readonly PropertyBlock SpotsAreShade = CreateShade();

    private readonly List<MeshRenderer> _meshParts = [];

    private bool HasSpots => useVertexColorNoise && vertexColorNoiseSize > 0f && !receivesVertexLight;

    private static PropertyBlock CreateShade()
    {
        var shade = new PropertyBlock();
        shade.Set("_CornerShade", 1f);
        return shade;
    }

    /// <param name="solid">What bodies touch.</param>
    /// <param name="parts">They take the place of the whole; empty where that one is shown.</param>
    private void Show(Mesh? mesh, Mesh? solid, List<Mesh> parts)
    {
        _generatedMesh = mesh;
        _holder!.Mesh = mesh;
        _holder.Material = _landMaterial ?? customData.Material;
        _holder.Properties = HasSpots ? SpotsAreShade : null;
        GenerateCollider(solid);
        SyncMeshParts(parts);
        SyncTag();
        NotifyVertexLightTarget();
        ReleaseWholeMeshIfUnused();
    }

    private void GenerateCollider(Mesh? solid)
    {
        if (_generatedMesh is not { } mesh)
        {
            D.LogWarning("PlaneGenerator: No generated mesh found. Run Generate first.", this);
            return;
        }

        if (!generateCollider || _hasStrips) return;
        Collider collider = IsBoxEnough() ? CreateBox(mesh.Bounds) : new MeshCollider { Mesh = solid, IsConvex = IsHullEnough() };
        collider.IsGenerated = true;
        _holder!.Object.Components.Add(collider);
    }

    /// <summary>Its shape is a level box, or may be taken for one.</summary>
    private bool IsBoxEnough()
    {
        if (IsPathLike()) return false;
        bool isTapered = SizeY > 0f && (MathF.Abs(SizeXBottomDif) > 0.0001f || MathF.Abs(SizeZBottomDif) > 0.0001f);
        bool isBox = !isTapered && !IsDisc && noiseParams.NoiseBumpHeight <= 0f && slopeAngle <= 0.001f && !RoundEdgesActive;
        return isBox || (simplifiedCollider && SizeY <= 0f);
    }

    private bool IsHullEnough() => simplifiedCollider && !IsPathLike();

    private bool IsPathLike() => IsTerrain || IsLoft || FollowsPath || SizeCurveActive || VolumesActive;

    /// <summary>A flat surface lies on a slab.</summary>
    private BoxCollider CreateBox(Bounds bounds)
    {
        if (SizeY > 0f) return new BoxCollider { Centre = bounds.Centre, Size = bounds.Size };
        float thickness = colliderThickness > 0f ? MathF.Min(colliderThickness, LargestSize) : 0f;
        return new BoxCollider { Centre = bounds.Centre - Vector3.UnitY * (thickness / 2f), Size = bounds.Size with { Y = thickness } };
    }

    private void SyncMeshParts(List<Mesh> parts)
    {
        _meshParts.Clear();
        ReleaseMeshParts(parts.Count);
        for (int i = 0; i < parts.Count; i++) _meshParts.Add(ShowPart(i, parts[i]));
        _holder!.IsEnabled = parts.Count == 0;
    }

    private MeshRenderer ShowPart(int index, Mesh mesh)
    {
        SceneObject holder = _holder!.Object;
        SceneObject? part = holder.FindChild(MESH_PART_NAME + index);
        if (part is null) holder.Children.Add(part = new SceneObject(MESH_PART_NAME + index) { IsGenerated = true });
        part.Transform.ResetLocalValues();
        (part.Layer, part.IsStatic) = (holder.Layer, holder.IsStatic);

        MeshRenderer renderer = part.GetOrAdd<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = _holder.Material;
        renderer.Properties = _holder.Properties;
        (renderer.CastsShadows, renderer.ReceivesShadows) = (_holder.CastsShadows, _holder.ReceivesShadows);
        renderer.IsEnabled = true;
        return renderer;
    }

    /// <summary>Destroys the meshes of all parts, and the objects of those beyond a number.</summary>
    private void ReleaseMeshParts(int keep)
    {
        ChildList children = _holder!.Object.Children;
        for (int i = children.Count - 1; i >= 0; i--)
        {
            SceneObject part = children[i];
            if (!part.Name.StartsWith(MESH_PART_NAME, StringComparison.Ordinal)) continue;
            if (part.Get<MeshRenderer>() is { Mesh: { } mesh } renderer)
            {
                renderer.Mesh = null;
                mesh.Destroy();
            }

            if (!int.TryParse(part.Name.AsSpan(MESH_PART_NAME.Length), out int index) || index < keep) continue;
            part.Name = DoomedPartName;
            Helpers.Destroy(part);
        }
    }

    /// <summary>Only land is tagged as such; marks with a meaning of their own stay.</summary>
    private void SyncTag()
    {
        string tag = Object.Tag;
        if (tag is Tags.Terrain or Tags.Untagged or "") tag = IsTerrain ? Tags.Terrain : Tags.Untagged;
        Object.Tag = _holder!.Object.Tag = tag;
        foreach (MeshRenderer part in _meshParts) part.Object.Tag = tag;
    }

    private void NotifyVertexLightTarget()
    {
        // The corner colours of land say what it is painted with, not how bright it is.
        bool isLit = receivesVertexLight && !IsTerrain;
        bool isWhole = _meshParts.Count == 0;
        LightUp(_holder!, isLit && isWhole && _generatedMesh is not null);
        foreach (MeshRenderer part in _meshParts) LightUp(part, isLit);
    }

    private static void LightUp(MeshRenderer renderer, bool isLit)
    {
        // A new target lights a copy of the mesh, until it is told whose this one is.
        Mesh? mesh = renderer.Mesh;
        if (isLit) renderer.Object.GetOrAdd<VertexLightTarget>().InitializeWithExternalMesh(mesh);
        else renderer.Object.Get<VertexLightTarget>()?.DestroyNow();
    }

    /// <summary>Parts take its place, unless it is still ridden on.</summary>
    private void ReleaseWholeMeshIfUnused()
    {
        if (_meshParts.Count > 0 && _holder!.Object.Get<MeshCollider>() is null) DestroyGeneratedMeshIfAny();
    }
}
