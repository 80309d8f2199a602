/*
 * Passes collision and trigger news to listening components, once from either collider's point of
 * view. TellCollision and TellTrigger build the two views; the private methods below them pick the
 * objects and walk their components, calling the method that fits the news. HearCollisions tells
 * beforehand whether a collider has a collision listener at all. Nothing is kept between calls.
 */
using System.Runtime.InteropServices;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Finds and calls the components that want to hear of touches: on the objects of both colliders and of their bodies.</summary>
internal static class Listeners
{
    /// <summary>
    /// The body's object is searched too if it is not the collider's own, so none is searched
    /// twice. Components that are not running count here, though Tell passes them over.
    /// </summary>
    public static bool HearCollisions(Collider collider) =>
        HearsCollisions(collider.Object)
        || (collider.AttachedBody is { } body && body.Object != collider.Object && HearsCollisions(body.Object));

    public static void TellCollision(Touch touch, CollisionNews news)
    {
        // The span looks straight into the touch's list, so that list must not change its size
        // until both sides have been told.
        ReadOnlySpan<ContactPoint> points = CollectionsMarshal.AsSpan(touch.Points);
        Tell(new Collision(touch.First, touch.Second, points, touch.Impulse), news);

        // The second side gets the touch reversed: a normal of (0, 1, 0) becomes (0, -1, 0), and
        // the impulse changes its sign too. Turning a copy leaves the touch's own points as they
        // are.
        Span<ContactPoint> turned = stackalloc ContactPoint[points.Length];
        for (int i = 0; i < points.Length; i++) turned[i] = points[i] with { Normal = -points[i].Normal };
        Tell(new Collision(touch.Second, touch.First, turned, -touch.Impulse), news);
    }

    public static void TellTrigger(Collider first, Collider second, TriggerNews news)
    {
        TellSide(first, second, news);
        TellSide(second, first, news);
    }

    private static bool HearsCollisions(SceneObject thing)
    {
        for (int i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is ICollisionListener) return true;
        }

        return false;
    }

    private static void Tell(in Collision collision, CollisionNews news)
    {
        SceneObject thing = collision.Own.Object;
        // Read before any listener runs, so a listener that detaches the collider does not change
        // who hears this news.
        SceneObject? holder = collision.Own.AttachedBody?.Object;
        Tell(thing, collision, news);
        if (holder is not null && holder != thing) Tell(holder, collision, news);
    }

    private static void Tell(SceneObject thing, in Collision collision, CollisionNews news)
    {
        for (int i = 0; i < thing.Components.Count; i++)
        {
            Component component = thing.Components[i];
            if (component is not ICollisionListener listener || !component.IsRunning) continue;
            try
            {
                if (news == CollisionNews.Begun) listener.OnCollisionBegun(collision);
                else if (news == CollisionNews.Stayed) listener.OnCollisionStayed(collision);
                else listener.OnCollisionEnded(collision);
            }
            catch (Exception exception)
            {
                // A listener that throws is reported and the loop goes on, so the components after
                // it still hear the news.
                component.Report(exception, news.ToString());
            }
        }
    }

    private static void TellSide(Collider own, Collider other, TriggerNews news)
    {
        SceneObject thing = own.Object;
        SceneObject? holder = own.AttachedBody?.Object;
        Tell(thing, own, other, news);
        if (holder is not null && holder != thing) Tell(holder, own, other, news);
    }

    private static void Tell(SceneObject thing, Collider own, Collider other, TriggerNews news)
    {
        for (int i = 0; i < thing.Components.Count; i++)
        {
            Component component = thing.Components[i];
            if (component is not ITriggerListener listener || !component.IsRunning) continue;
            try
            {
                if (news == TriggerNews.Entered) listener.OnTriggerEntered(own, other);
                else if (news == TriggerNews.Stayed) listener.OnTriggerStayed(own, other);
                else listener.OnTriggerLeft(own, other);
            }
            catch (Exception exception)
            {
                component.Report(exception, news.ToString());
            }
        }
    }
}
