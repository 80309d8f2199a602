using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>Notes of a city whose houses stand where somebody has marked their places, for tools that make levels. In the game it does nothing.</summary>
public sealed class CityCreator : Component
{
    public List<Template> BuildingPrefabs = [];

    /// <summary>Things that stand on roofs.</summary>
    public List<Template> RooftopPrefabs = [];

    public List<Template> RoofPrefabs = [];

    /// <summary>Its children mark the places.</summary>
    public SceneObject? BuildingParent;

    public SceneObject? GeneratedBuildingsParent;

    /// <summary>In metres.</summary>
    public float MinBuildingHeight = 50f;

    public float MaxBuildingHeight = 150f;

    /// <summary>How many times as large houses in the back are.</summary>
    public float ScaleBackBuildingsAmount = 1.6f;

    /// <summary>The one that was made last.</summary>
    public CityParameters? CurrentCity;

    /// <summary>Of each kind of house in metres, once they are measured.</summary>
    public float[] BuildingHeights { get; private set; } = [];

    /// <inheritdoc cref="BuildingHeights"/>
    public float[] BuildingWidths { get; private set; } = [];

    /// <summary>From the leftmost to the rightmost place that was ever measured.</summary>
    public (float Min, float Max) Spread { get; private set; } = (float.MaxValue, float.MinValue);

    private IEnumerable<SceneObject> Places => BuildingParent?.Children ?? Enumerable.Empty<SceneObject>();

    /// <summary>Notes a new city, with nothing in any of its places.</summary>
    public void Create()
    {
        int count = Places.Count();
        CurrentCity = new CityParameters
        {
            BuildingIndexes = new int[count],
            BuildingHeights = new int[count],
            RoofIndexes = new int[count],
            RooftopIndexes = new int[count],
            RooftopOffsets = new Vector3[count],
            RooftopRotations = new Quaternion[count],
            RooftopScales = new Vector3[count],
        };
    }

    /// <summary>Whether there is a city to make once more.</summary>
    public bool Recreate()
    {
        if (CurrentCity is { BuildingHeights.Length: > 0 }) return true;
        D.LogError("No previous city found, click create!", this);
        return false;
    }

    /// <summary>Measures all kinds of houses, and how far their places are spread.</summary>
    public void CalculateBuildingSize()
    {
        Vector3[] sizes = [.. BuildingPrefabs.Select(static house => house.Model.GetAllInChildren<Drawable>(includeInactive: true)
            .Aggregate(Vector3.Zero, static (size, part) => Vector3.Max(size, part.WorldBounds.Size)))];
        BuildingHeights = [.. sizes.Select(static size => size.Y)];
        BuildingWidths = [.. sizes.Select(static size => size.X)];
        foreach (SceneObject place in Places)
        {
            float x = place.Transform.Position.X;
            Spread = (MathF.Min(Spread.Min, x), MathF.Max(Spread.Max, x));
        }
    }

    public void DestroyEverything() => GeneratedBuildingsParent?.DestroyAllChildrenImmediate();

    /// <summary>What a city is made of: in each list, one entry for each of its houses.</summary>
    public sealed class CityParameters
    {
        public int[] BuildingIndexes = [];
        public int[] BuildingHeights = [];
        public int[] RoofIndexes = [];

        /// <summary>Things that stand on the roofs.</summary>
        public int[] RooftopIndexes = [];

        public Vector3[] RooftopOffsets = [];
        public Quaternion[] RooftopRotations = [];
        public Vector3[] RooftopScales = [];
    }
}
