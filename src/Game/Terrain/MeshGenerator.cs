using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Terrain;

/// <summary>Builds a surface from a few numbers.</summary>
public partial class MeshGenerator : Component
{
    /// <summary>The height of its land under a place; <see cref="float.MinValue"/> where it has none.</summary>
    public float GetTerrainHeightAtWorld(Vector3 worldPos) => float.MinValue;
}
