/*
 * Sends copies of its templates straight forward at a steady pace through a Traffic, which keeps,
 * moves and reuses them. Enabling checks the settings and builds that Traffic; frames move what is
 * under way and, when the timer runs out, send the next one. Without a Traffic, frames do nothing.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Spawners;

/// <summary>Lets things pass straight ahead. Of old levels: a <see cref="SplineObjectSpawner"/> serves better.</summary>
public class DEPRECATED_ObjectSpawner : Component
{
    public Template?[] ObjectPrefabs = [];

    /// <summary>Metres from one to the next.</summary>
    public float SpawnDistance = 5f;

    /// <summary>Metres by which they are early or late.</summary>
    public float SpawnDistanceRandomness = 2f;

    /// <summary>Metres per second.</summary>
    public float MoveSpeed = 5f;

    /// <summary>Metres that they go.</summary>
    public float MoveDistance = 10f;

    /// <summary>The way is full from the first moment on.</summary>
    public bool Prewarm;

    private Traffic? _traffic;
    private float _untilNext;

    protected override void OnEnabled()
    {
        if (ObjectPrefabs.Length == 0) return;
        Template[] templates = [.. ObjectPrefabs.OfType<Template>()];
        string? fault = SpawnDistance <= 0f || MoveSpeed <= 0f ? "spawnDistance and moveSpeed must be greater than 0."
            : templates.Length == 0 ? "no non-null prefabs assigned."
            : null;
        if (fault is not null)
        {
            D.LogWarning($"ObjectSpawner '{Object.Name}': {fault} Spawning disabled.", this);
            return;
        }

        // Enough copies for the whole way plus three to spare, as Send does nothing while none is
        // idle: 10 m at 5 m apart gives 2 + 3 = 5.
        int count = (int)MathF.Ceiling(MoveDistance / SpawnDistance) + 3;
        _traffic = new Traffic(Object, templates, count, MoveDistance, Place);
        _untilNext = 0f;
        for (int i = 1; Prewarm && SpawnDistance * i < MoveDistance; i++) _traffic.Add(SpawnDistance * i + DrawShift());
    }

    protected override void OnDisabled()
    {
        _traffic?.Clear();
        _traffic = null;
    }

    protected override void OnFrame()
    {
        if (_traffic is null) return;
        _traffic.Move(MoveSpeed * World.Clock.FrameTime);
        _untilNext -= World.Clock.FrameTime;
        if (_untilNext > 0f) return;
        SpawnObject();
        // Added rather than set, so that a late frame shortens the next wait and the rhythm
        // doesn't drift.
        _untilNext += SpawnDistance / MoveSpeed;
    }

    /// <summary>
    /// The timer is zero or below here, so a late thing starts further ahead: -0.02 s at 5 m/s
    /// gives 0.1 m.
    /// </summary>
    protected virtual void SpawnObject() => _traffic?.Send(DrawShift() - _untilNext * MoveSpeed);

    /// <summary>
    /// Shifts the thing but not the timer, so the deviations don't add up.
    /// </summary>
    private float DrawShift() => RandomSource.Shared.Between(-SpawnDistanceRandomness, SpawnDistanceRandomness);

    private void Place(SceneObject thing, float distance) =>
        thing.Transform.SetPose(Transform.Position + Transform.Forward * distance, Transform.Rotation);
}
