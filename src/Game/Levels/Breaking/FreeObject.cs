using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Breaking;

/// <summary>A thing that vehicles, trains, spikes and saws smash to pieces. What is left of it vanishes after a while.</summary>
public sealed partial class FreeObject : LooseBody, ITriggerListener, ICollisionListener
{
    /// <summary>The pieces are hidden in the end, so that they can come back, and this stays.</summary>
    public bool Donotremoveself;

    /// <summary>The pieces.</summary>
    public List<SceneObject?> ObjectsToFree = [];

    /// <summary>Gone for good.</summary>
    public List<SceneObject?> ObjectsToDestroy = [];

    /// <summary>Gone until the player comes back.</summary>
    public List<SceneObject?> ObjectsToDisable = [];

    public float Mass = 1f;

    /// <summary>To the world's right.</summary>
    public bool ForceRight;

    /// <summary>To the world's left.</summary>
    public bool ForceLeft;

    public bool AddBoxcollider = true;

    public bool ShowExplosion;

    public float ExplosionScale = 1f;

    public SceneObject? ExplosionTransform;

    /// <summary>Where the pieces belong from then on. Within a level that is the level.</summary>
    public SceneObject? NewParent;

    /// <summary>Seconds until the pieces vanish.</summary>
    public float TimeToDestroy = 5f;

    /// <summary>It only falls apart when the pieces vanish.</summary>
    public bool AmIbridgerail;

    public bool ShowParticlesWhenHit;

    /// <summary>Its own box stays solid.</summary>
    public bool DontForceTrigger;

    public bool ShowRockExplosionOnDisables;

    /// <summary>A train needn't pass through a trigger, but can run into it.</summary>
    public bool UseCollisionBreak;

    /// <summary>Vehicles leave it whole.</summary>
    public bool JustExplodeWhenTrain;

    public bool ForcePlayPlankBreakSound;

    public bool AddConstantForce;

    /// <summary>In newtons.</summary>
    public Vector3 ConstantForce;

    public ForceDirection NewForceDirectionMethod = new();

    /// <summary>No splinters in the end.</summary>
    public bool IsMetalFence;

    /// <summary>The pieces stay where they are.</summary>
    public bool DoNotSetFreeObjectRigidbodysettings;

    private readonly List<Component> _added = [];
    private HomePose[] _homes = [];
    private bool _hasCollided;
    private bool _hasDestroyedAll;
    private float _timeSinceCollision;

    public bool ShouldUseNewForceDirectionMethod => NewForceDirectionMethod.UseForceDirection && NewForceDirectionMethod.ForceDirectionTransform.IsAlive();

    /// <summary>For a trigger elsewhere that stands for its own.</summary>
    public void ForwardedTriggerEnter(Collider other)
    {
        string tag = other.Object.Tag;
        bool breaks = tag is Tags.Train or Tags.Spikes or Tags.CircleSaw || (!JustExplodeWhenTrain && tag is Tags.Car or Tags.ChaseCar);
        if (breaks && !_hasCollided) Break();
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other) => ForwardedTriggerEnter(other);

    void ICollisionListener.OnCollisionBegun(in Collision collision)
    {
        if (UseCollisionBreak && collision.Other.Object.Tag == Tags.Train) Break();
    }

    protected override void OnStart()
    {
        NewParent = Object.GetInParents<LevelMetaData>()?.Object ?? NewParent;
        _homes = HomePose.OfAll(ObjectsToFree, UseLocalPositionAsOriginal);
        LevelController.Instance?.OnCheckpointActivated += Restore;
    }

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= Restore;

    protected override void OnFrame()
    {
        if (!_hasCollided || _hasDestroyedAll) return;
        _timeSinceCollision += World.Clock.FrameTime;
        if (_timeSinceCollision > TimeToDestroy) CleanUp();
    }

    private void Break()
    {
        _hasCollided = true;
        _timeSinceCollision = 0f;
        if (AmIbridgerail) return;
        if (!DontForceTrigger && Object.Get<BoxCollider>() is not null) Object.Get<Collider>()!.IsTrigger = true;
        if (!DoNotSetFreeObjectRigidbodysettings) FreePieces();
        if (ShowExplosion && ExplosionTransform.IsAlive()) Explode(ExplosionTransform, ExplosionScale);
        foreach (SceneObject? thing in ObjectsToDestroy) Remove(thing);
        for (int i = 0; i < ObjectsToDisable.Count; i++)
        {
            if (ShowRockExplosionOnDisables && ObjectsToDisable[i].IsAlive()) Explode(ObjectsToDisable[i]!, 1f);
            if (ShowParticlesWhenHit && i == 0) Shatter();
            Remove(ObjectsToDisable[i]);
        }
    }

    private void FreePieces()
    {
        for (int i = 0; i < ObjectsToFree.Count; i++)
        {
            if (i == 0 && (ShowParticlesWhenHit || ForcePlayPlankBreakSound)) Shatter();
            if (ObjectsToFree[i].OrNull() is not { } piece) continue;
            if (AddBoxcollider) Add(piece, FitBox(piece));
            if (AddConstantForce) Add(piece, new ConstantForce { Force = ConstantForce });
            Free(piece, Mass, FindDirection());
            if (NewParent.IsAlive()) piece.MoveTo(NewParent, keepWorldPose: true);
            if (ShowParticlesWhenHit) Splinter(piece, 1f);
        }
    }

    private void Add(SceneObject piece, Component part)
    {
        piece.Components.Add(part);
        _added.Add(part);
    }

    /// <summary>As large as what is seen.</summary>
    private static BoxCollider FitBox(SceneObject piece) =>
        piece.Get<MeshRenderer>()?.Mesh is { } mesh ? new BoxCollider { Centre = mesh.Bounds.Centre, Size = mesh.Bounds.Size } : new BoxCollider();

    private Vector3 FindDirection()
    {
        if (ShouldUseNewForceDirectionMethod) return NewForceDirectionMethod.Vary(NewForceDirectionMethod.ForceDirectionTransform!.Transform.Forward);
        bool isRight = ForceRight || (!ForceLeft && RandomSource.Shared.Whole(0, 10) % 2 == 1);
        return isRight ? Vector3.UnitX : -Vector3.UnitX;
    }

    private void Remove(SceneObject? thing)
    {
        if (!thing.IsAlive()) return;
        if (ShowParticlesWhenHit) Splinter(thing, 1f);
        thing.IsActiveItself = false;
    }

    private void CleanUp()
    {
        _hasDestroyedAll = true;
        foreach (SceneObject? piece in ObjectsToFree)
        {
            if (!piece.IsAlive()) continue;
            if (!IsMetalFence) Splinter(piece, ExplosionScale);
            if (Donotremoveself) piece.IsActiveItself = false;
            else piece.Destroy();
        }

        if (!Donotremoveself) Object.Destroy();
    }

    private void Restore()
    {
        _hasCollided = false;
        _timeSinceCollision = 0f;
        foreach (SceneObject? thing in ObjectsToDisable)
        {
            if (thing.IsAlive()) thing.IsActiveItself = true;
        }

        foreach (Component part in _added) part.DestroyNow();
        _added.Clear();
        foreach (HomePose home in _homes)
        {
            home.Restore();
            if (DoNotCrashWithCar && home.Thing.IsAlive()) home.Thing.SetLayerOfAll(Layers.Default);
        }
    }

    public sealed class ForceDirection : PushDirection;
}
