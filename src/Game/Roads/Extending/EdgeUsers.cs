namespace Korvalo.Game.Roads.Extending;

/// <summary>Which triangles meet at each edge. Edges between the same places are one, whatever their corners and direction.</summary>
internal sealed class EdgeUsers
{
    private readonly int[] _places;
    private readonly List<int> _list;
    private readonly Dictionary<(int, int), List<int>> _users;

    /// <param name="places">For each corner the number of its place.</param>
    /// <param name="list">Three corners for each triangle.</param>
    /// <param name="triangles">Those that count.</param>
    public EdgeUsers(int[] places, List<int> list, List<int> triangles)
    {
        _places = places;
        _list = list;
        _users = new Dictionary<(int, int), List<int>>(2 * triangles.Count);
        foreach (int triangle in triangles)
        {
            for (int k = 0; k < 3; k++)
            {
                (int, int) key = GetKey(triangle, k);
                if (_users.TryGetValue(key, out List<int>? users)) users.Add(triangle);
                else _users.Add(key, [triangle]);
            }
        }
    }

    /// <summary>The first and the second corner of one of the three edges of a triangle.</summary>
    public (int Start, int End) GetEdge(int triangle, int edge) => (_list[3 * triangle + edge], _list[3 * triangle + (edge + 1) % 3]);

    public List<int> Of(int triangle, int edge) => _users[GetKey(triangle, edge)];

    /// <summary>The triangles that hang together by their edges, in the order of their first ones.</summary>
    public List<List<int>> FindRegions(List<int> triangles)
    {
        var regions = new List<List<int>>();
        var isVisited = new HashSet<int>();
        foreach (int seed in triangles)
        {
            if (!isVisited.Add(seed)) continue;
            List<int> region = [seed];
            for (int next = 0; next < region.Count; next++)
            {
                for (int k = 0; k < 3; k++)
                {
                    foreach (int neighbour in Of(region[next], k))
                    {
                        if (isVisited.Add(neighbour)) region.Add(neighbour);
                    }
                }
            }

            regions.Add(region);
        }

        return regions;
    }

    private (int, int) GetKey(int triangle, int edge)
    {
        (int start, int end) = GetEdge(triangle, edge);
        return (Math.Min(_places[start], _places[end]), Math.Max(_places[start], _places[end]));
    }
}
