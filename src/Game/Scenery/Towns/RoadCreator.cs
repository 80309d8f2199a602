using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>Notes of things in a row along a road, for tools that make levels. In the game it does nothing.</summary>
public sealed partial class RoadCreator : Component
{
    public bool CreateRoad;
    public List<RoadObject> Objects = [];

    /// <summary>The road as seen from the side, from 0 to 1 both ways.</summary>
    public Curve? Curve;

    /// <summary>How many metres 1 is along the road.</summary>
    public float XScale = 100f;

    /// <summary>How many metres 1 is upwards.</summary>
    public float YScale = 10f;

    /// <summary>The stretch of the level's route that it takes, from 0 to 1.</summary>
    public float LevelPathStart01;

    public float LevelPathEnd01 = 1f;

    /// <summary>The size of the box around all that is seen of a thing, and around a metre in its place.</summary>
    public static Vector3 GetBounds(SceneObject thing) => thing.GetAllInChildren<MeshRenderer>(includeInactive: true)
        .Aggregate(Bounds.Around(thing.Transform.Position, Vector3.One), static (room, part) => room.Include(part.WorldBounds)).Size;
}
