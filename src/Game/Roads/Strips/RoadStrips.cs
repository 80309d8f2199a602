using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Roads.Strips;

/// <summary>Gathers a road and its banks pair by pair, and makes objects of them piece by piece.</summary>
internal sealed class RoadStrips(Messi road)
{
    /// <summary>Rings of a strip that can be cut off: it goes on from the last one.</summary>
    private const int FewestRings = 3;

    public HangingBank? LeftBank { get; set; }

    public HangingBank? RightBank { get; set; }

    /// <param name="pieceLength">Metres, as the crow flies.</param>
    public void Build(RoadWay way, float pieceLength, SceneObject parent, List<Mesh> meshes)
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
            Show(piece++, parent, meshes);
            road.CreateSplit();
            LeftBank?.Strip.CreateSplit();
            RightBank?.Strip.CreateSplit();
        }

        if (!isShown) Show(piece, parent, meshes);
    }

    private void Show(int piece, SceneObject parent, List<Mesh> meshes)
    {
        Show(road, $"Road_{piece}", parent, meshes);
        if (LeftBank is not null) Show(LeftBank.Strip, $"BankLeft_{piece}", parent, meshes);
        if (RightBank is not null) Show(RightBank.Strip, $"BankRight_{piece}", parent, meshes);
    }

    private static void Show(Messi strip, string name, SceneObject parent, List<Mesh> meshes)
    {
        Mesh mesh = strip.CreateMesh(parent, name, smooth: true, destroyList: meshes);
        strip.CreatedObject!.Layer = Layers.Roads;
        strip.CreatedObject.Components.Add(new MeshCollider { Mesh = mesh });
    }
}
