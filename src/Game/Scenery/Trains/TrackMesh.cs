using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>One kind of thing along a track. Each stretch of it becomes a mesh of its own, so that what is out of view needs no drawing.</summary>
internal sealed class TrackMesh(string name, Material? material)
{
    public string Name => name;

    public float UvScale { get; init; } = 1f;

    public bool HasShadows { get; init; } = true;

    /// <summary>From the start of the track to its end.</summary>
    public List<Messi> Stretches { get; } = [];

    /// <summary>What is being built.</summary>
    public Messi Current => Stretches[^1];

    public void BeginStretch() => Stretches.Add(new Messi { Material = material, UvScale = UvScale });
}
