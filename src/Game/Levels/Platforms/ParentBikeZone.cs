using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Platforms;

/// <summary>A trigger on a moving thing that takes along the bike which stands there.</summary>
public sealed class ParentBikeZone : Component, ITriggerListener
{
    /// <summary>Metres between the bike and the zone at which it is let go.</summary>
    private const float Reach = 4f;

    /// <summary>Seconds after a release in which no bike is taken on.</summary>
    private const float PauseAfterRelease = 1f;

    private readonly List<Collider> _colliders = [];
    private BikeController? _insideBike;
    private double _forceUnparentTime = double.NegativeInfinity;

    /// <summary>The bike that it carries.</summary>
    public BikeController? InsideBike => _insideBike.OrNull();

    public bool IsBikeInside => InsideBike is not null;

    /// <summary>Lets the bike go on by itself.</summary>
    public void ForceUnparent()
    {
        _forceUnparentTime = World.Clock.Time;
        if (InsideBike is { } bike && bike.Holder.Parent == Object)
        {
            bike.Holder.MoveTo(Object.GetInParents<LevelMetaData>()?.Object, keepWorldPose: true);
        }

        _insideBike = null;
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (Helpers.GetBike(other.Object) is not { } bike || World.Clock.Time - _forceUnparentTime < PauseAfterRelease) return;
        _insideBike = bike;
        bike.Holder.MoveTo(Object, keepWorldPose: true);
    }

    protected override void OnStart()
    {
        foreach (Component component in Object.Components)
        {
            if (component is Collider collider) _colliders.Add(collider);
        }
    }

    protected override void OnPhysicsStep()
    {
        if (InsideBike is { } bike && IsFar(bike.Position)) ForceUnparent();
    }

    /// <summary>A zone that is switched off doesn't take the bike with it.</summary>
    protected override void OnDisabled()
    {
        if (IsBikeInside && Object.Scene is { IsActive: true }) ForceUnparent();
    }

    private bool IsFar(Vector3 place)
    {
        foreach (Collider collider in _colliders)
        {
            if (Vector3.Distance(collider.GetClosestPoint(place), place) <= Reach) return false;
        }

        return true;
    }
}
