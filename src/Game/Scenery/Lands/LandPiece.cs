using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A piece of ground with all that is strewn over it.</summary>
internal sealed record LandPiece(List<LandPlace> Places, params Mesh[] Meshes)
{
    /// <summary>What wrecks come to lie on; none where nothing ever gets to.</summary>
    public Mesh? Ground { get; init; }

    /// <summary>Puts it into the level.</summary>
    public void Show(SceneObject land, Material paint)
    {
        foreach (Mesh mesh in Meshes)
        {
            mesh.IsOnlyShown = mesh != Ground;
            LandBuilding.Show(land, mesh, paint, Tags.Terrain);
        }

        foreach (LandPlace place in Places) place.Fill(land);
        if (Ground is not null) LandBuilding.AddGround(land, Ground, Layers.Harmless);
    }
}
