/*
 * Sets copies of templates down along the path, on the terrain below it, all under one container
 * object. BeginDecorating starts the Decorate iterator and queues the road; the queue then calls
 * Build, which takes a batch of steps and queues the road again until the iterator ends.
 * SpawnDecorations drops such pending work and runs a new iterator to its end in one call.
 * RemoveDecorations destroys the container, which also stops an iterator still filling it.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Strips;

/// <summary>Sets things down on the land along the road, once all land is there.</summary>
public sealed partial class Road
{
    /// <summary>While a level loads, so that loading never holds its breath.</summary>
    private const int PlacesAtATime = 24;

    /// <summary>Of each kind. More would take longer to load than anybody waits.</summary>
    private const float MostPlaces = 4000f;

    /// <summary>Metres above the path from where ground is looked for.</summary>
    private const float RayHeight = 500f;

    /// <summary>
    /// Null when no work is pending; IsBuilt and OnStart go by that.
    /// </summary>
    private IEnumerator<bool>? _decorationWork;
    private SceneObject? _decorations;
    /// <summary>
    /// One loose thing is enough to set it, and only RemoveDecorations clears it.
    /// </summary>
    private bool _hasLoose;

    MeshBuildPhase IDeferredMeshBuilder.Phase => MeshBuildPhase.Carve;

    bool IDeferredMeshBuilder.IsBuilt => _decorationWork is null;

    protected override bool IsSteady => !_hasLoose;

    /// <summary>Sets them down anew, all at once.</summary>
    public void SpawnDecorations()
    {
        MeshBuildQueue.Cancel(this);
        _decorationWork = null;
        IEnumerator<bool> work = Decorate();
        while (work.MoveNext()) { }
    }

    public void RemoveDecorations()
    {
        _hasLoose = false;
        if (_decorations.IsAlive()) _decorations.DestroyNow();
    }

    public override void DestroyAll()
    {
        RemoveDecorations();
        base.DestroyAll();
    }

    void IDeferredMeshBuilder.Build()
    {
        // Outside a run of the queue the work is finished in this one call.
        int left = MeshBuildQueue.IsBuilding ? PlacesAtATime : int.MaxValue;
        while (left-- > 0)
        {
            if (_decorationWork is { } work && work.MoveNext()) continue;
            _decorationWork = null;
            return;
        }

        MeshBuildQueue.Enqueue(this);
    }

    private void BeginDecorating()
    {
        // A living container means that things are set down already or still being so.
        if (Decorations.Count == 0 || !World.IsPlaying || _decorations.IsAlive()) return;
        _decorationWork = Decorate();
        MeshBuildQueue.Enqueue(this);
    }

    /// <summary>Each step tries one place.</summary>
    private IEnumerator<bool> Decorate()
    {
        // Runs at the first MoveNext, not when Decorate is called, so older things stand until
        // then.
        RemoveDecorations();
        if (Decorations.Count == 0 || !Path.IsAlive()) yield break;
        SceneObject container = _decorations = new SceneObject("RoadDecorations") { IsGenerated = true };
        container.MoveTo(Object, keepWorldPose: true);
        float length = Path.Length;
        for (int i = 0; i < Decorations.Count; i++)
        {
            RoadDecoration decoration = Decorations[i];
            if (decoration.ObjectToSpawn is null)
            {
                D.LogError($"Decoration object is null at index {i}", this);
                continue;
            }

            var values = new SafeNumbers(this);
            // A path of 10000 m gives at least 10000 / 4000 = 2.5 m; up to 4000 m the floor is 1
            // m.
            float interval = values.Keep(nameof(decoration.SpawnInterval), decoration.SpawnInterval, MathF.Max(1f, length / MostPlaces), float.MaxValue);
            values.Report();
            float steps = length / interval;
            // With 100 m and an interval of 10, steps is 10: places lie at 1/9, 2/9 up to 9/9 of
            // the path, none at its start. A path no longer than one interval gets nothing.
            for (int step = 1; step < steps; step++)
            {
                // Somebody may have built the road anew meanwhile.
                if (container.IsDestroyed) yield break;
                Place(decoration, Path.GetPathPosition(MathF.Min(1f, step / (steps - 1f))), container);
                yield return true;
            }
        }
    }

    private void Place(RoadDecoration decoration, PathPosition place, SceneObject container)
    {
        Quaternion heading = Rotations.About(Vector3.UnitY, place.Angle);
        Vector3 from = place.Position + Vector3.Transform(decoration.PositionOffset, heading) + Vector3.UnitY * RayHeight;
        // Where the ray meets no terrain the place stays empty.
        if (!World.Physics.RayCast(from, -Vector3.UnitY, float.PositiveInfinity, out RayHit hit, 1 << Layers.Terrain)) return;

        SceneObject thing = decoration.ObjectToSpawn!.Create();
        thing.IsGenerated = true;
        Quaternion lean = decoration.KeepStraight ? Quaternion.Identity : Rotations.Between(Vector3.UnitY, hit.Normal);
        // The sideways and forward offsets are already in the hit point, through the ray's start;
        // only the height has to be added again.
        thing.Transform.LocalPosition = hit.Point + Vector3.UnitY * decoration.PositionOffset.Y;
        // Applied from right to left: its own rotation, the path's heading, then the ground's
        // lean.
        thing.Transform.LocalRotation = lean * heading * Rotations.FromEuler(decoration.RotationOffset);
        thing.Transform.LocalScale *= decoration.ObjectScale >= 0.01f ? decoration.ObjectScale : 1f;
        thing.MoveTo(container, keepWorldPose: true);
        _hasLoose |= ISteady.IsLoose(thing);
    }
}
