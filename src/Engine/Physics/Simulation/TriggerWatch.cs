namespace Korvalo.Engine.Physics.Simulation;

/// <summary>
/// Finds out who is inside which trigger. The simulation itself reports neither sleeping bodies nor fixed and kinematic ones among
/// themselves, so this looks for itself: everything that belongs to a body looks around, and fixed triggers do when they appear.
/// </summary>
internal sealed class TriggerWatch(PhysicsWorld physics)
{
    private static readonly Comparison<Collider> ById = static (a, b) => a.Id.CompareTo(b.Id);

    private readonly HashSet<(int, int)> _known = [];
    private readonly List<(Collider First, Collider Second)> _inside = [];
    private readonly List<Collider> _appeared = [];
    private readonly List<Collider> _near = [];

    /// <summary>A fixed trigger is new, or has been put elsewhere.</summary>
    public void NoticeAppeared(Collider trigger) => _appeared.Add(trigger);

    public void Tell()
    {
        TellWhoStayed();
        for (int i = 0; i < physics.Bodies.Count; i++)
        {
            RigidBody body = physics.Bodies[i];
            for (int j = 0; j < body.AttachedColliders.Count; j++)
            {
                Collider collider = body.AttachedColliders[j];
                if (collider.IsTrigger || !body.IsSleeping) TellWhoEntered(collider);
            }
        }

        for (int i = 0; i < _appeared.Count; i++)
        {
            if (_appeared[i] is { IsRunning: true, IsTrigger: true }) TellWhoEntered(_appeared[i]);
        }

        _appeared.Clear();
    }

    private void TellWhoStayed()
    {
        for (int i = 0; i < _inside.Count; i++)
        {
            (Collider first, Collider second) = _inside[i];
            bool isThere = first.Parts.Length > 0 && second.Parts.Length > 0;
            bool isInside = isThere && physics.Queries.Overlap(first, second);
            if (isInside)
            {
                // Wheels turn solid and back while they are inside a zone; that is neither leaving nor entering.
                if (first.IsTrigger || second.IsTrigger) Listeners.TellTrigger(first, second, TriggerNews.Stayed);
                continue;
            }

            _inside.RemoveAt(i--);
            _known.Remove((first.Id, second.Id));
            if (isThere) Listeners.TellTrigger(first, second, TriggerNews.Left);
        }
    }

    private void TellWhoEntered(Collider collider)
    {
        _near.Clear();
        physics.Queries.CollectNear(collider, _near);
        if (_near.Count > 1) _near.Sort(ById);
        for (int i = 0; i < _near.Count; i++)
        {
            Collider other = _near[i];
            (Collider first, Collider second) = collider.Id < other.Id ? (collider, other) : (other, collider);
            if (_known.Contains((first.Id, second.Id)) || !physics.Queries.Overlap(first, second)) continue;
            _known.Add((first.Id, second.Id));
            _inside.Add((first, second));
            Listeners.TellTrigger(first, second, TriggerNews.Entered);
        }
    }
}
