using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>Notes of things that may stand beside the route, for tools that make levels. In the game it does nothing.</summary>
public sealed partial class DecorationSpawner : Component
{
    public List<Decoration> Decorations = [];

    /// <summary>Metres that stay free around the start.</summary>
    public float SpawnDistanceAtStart = 100f;

    public float SpawnDistanceAtGoal = 100f;
    public int DecorationCount = 100;
    public bool CreateOnlyOnTerrain;

    /// <summary>Picks one of them, those with more weight more often; −1 where there are none.</summary>
    public int GetWeightedIndex()
    {
        float place = Helpers.RandomFloat01 * Decorations.Sum(static thing => thing.Weight);
        int index = Decorations.FindIndex(thing => (place -= thing.Weight) < 0f);
        return index >= 0 ? index : Decorations.Count - 1;
    }

    /// <summary>Whether a thing at a place would reach into one of those that stand already.</summary>
    /// <param name="size">Metres from its middle that it takes, as are those of the others.</param>
    public static bool IsTooClose(Vector3 position, float size, List<Vector3> positions, List<float> sizes) =>
        positions.Zip(sizes).Any(other => position.DistanceIgnoreY(other.First) < other.Second + size);

    /// <summary>The longest way across any part of a thing.</summary>
    public static float GetItemSize(SceneObject thing)
    {
        List<Drawable> parts = thing.GetAllInChildren<Drawable>(includeInactive: true);
        if (parts.Count > 0) return parts.Max(static part => MathF.Max(part.WorldBounds.Size.X, part.WorldBounds.Size.Z));
        D.LogError("what r u doing?", thing);
        return 0f;
    }

    public void ClearChildren() => Object.DestroyAllChildrenImmediate();
}
