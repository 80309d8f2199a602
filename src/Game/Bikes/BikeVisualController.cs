/*
 * Holds a bike's drawables in four lists, whose entries may be null and need a check before use.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Knows what a bike looks like.</summary>
public partial class BikeVisualController : Component
{
    public MeshDrawable?[] ColoredBodyMeshes = [];
    public MeshDrawable?[] ColoredTireMeshes = [];
    public MeshDrawable?[] SecondaryTireMeshes = [];
    public MeshDrawable?[] SecondaryBodyMeshes = [];
}
