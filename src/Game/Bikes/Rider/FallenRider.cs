using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes.Rider;

/// <summary>
/// Lets a rider who was thrown off follow the road, as his bike did. On his own he would slide straight on in bends, over the edge of
/// the land and out of the picture.
/// </summary>
public sealed class FallenRider : Component
{
    /// <summary>Metres to each side of the road's middle where he rolls freely.</summary>
    private const float FreeWidth = 0.7f;

    /// <summary>Whoever lies farther from the road than this has fallen off it, or flown over another one.</summary>
    private const float Farthest = 6f;

    private const float Pull = 40f;
    private const float Hold = 9f;

    private readonly int _pathTrackingId = EntityId.New();

    /// <summary>What he is made of. The first part tells where he is.</summary>
    public IReadOnlyList<RigidBody> Parts { get; init; } = [];

    protected override void OnPhysicsStep()
    {
        if (Parts.Count == 0 || LevelPath.Instance is not { IsInitialized: true } path) return;
        Vector3 position = Parts[0].Position;
        PathPosition place = path.GetPathPosition(position, _pathTrackingId);
        Vector3 side = Vector3.Cross(Vector3.UnitY, place.Forward);
        float aside = Vector3.Dot(side, position - place.Position);
        float astray = MathF.Abs(aside) - FreeWidth;
        if (astray is <= 0f or > Farthest) return;

        if (aside < 0f) side = -side;
        foreach (RigidBody part in Parts)
        {
            float leaving = MathF.Max(0f, Vector3.Dot(side, part.Velocity));
            part.AddForce(side * -(Pull * astray + Hold * leaving), ForceMode.Acceleration);
        }
    }

    protected override void OnDestroyed()
    {
        if (LevelPath.Instance is { HasImplementation: true } path) path.ForgetEntity(_pathTrackingId);
    }
}
