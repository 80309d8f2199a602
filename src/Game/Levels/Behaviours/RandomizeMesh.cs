using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Behaviours;

/// <summary>Takes one shape of several. Those with the same choice only repeat each other once all have been seen.</summary>
public sealed class RandomizeMesh : Component
{
    public List<Mesh> PossibleMeshes = [];

    public MeshRenderer? MeshFilter;

    /// <summary>Which meshes have been taken, by number, for each choice of meshes.</summary>
    private static readonly Dictionary<int, HashSet<int>> UsedMeshesByGroup = [];

    static RandomizeMesh() => GameWorld.Entered += ResetStatics;

    /// <summary>Forgets who has taken what.</summary>
    public static void ResetStatics() => UsedMeshesByGroup.Clear();

    protected override void OnStart()
    {
        if (PossibleMeshes.Count == 0 || !MeshFilter.IsAlive()) return;
        int group = PossibleMeshes.Aggregate(PossibleMeshes.Count, static (key, mesh) => unchecked(key * 31 + mesh.Id));
        if (!UsedMeshesByGroup.TryGetValue(group, out HashSet<int>? used)) UsedMeshesByGroup[group] = used = [];
        if (PossibleMeshes.TrueForAll(mesh => used.Contains(mesh.Id))) used.Clear();
        Mesh[] left = [.. PossibleMeshes.Where(mesh => !used.Contains(mesh.Id))];
        Mesh chosen = left[RandomSource.Shared.Whole(0, left.Length)];
        used.Add(chosen.Id);
        MeshFilter.Mesh = chosen;
    }
}
