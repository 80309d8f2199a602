using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Lights;

/// <summary>
/// Lets <see cref="VertexLight"/>s shine on the mesh of its object, in the colours of the mesh's corners. The mesh's shader must
/// add these as light, as "textured" does; on terrain they would overwrite what it is painted with. Builders that make their
/// meshes themselves hand them over; of all others it lights a copy.
/// </summary>
public sealed class VertexLightTarget : Component
{
    private readonly List<Vector3> cachedVertices = [];

    /// <summary>For each corner the light that has been added up so far. None while there is no mesh.</summary>
    private Vector4[]? workingColors;

    private Bounds _room = Bounds.Empty;
    private Mesh? meshInstance;
    private Mesh? originalMesh;
    private MeshRenderer? meshFilter;
    private bool meshExternallyOwned;

    public Mesh? Mesh => meshInstance;

    /// <summary>The mesh has been given the colours of lights.</summary>
    internal bool IsLit { get; set; }

    /// <summary>What no light reaches.</summary>
    private static Vector4 BaseColor => Colour.Black.ToVector();

    /// <summary>Lights a mesh that belongs to who built it, in place of a copy. None takes the light away.</summary>
    public void InitializeWithExternalMesh(Mesh? mesh)
    {
        if (!meshExternallyOwned) DropOwnMesh();
        meshExternallyOwned = true;
        originalMesh = null;
        meshInstance = mesh;
        IsLit = false;
        ReadMesh();
        if (mesh is not null) VertexLightRegistry.LevelLoaded();
    }

    public void ClearColors()
    {
        EnsureInitialized();
        workingColors?.AsSpan().Fill(BaseColor);
    }

    /// <summary>Adds the light of one lamp. In world space and metres.</summary>
    /// <param name="lightForward">The way that a hemisphere shines.</param>
    public void ApplyLight(Vector3 lightPos, Vector3 lightForward, float radius, float strength, float falloffPower, VertexLight.LightShape shape, Colour c)
    {
        EnsureInitialized();
        if (workingColors is null || IsOutOfReach(lightPos, radius)) return;
        Matrix4x4 toWorld = Transform.LocalToWorld;
        Vector4 colour = c.ToVector();
        for (int i = 0; i < cachedVertices.Count; i++)
        {
            Vector3 way = Vector3.Transform(cachedVertices[i], toWorld) - lightPos;
            float distance = way.Length();
            if (distance > radius) continue;
            if (shape == VertexLight.LightShape.Hemisphere && (distance <= 0.00001f || Vector3.Dot(lightForward, way) <= 0f)) continue;
            workingColors[i] += colour * (MathF.Pow(1f - distance / radius, falloffPower) * strength);
        }
    }

    /// <summary>Gives the mesh the light added up, in the steps that a screen knows. A mesh that looks the same already is left alone.</summary>
    public void ApplyToMesh()
    {
        EnsureInitialized();
        if (workingColors is null || !meshInstance.IsAlive()) return;
        bool hasChanged = meshInstance.Colours.Count != workingColors.Length;
        CollectionsMarshal.SetCount(meshInstance.Colours, workingColors.Length);
        Span<Vector4> shown = CollectionsMarshal.AsSpan(meshInstance.Colours);
        for (int i = 0; i < shown.Length; i++)
        {
            Vector4 light = Vector4.Round(Vector4.Clamp(workingColors[i], Vector4.Zero, Vector4.One) * 255f) / 255f;
            hasChanged |= shown[i] != light;
            shown[i] = light;
        }

        IsLit = true;
        if (hasChanged) meshInstance.Apply();
    }

    protected override void OnEnabled()
    {
        EnsureInitialized();
        VertexLightRegistry.RegisterTarget(this);
    }

    protected override void OnDisabled()
    {
        VertexLightRegistry.UnRegisterTarget(this);
        if (!meshExternallyOwned)
        {
            DropOwnMesh();
            return;
        }

        // Who builds it hands over a mesh again when the object is back.
        meshInstance = null;
        ReadMesh();
    }

    private void EnsureInitialized()
    {
        if (meshExternallyOwned || meshInstance is not null) return;
        meshFilter ??= Object.Get<MeshRenderer>();
        if (meshFilter is null) return;
        meshFilter.Mesh ??= originalMesh;
        originalMesh ??= meshFilter.Mesh;
        if (originalMesh is null) return;
        meshInstance = meshFilter.Mesh = originalMesh.Copy();
        ReadMesh();
    }

    /// <summary>The object shows its own mesh again.</summary>
    private void DropOwnMesh()
    {
        if (meshInstance is null) return;
        if (meshFilter.IsAlive() && originalMesh is not null) meshFilter.Mesh = originalMesh;
        Helpers.Destroy(meshInstance);
        meshInstance = null;
        IsLit = false;
        ReadMesh();
    }

    private void ReadMesh()
    {
        cachedVertices.Clear();
        workingColors = null;
        if (meshInstance is null) return;
        cachedVertices.AddRange(meshInstance.Vertices);
        workingColors = new Vector4[cachedVertices.Count];
        _room = Bounds.Of(CollectionsMarshal.AsSpan(cachedVertices));
    }

    private bool IsOutOfReach(Vector3 lightPos, float radius) =>
        cachedVertices.Count == 0 || !_room.Through(Transform.LocalToWorld).Grow(radius).Contains(lightPos);
}
