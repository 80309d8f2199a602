using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A piece of ground with all that is strewn over it.</summary>
internal sealed record LandPiece(List<LandPlace> Places, params Mesh[] Meshes)
{
    /// <summary>What wrecks come to lie on; none where nothing ever gets to.</summary>
    public Mesh? Ground { get; init; }
}
