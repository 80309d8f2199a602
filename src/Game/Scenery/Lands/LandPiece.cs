using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A piece of ground with all that is strewn over it.</summary>
internal sealed record LandPiece(List<LandPlace> Places, params Mesh[] Meshes)
{
    /// <summary>What wrecks come to lie on; none where nothing ever gets to.</summary>
    public Mesh? Ground { get; init; }

    /// <summary>Things that are scattered later look for it, also where it isn't solid.</summary>
    public bool IsStoodOn { get; init; }

    /// <summary>The share of the picture's height below which nobody misses its things; 0 to show them always.</summary>
    public float LeastSize { get; init; }

    /// <summary>Puts it into the level.</summary>
    public void Show(SceneObject land, Material paint)
    {
        foreach (Mesh mesh in Meshes)
        {
            mesh.IsOnlyShown = mesh != Ground && !IsStoodOn;
            LandBuilding.Show(land, mesh, paint, Tags.Terrain);
        }

        SceneObject holder = land;
        if (LeastSize > 0f && Places.Count > 0) land.Children.Add(holder = new SceneObject("things") { IsGenerated = true });
        LandPlanting.Plant(holder, Places);
        if (holder != land) holder.Components.Add(new LevelOfDetailGroup { Levels = { new DetailLevel { Size = LeastSize, Drawables = [.. holder.GetAllInChildren<Drawable>()] } } });
        if (Ground is not null) LandBuilding.AddGround(land, Ground, Layers.Harmless);
    }
}
