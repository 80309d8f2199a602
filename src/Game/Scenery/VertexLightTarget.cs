using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery;

/// <summary>Lets lamps throw their light into the corners of a mesh.</summary>
public sealed class VertexLightTarget : Component
{
    private Mesh? _mesh;

    /// <summary>Takes a mesh that somebody else owns.</summary>
    public void InitializeWithExternalMesh(Mesh? mesh) => _mesh = mesh;
}
