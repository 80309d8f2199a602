using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>The rims of holes that volumes cut right through a block. They get walls whatever sides are left out.</summary>
internal sealed class HoleRim
{
    private readonly HashSet<(long X, long Y, long Z)> _places = [];

    public void Add(Vector3 place) => _places.Add(OuterEdge.Quantize(place));

    public bool Contains(Vector3 place) => _places.Count > 0 && _places.Contains(OuterEdge.Quantize(place));

    public bool IsVolumeHoleRimEdge(Vector3 a, Vector3 b) => Contains(a) && Contains(b);
}
