using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Bikes;

/// <summary>Marks the middle of a bike. It stays level and heads along the route, whatever the bike does.</summary>
public sealed class Level : Component
{
    /// <summary>Up to here, in degrees, a ghost that is followed as player keeps the player's heading.</summary>
    private const float SameHeading = 5f;

    private BikeController? _controller;
    private GhostBikeController? _ghostBikeController;

    /// <summary>For a ghost that has just taken or given up the player's part.</summary>
    public void ForceUpdateGhost()
    {
        OnStart();
        OnFrame();
    }

    protected override void OnStart()
    {
        _controller = Object.GetInParents<BikeController>();
        _ghostBikeController = Object.GetInParents<GhostBikeController>();
    }

    protected override void OnFrame() => Transform.Rotation = Rotations.About(Vector3.UnitY, GetHeading());

    private float GetHeading()
    {
        float? own = _controller.OrNull()?.YRotation;
        if (_ghostBikeController.OrNull() is not { } ghost) return own ?? 0f;
        return own is { } heading && MathF.Abs(heading - ghost.YRotation) < SameHeading ? heading : ghost.YRotation;
    }
}
