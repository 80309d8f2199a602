using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics.Simulation;
using Korvalo.Engine.Scenes;
using JitterBody = Jitter2.Dynamics.RigidBody;

namespace Korvalo.Engine.Physics;

/// <summary>
/// The physics of a world: fixed steps of 0.02 s on one thread, the same result every time. What components and transforms were changed
/// to is taken over before each step and before each question.
/// </summary>
public sealed partial class PhysicsWorld : IDisposable
{
    public const float StepTime = Clock.StepTime;

    /// <summary>Parts that the simulation splits each step into.</summary>
    internal const int Substeps = 2;

    private readonly List<RigidBody> _bodies = [];
    private readonly List<RigidBody> _changedBodies = [];
    private readonly List<Collider> _changedColliders = [];
    private readonly List<Joint> _changedJoints = [];
    private readonly ContactWatch _contacts;
    private readonly TriggerWatch _triggers;
    private readonly List<Joint> _joints = [];
    private readonly List<Joint> _waitingJoints = [];
    private bool _isOrderStale;
    private bool _isTakingOver;
    private bool _isShownBetween;

    internal PhysicsWorld()
    {
        Inner = new Jitter2.World
        {
            SubstepCount = Substeps,

            // Without this the order of contacts, and with it a ride over an edge, differs from run to run even on one thread.
            SolveMode = Jitter2.SolveMode.Deterministic,
            BroadPhaseFilter = Layers,
            NarrowPhaseFilter = new SeamFilter(),
        };
        Inner.DynamicTree.Filter = CanMeet;
        Gravity = new Vector3(0f, -9.81f, 0f);
        Queries = new PhysicsQueries(this);
        _contacts = new ContactWatch(this);
        _triggers = new TriggerWatch(this);
        Inner.PostSubStep += _ => GatherLoads();
    }

    /// <summary>Metres per second squared. Can be changed at any time.</summary>
    public Vector3 Gravity
    {
        get => Inner.Gravity;
        set
        {
            if ((Vector3)Inner.Gravity == value) return;
            Inner.Gravity = value;
            foreach (RigidBody body in _bodies) body.WakeUp();
        }
    }

    /// <summary>No steps are made, neither by the physics nor by whoever moves things in them.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Which layers collide.</summary>
    public LayerMatrix Layers { get; } = new();

    internal Jitter2.World Inner { get; }

    internal PhysicsQueries Queries { get; }

    internal PartNumbers Numbers { get; } = new();

    /// <summary>All that move, outer ones before those within them.</summary>
    internal List<RigidBody> Bodies => _bodies;

    /// <summary>True while the physics itself writes transforms, which is no news to it.</summary>
    internal bool IsPlacing { get; set; }

    /// <summary>To be called before a scene is renewed, so that what is made anew collides exactly as it did at first.</summary>
    public void BeginAnew(Scene scene) => Numbers.BeginAnew(scene);

    /// <summary>For step code: every transform shows where its body exactly is.</summary>
    public void ShowExactly()
    {
        // Whoever starts or wakes before the first step may have moved a body, too.
        TakeOverChanges();
        if (!_isShownBetween) return;
        for (int i = 0; i < _bodies.Count; i++) _bodies[i].ShowExactly();
        _isShownBetween = false;
    }

    /// <summary>Moves everything on by one step, then tells who touched whom.</summary>
    public void Step()
    {
        TakeOverChanges();
        for (int i = 0; i < _bodies.Count; i++)
        {
            _bodies[i].BeginStep();
            _bodies[i].ApplyGatheredForces();
        }

        // Hooks that ask or change things from within must not disturb the simulation.
        _isTakingOver = true;
        Inner.Step(StepTime, multiThread: false);
        _isTakingOver = false;

        for (int i = 0; i < _bodies.Count; i++) _bodies[i].KeepFinite();
        for (int i = 0; i < _bodies.Count; i++) _bodies[i].ShowExactly();

        // One that breaks may take others with it.
        for (int i = _joints.Count - 1; i >= 0; i = Math.Min(i, _joints.Count) - 1) _joints[i].AfterStep();
        _contacts.Tell();
        _triggers.Tell();
    }

    /// <summary>Places moving things for drawing, between their last two steps (0 is the older one).</summary>
    public void ShowBetweenSteps(float fraction)
    {
        TakeOverChanges();
        for (int i = 0; i < _bodies.Count; i++) _bodies[i].ShowBetween(fraction);
        _isShownBetween = true;
    }

    public void Dispose() => Inner.Dispose();

    /// <summary>Makes the simulation follow all that has changed since it was last asked.</summary>
    internal void TakeOverChanges()
    {
        if (_isTakingOver || (_changedBodies.Count == 0 && _changedColliders.Count == 0 && _changedJoints.Count == 0)) return;
        _isTakingOver = true;

        // Each of these may add to the lists that follow it, and colliders to that of the bodies, whose mass they make.
        for (int i = 0; i < _changedBodies.Count; i++)
        {
            if (_changedBodies[i].IsRunning) _changedBodies[i].TakeOverPose();
        }

        for (int i = 0; i < _changedColliders.Count; i++)
        {
            _changedColliders[i].IsQueued = false;
            _changedColliders[i].Call(static collider => ((Collider)collider).TakeOverChanges(), "Building the collider");
        }

        for (int i = 0; i < _changedBodies.Count; i++)
        {
            _changedBodies[i].IsQueued = false;
            if (_changedBodies[i].IsRunning) _changedBodies[i].RefreshMass();
        }

        for (int i = 0; i < _changedJoints.Count; i++)
        {
            _changedJoints[i].IsQueued = false;
            _changedJoints[i].Call(static joint => ((Joint)joint).TakeOverChanges(), "Building the joint");
        }

        _changedBodies.Clear();
        _changedColliders.Clear();
        _changedJoints.Clear();
        if (_isOrderStale) SortBodies();
        _isTakingOver = false;
    }

    internal void Queue(RigidBody body)
    {
        if (body.IsQueued) return;
        body.IsQueued = true;
        _changedBodies.Add(body);
    }

    internal void Queue(Collider collider)
    {
        if (collider.IsQueued) return;
        collider.IsQueued = true;
        _changedColliders.Add(collider);
    }

    internal void Queue(Joint joint)
    {
        if (joint.IsQueued) return;
        joint.IsQueued = true;
        _changedJoints.Add(joint);
    }

    internal void Add(RigidBody body)
    {
        _bodies.Add(body);
        _isOrderStale = true;
        _contacts.Add(body);
        Queue(body);
        foreach (Joint joint in _waitingJoints) joint.Rebuild();
        _waitingJoints.Clear();
    }

    /// <summary>The order of the bodies follows from who lies within whom.</summary>
    internal void NoticeDepthChanged() => _isOrderStale = true;

    internal void Add(Joint joint) => _joints.Add(joint);

    internal void Remove(Joint joint) => _joints.Remove(joint);

    /// <summary>Lets a joint try again when the next body appears.</summary>
    internal void Await(Joint joint) => _waitingJoints.Add(joint);

    internal void Remove(RigidBody body) => _bodies.Remove(body);

    /// <summary>Lets what touches a collider feel the surface that it now has.</summary>
    internal void RefreshSurfaces(Collider collider) => ContactWatch.Refresh(collider);

    /// <summary>Lets go of all that touches a collider, as if it had just been put there.</summary>
    internal void DropContacts(Collider collider) => ContactWatch.Drop(collider);

    internal void NoticeTrigger(Collider trigger) => _triggers.NoticeAppeared(trigger);

    internal JitterBody CreateGround(Collider collider, Vector3 position, Quaternion rotation)
    {
        JitterBody ground = Inner.CreateRigidBody();
        ground.Tag = collider;
        ground.Friction = 0f;
        ground.Data.Position = position;
        ground.Data.Orientation = rotation;
        ground.MotionType = MotionType.Static;
        return ground;
    }

    /// <summary>Puts a body of the simulation elsewhere. Nothing that rests on it is disturbed when it stays.</summary>
    internal void Move(JitterBody body, Vector3 position, Quaternion rotation)
    {
        ref RigidBodyData data = ref body.Data;
        JQuaternion orientation = rotation;
        if (!Finite.Is(position) || !Finite.Is(rotation))
        {
            Log.Error("It was sent to a place that is no number, so it stays where it is.", body.Tag);
            return;
        }

        if ((Vector3)data.Position == position && data.Orientation == orientation) return;
        data.Position = position;
        body.Orientation = orientation;
    }

    private void GatherLoads()
    {
        foreach (Joint joint in _joints) joint.GatherLoad();
    }

    /// <summary>Outer bodies first. Few bodies lie within others, so this is hardly ever more than a look.</summary>
    private void SortBodies()
    {
        _isOrderStale = false;
        for (int i = 1; i < _bodies.Count; i++)
        {
            RigidBody body = _bodies[i];
            int place = i;
            while (place > 0 && _bodies[place - 1].Depth > body.Depth)
            {
                _bodies[place] = _bodies[place - 1];
                place--;
            }

            _bodies[place] = body;
        }
    }

    /// <summary>Pieces of ground that lie side by side would be compared in every step, for nothing.</summary>
    private static bool CanMeet(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        a is not RigidBodyShape first || b is not RigidBodyShape second
        || (first.RigidBody != second.RigidBody && (first.RigidBody.MotionType != MotionType.Static || second.RigidBody.MotionType != MotionType.Static));
}
