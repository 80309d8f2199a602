using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Pools;

/// <summary>Knows what a bike looks like.</summary>
public partial class BikeVisualController : Component
{
    public MeshDrawable?[] ColoredBodyMeshes = [];
    public MeshDrawable?[] ColoredTireMeshes = [];
    public MeshDrawable?[] SecondaryTireMeshes = [];
    public MeshDrawable?[] SecondaryBodyMeshes = [];

    /// <summary>Puts on the skin of a recorded drive.</summary>
    public void SetGhostBike(Bike bike, int itemID)
    {
    }
}
