using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>
/// Lets bikes through a loop. Its deck leads past itself, but bikes keep to their plane: there the way up would bar the way out, and
/// the way down the way in. So in the lower half only that side is solid which the bike needs. Stands in the middle of the loop, with a
/// trigger around it.
/// </summary>
public sealed class LoopRamp : Component, ITriggerListener, ILoop
{
    /// <summary>In metres.</summary>
    public float Radius = 8f;

    /// <summary>What bikes roll on from the foot of the loop to its top.</summary>
    [NotStored]
    public List<BoxCollider> WayUp = [];

    /// <summary>What they roll on from there.</summary>
    [NotStored]
    public List<BoxCollider> WayDown = [];

    private BikeController? _bike;
    private bool _hasPassedTop;

    Vector3 ILoop.Middle => Transform.Position;

    float ILoop.Radius => Radius;

    public void OnTriggerEntered(Collider own, Collider other) => _bike = Helpers.GetBike(other.Object) ?? _bike;

    public void OnTriggerLeft(Collider own, Collider other)
    {
        if (Helpers.IsBike(other)) _bike = null;
    }

    protected override void OnStart() => Open(isInUpperHalf: false);

    protected override void OnPhysicsStep()
    {
        if (!_bike.IsAlive()) return;
        Vector3 place = Transform.ToLocalPoint(_bike.Position);
        bool isInUpperHalf = place.Y > 0f;
        if (isInUpperHalf) _hasPassedTop = place.Z < 0f;
        else if (MathF.Abs(place.Z) > Radius) _hasPassedTop = place.Z > 0f;
        Open(isInUpperHalf);
    }

    private void Open(bool isInUpperHalf)
    {
        Switch(WayUp, isInUpperHalf || !_hasPassedTop);
        Switch(WayDown, isInUpperHalf || _hasPassedTop);
    }

    private static void Switch(List<BoxCollider> way, bool isSolid)
    {
        foreach (BoxCollider piece in way) piece.IsEnabled = isSolid;
    }
}
