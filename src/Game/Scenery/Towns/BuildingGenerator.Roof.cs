/*
 * Puts a roof and a parapet on the generated building, using materials taken from the children
 * "Roof" and "Parapet" of the generator's own object. The built parts lie below _building under
 * the same names and are looked up before they are made, so building again changes them instead of
 * piling up more. The parapet's mesh is kept in _parapetMesh between builds, and its four
 * colliders are boxes apart from that mesh.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Scenery.Towns;

/// <content>What lies on top: the roof, and a ledge that keeps bikes on it.</content>
public sealed partial class BuildingGenerator
{
    private const string ParapetColliders = "~ParapetColliders";

    /// <summary>None where nobody says what it is made of.</summary>
    private void CreateRoof(BuildingCreatorDataSO.BuildingData look, Vector3 size, float height)
    {
        if (MaterialOf("Roof") is not { } material) return;
        SceneObject roof = EnsureChild(_building, "Roof");
        roof.Transform.LocalPosition = new Vector3(0f, height, 0f);
        var preset = new MeshGeneratorPresets.PresetData
        {
            Material = material,
            AtlasColumns = look.FacadeCountInRoofTexture,
            TileWidth = look.RoofTileWidth,
            TileDepth = look.RoofTileHeight,
        };
        roof.GetOrAdd<MeshGenerator>().ConfigureAndGenerate(size.X, size.Z, preset, RoofTexture, withCollider: false, RoofReceivesVertexLight, RoofTileModifier);
    }

    private void CreateParapet(BuildingCreatorDataSO.BuildingData look, Vector3 size, float height)
    {
        // Switching the parapet off destroys its mesh and clears the field, so that a later build
        // makes a new one. The colliders are only put to sleep; EnsureChild wakes them.
        if (!GenerateParapet)
        {
            _parapetMesh?.Destroy();
            _parapetMesh = null;
            if (_building.FindBelow("Parapet/" + ParapetColliders) is { } colliders) colliders.IsActiveItself = false;
            return;
        }

        SceneObject parapet = EnsureChild(_building, "Parapet");
        _parapetMesh ??= new Mesh("ParapetMesh");
        Parapet.Build(_parapetMesh, new Vector2(size.X, size.Z), height, parapetThickness, parapetHeight, look.WindowWidth);
        Show(parapet, _parapetMesh, MaterialOf("Parapet"));
        BuildParapetColliders(parapet, size, height);
    }

    private void BuildParapetColliders(SceneObject parapet, Vector3 size, float height)
    {
        SceneObject root = EnsureChild(parapet, ParapetColliders);
        // Walls are centred on the roof's edges, which start at the corner (0, 0), and are longer
        // by one thickness so that they meet at the corners. A side of 10 m with walls of 0.2 m
        // gets a box from -0.1 to 10.1.
        Vector3 across = new(size.X + parapetThickness, parapetHeight, parapetThickness), along = new(parapetThickness, parapetHeight, size.Z + parapetThickness);
        Solidify(EnsureChild(root, "Front"), new Vector3(size.X / 2f, height, 0f), across);
        Solidify(EnsureChild(root, "Right"), new Vector3(size.X, height, size.Z / 2f), along);
        Solidify(EnsureChild(root, "Back"), new Vector3(size.X / 2f, height, size.Z), across);
        Solidify(EnsureChild(root, "Left"), new Vector3(0f, height, size.Z / 2f), along);
    }

    /// <summary>
    /// Looks below the generator's object, not below _building. On null the roof is skipped, while
    /// the parapet is still built, without a material.
    /// </summary>
    private Material? MaterialOf(string part) => Object.FindChild(part)?.Get<MeshRenderer>()?.Material;

    private static void Show(SceneObject part, Mesh mesh, Material? material)
    {
        MeshRenderer renderer = part.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
    }

    private static void Solidify(SceneObject part, Vector3 centre, Vector3 size)
    {
        BoxCollider box = part.GetOrAdd<BoxCollider>();
        (box.Centre, box.Size, box.IsEnabled) = (centre, size, true);
    }

    /// <summary>
    /// Wakes the child even if an earlier build had switched it off. The layer is copied from the
    /// parent only when the child is made.
    /// </summary>
    private static SceneObject EnsureChild(SceneObject parent, string name)
    {
        if (parent.FindChild(name) is not { } child) parent.Children.Add(child = new SceneObject(name) { IsGenerated = true, Layer = parent.Layer });
        child.IsActiveItself = true;
        return child;
    }
}
