/*
 * Follows contacts through each step of the simulation. Before the first substep BeforeSubstep
 * calls the hooks, then collects the contacts that somebody listens to, sorts them and lets Watch
 * turn them into touches. After each substep AddImpulses adds what the solver did to these
 * touches, and Tell, called when the step is over, compares their step numbers with _step to
 * report news. Hooks come first because they get the contact data by reference, and listeners are
 * to hear of what is left.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2.Dynamics;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>
/// Gives contacts the surfaces of their colliders, hands them to the hooks of bodies, and tells listeners who touched whom.
/// What nobody listens to is not followed.
/// </summary>
internal sealed class ContactWatch
{
    /// <summary>
    /// Compares the part of the first body, then that of the second: (3, 9) comes before (4, 1).
    /// New touches enter _order in this sequence, so news is told in it, too.
    /// </summary>
    private static readonly Comparison<Arbiter> ByKey = static (a, b) =>
    {
        ArbiterKey x = a.Handle.Data.Key, y = b.Handle.Data.Key;
        return x.Key1 != y.Key1 ? x.Key1.CompareTo(y.Key1) : x.Key2.CompareTo(y.Key2);
    };

    private readonly PhysicsWorld _physics;
    private readonly Action<Arbiter> _onBegin;
    private readonly List<Arbiter> _arbiters = [];
    private readonly List<WatchedContact> _watched = [];
    private readonly Dictionary<(int, int), Touch> _touches = [];
    /// <summary>
    /// Holds the same touches as _touches, in the order in which they began; both must change
    /// together.
    /// </summary>
    private readonly List<Touch> _order = [];
    private readonly Stack<Touch> _unused = [];
    private long _step;
    private bool _isFirstSubstep;

    public ContactWatch(PhysicsWorld physics)
    {
        _physics = physics;
        _onBegin = ApplySurfaces;
        physics.Inner.PreStep += _ => _isFirstSubstep = true;
        physics.Inner.PreSubStep += _ => BeforeSubstep();
        physics.Inner.PostSubStep += _ => AddImpulses();
    }

    /// <summary>
    /// The subscription sits on the inner body, which is made anew whenever the RigidBody is
    /// enabled, so it is needed again each time.
    /// </summary>
    public void Add(RigidBody body) => body.Inner!.BeginCollide += _onBegin;

    /// <summary>Takes over a collider's surface into contacts that already exist.</summary>
    public static void Refresh(Collider collider)
    {
        foreach (Arbiter arbiter in collider.Parts[0].RigidBody.Contacts) ApplySurfaces(arbiter);
    }

    /// <summary>Old contacts would hold things up on a collider that has become a trigger.</summary>
    public static void Drop(Collider collider)
    {
        foreach (Arbiter arbiter in collider.Parts[0].RigidBody.Contacts)
        {
            (Collider first, Collider second) = FindColliders(arbiter);
            // The body's contacts include those of its other colliders, which must stay.
            if (first != collider && second != collider) continue;
            arbiter.Handle.Data.UsageMask = 0;
            // A sleeping body would stay where the contact held it, so both are woken.
            arbiter.Body1.SetActivationState(true);
            arbiter.Body2.SetActivationState(true);
        }
    }

    /// <summary>After the step: tells who began to touch, still touches and has ceased to.</summary>
    public void Tell()
    {
        // Watch only adds to this list, so contacts left in it would have their impulses counted
        // again in the next step.
        _watched.Clear();
        for (int i = 0; i < _order.Count; i++)
        {
            Touch touch = _order[i];
            // An older step number means that no contact was collected this time, because of an
            // end or because of sleep; IsOver tells which. After End(2) the loop goes on at 2,
            // where the next touch has moved.
            if (touch.LastStep == _step) Listeners.TellCollision(touch, touch.IsNew ? CollisionNews.Begun : CollisionNews.Stayed);
            else if (IsOver(touch)) End(i--);
            touch.IsNew = false;
        }
    }

    private static bool IsOver(Touch touch)
    {
        bool isThere = touch.First.IsRunning && touch.Second.IsRunning;
        // A collider without a body counts as asleep. CollectHeard passes over sleeping bodies, so
        // a crate asleep on a fixed floor has no fresh contact, yet its touch goes on without
        // news.
        bool isAsleep = touch.First.AttachedBody is not { IsSleeping: false } && touch.Second.AttachedBody is not { IsSleeping: false };
        return !isThere || !isAsleep;
    }

    private void End(int index)
    {
        Touch touch = _order[index];
        _order.RemoveAt(index);
        _touches.Remove((touch.First.Id, touch.Second.Id));
        // Cleared before the telling, so news of an end carries neither points nor impulse.
        touch.Points.Clear();
        touch.Impulse = Vector3.Zero;
        if (touch.First.IsRunning && touch.Second.IsRunning) Listeners.TellCollision(touch, CollisionNews.Ended);
        // Comes after the telling, so that GetTouch can't hand the touch out again while listeners
        // still use it.
        _unused.Push(touch);
    }

    private static void ApplySurfaces(Arbiter arbiter)
    {
        ref ContactData data = ref arbiter.Handle.Data;
        (Collider first, Collider second) = FindColliders(arbiter);
        // The mean doesn't depend on the order of the pair: 0.2 and 0.6 give 0.4.
        data.Friction = (first.Friction + second.Friction) * 0.5f;
        Contacts.SetBounciness(ref data, (first.Bounciness + second.Bounciness) * 0.5f);
    }

    private void BeforeSubstep()
    {
        if (!_isFirstSubstep) return;
        _isFirstSubstep = false;
        _step++;
        foreach (RigidBody body in _physics.Bodies)
        {
            if (body.ContactHook is not null) body.Call(static component => CallHook((RigidBody)component), "The contact hook");
        }

        _arbiters.Clear();
        foreach (RigidBody body in _physics.Bodies)
        {
            if (body.Inner!.IsActive) CollectHeard(body);
        }

        // The library holds contacts in an order of its own, another one in each run.
        _arbiters.Sort(ByKey);
        foreach (Arbiter arbiter in _arbiters) Watch(arbiter);
    }

    private static void CallHook(RigidBody body)
    {
        foreach (Arbiter arbiter in body.Inner!.Contacts)
        {
            ref ContactData data = ref arbiter.Handle.Data;
            if ((data.UsageMask & ContactData.MaskContactAll) == 0) continue;
            (Collider first, Collider second) = FindColliders(arbiter);
            bool isFirst = arbiter.Body1 == body.Inner;
            // The hook gets its own body's collider first, whichever side of the contact that is.
            body.ContactHook!(new ContactPair(isFirst ? first : second, isFirst ? second : first, ref data, isFirst));
        }
    }

    private void CollectHeard(RigidBody body)
    {
        foreach (Arbiter arbiter in body.Inner!.Contacts)
        {
            if ((arbiter.Handle.Data.UsageMask & ContactData.MaskContactAll) == 0) continue;
            // A contact between two bodies is listed at both. The first one takes it if it is an
            // active RigidBody, otherwise the second does, so no points are added twice.
            bool isOthersToo = arbiter.Body2 == body.Inner && arbiter.Body1 is { IsActive: true, Tag: RigidBody };
            if (isOthersToo) continue;

            (Collider first, Collider second) = FindColliders(arbiter);
            if (Listeners.HearCollisions(first) || Listeners.HearCollisions(second)) _arbiters.Add(arbiter);
        }
    }

    private void Watch(Arbiter arbiter)
    {
        (Collider first, Collider second) = FindColliders(arbiter);
        // The lower id goes first, so a pair has one key whichever way round the library holds it.
        // Contacts between several parts of the same two colliders share one touch.
        bool isFirst = first.Id < second.Id;
        Touch touch = isFirst ? GetTouch(first, second) : GetTouch(second, first);
        touch.BeginStep(_step);
        ref ContactData data = ref arbiter.Handle.Data;
        for (int i = 0; i < Contacts.MostPoints; i++)
        {
            if (Contacts.Has(data, i)) touch.Points.Add(Contacts.Read(ref data, i, isFirst));
        }

        _watched.Add(new WatchedContact(arbiter, touch, isFirst));
    }

    private Touch GetTouch(Collider first, Collider second)
    {
        // The reference points into the dictionary, so it must be filled before anything else is
        // added there.
        ref Touch? touch = ref CollectionsMarshal.GetValueRefOrAddDefault(_touches, (first.Id, second.Id), out bool isKnown);
        if (isKnown) return touch!;
        touch = _unused.Count > 0 ? _unused.Pop() : new Touch();
        touch.Start(first, second);
        _order.Add(touch);
        return touch;
    }

    /// <summary>The library only keeps what the last part of a step did.</summary>
    private void AddImpulses()
    {
        foreach (WatchedContact watched in _watched)
        {
            ref ContactData data = ref watched.Arbiter.Handle.Data;
            for (int i = 0; i < Contacts.MostPoints; i++)
            {
                if (!Contacts.Has(data, i)) continue;
                ref ContactData.Contact contact = ref Contacts.Get(ref data, i);
                Vector3 push = (Vector3)contact.Normal * contact.Impulse;
                // The normal leads from the first body into the second, so the first is pushed
                // against it. The sum is thus the push on the touch's first collider: normal (0,
                // 1, 0) and impulse 5 add (0, -5, 0) if that is on the first body.
                watched.Touch.Impulse += watched.IsFirst ? -push : push;
            }
        }
    }

    private static (Collider First, Collider Second) FindColliders(Arbiter arbiter)
    {
        ArbiterKey key = arbiter.Handle.Data.Key;
        return (FindCollider(arbiter.Body1, key.Key1), FindCollider(arbiter.Body2, key.Key2));
    }

    /// <summary>
    /// The tag is the collider itself where no RigidBody owns the simulated body; otherwise the
    /// RigidBody searches its colliders by part id and throws if none matches.
    /// </summary>
    private static Collider FindCollider(Jitter2.Dynamics.RigidBody body, ulong partId) =>
        body.Tag as Collider ?? ((RigidBody)body.Tag!).FindCollider(partId);
}
