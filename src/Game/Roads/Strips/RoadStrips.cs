using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Roads.Strips;

/// <summary>
/// Gathers a road and its banks pair by pair, and makes objects of them piece by piece. They belong to no scene yet, so that any thread can build
/// them.
/// </summary>
internal sealed class RoadStrips(Messi road)
{
    /// <summary>Rings of a strip that can be cut off: it goes on from the last one.</summary>
    private const int FewestRings = 3;

    private readonly List<SceneObject> _parts = [];

    public HangingBank? LeftBank { get; set; }

    public HangingBank? RightBank { get; set; }

    /// <param name="pieceLength">Metres, as the crow flies.</param>
    public SceneObject[] Build(RoadWay way, float pieceLength)
    {
        Vector3 start = way.Start;
        int piece = 0;
        bool isShown = false;
        foreach (RoadPair pair in way.Pairs)
        {
            road.AddVertices([pair.Left, pair.Right]);
            LeftBank?.Add(pair);
            RightBank?.Add(pair);
            isShown = Vector3.Distance(start, pair.Place) > pieceLength && road.Vertices.Count >= FewestRings * 2;
            if (!isShown) continue;
            start = pair.Place;
            Show(piece++);
            road.CreateSplit();
            LeftBank?.Strip.CreateSplit();
            RightBank?.Strip.CreateSplit();
        }

        if (!isShown) Show(piece);
        foreach (SceneObject part in _parts) part.Transform.LocalPosition += way.Shift;
        return [.. _parts];
    }

    private void Show(int piece)
    {
        Show(road, $"Road_{piece}");
        if (LeftBank is not null) Show(LeftBank.Strip, $"BankLeft_{piece}");
        if (RightBank is not null) Show(RightBank.Strip, $"BankRight_{piece}");
    }

    private void Show(Messi strip, string name)
    {
        Mesh mesh = strip.CreateMesh(null, name, smooth: true);
        MeshCollider.Prepare(mesh, Vector3.One);
        strip.CreatedObject!.Layer = Layers.Roads;
        strip.CreatedObject.Components.Add(new MeshCollider { Mesh = mesh });
        _parts.Add(strip.CreatedObject);
    }
}
