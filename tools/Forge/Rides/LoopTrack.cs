using System.Numerics;
using Korvalo.Engine.Physics;

namespace Korvalo.Forge.Rides;

/// <summary>
/// A loop that stands on level ground. In one plane its way up would bar the way out, and its way down the way in,
/// so each half is solid only while it is needed.
/// </summary>
public sealed class LoopTrack
{
    private readonly Vector2 _foot;
    private readonly float _radius;
    private readonly List<Collider> _wayUp;
    private readonly List<Collider> _wayDown;

    public LoopTrack(TrialYard yard, Vector2 foot, float radius)
    {
        _foot = foot;
        _radius = radius;
        TrackProfile up = TrackProfile.From(foot.X, foot.Y).Bend(radius, 180f);
        TrackProfile down = TrackProfile.From(foot.X, foot.Y + 2f * radius).Turn(180f).Bend(radius, 180f);
        Profiles = [up, down];
        _wayUp = yard.Build(up).GetAllInChildren<Collider>();
        _wayDown = yard.Build(down).GetAllInChildren<Collider>();
    }

    public TrackProfile[] Profiles { get; }

    public bool HasPassedTop { get; private set; }

    /// <summary>Call before each step with the rider's place.</summary>
    public void Update(Vector3 rider)
    {
        bool isHere = MathF.Abs(rider.Z - _foot.X) < _radius;
        bool isInUpperHalf = isHere && rider.Y > _foot.Y + _radius;
        HasPassedTop |= isInUpperHalf && rider.Z < _foot.X;
        foreach (Collider piece in _wayUp) piece.IsTrigger = HasPassedTop && !isInUpperHalf;
        foreach (Collider piece in _wayDown) piece.IsTrigger = !HasPassedTop && !isInUpperHalf;
    }
}
