/*
 * Moves listed transforms to hand-set local positions and gives the rider's animation three hip
 * positions, from a big or a small set. ApplyAdjustments does both in one call, entries first, and
 * reaches the rider through the bike's holder.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>Puts right by hand how the rider sits on a bike that has got another size.</summary>
public sealed class BikeResizeAdjustments : Component
{
    public TransformPositionEntry[] bigEntries = [];
    public TransformPositionEntry[] smallEntries = [];
    public HipPositionData? bigHipPositions;
    public HipPositionData? smallHipPositions;

    private DriverAnimations? Rider
    {
        get
        {
            // Other bikes may ride in the same level.
            SceneObject root = Object.GetInParents<BikeController>()?.Holder ?? Object;
            return root.GetInChildren<DriverAnimations>(includeInactive: true);
        }
    }

    public void ApplyAdjustments(ResizeBikeChallenge.ScaleMode scaleMode)
    {
        // Whatever mode isn't Big takes the small set.
        bool isBig = scaleMode == ResizeBikeChallenge.ScaleMode.Big;
        foreach (TransformPositionEntry entry in isBig ? bigEntries : smallEntries)
        {
            if (entry.target is null) D.LogError($"BikeResizeAdjustments: entry target is null on {Object.Name}", this);
            else entry.target.LocalPosition = entry.localPosition;
        }

        // Without hip data or a rider the hip positions stay as they were, though the entries have
        // been moved by then.
        if ((isBig ? bigHipPositions : smallHipPositions) is not { } hip || Rider is not { } rider) return;
        (rider.BackwardPosition, rider.IdlePosition, rider.ForwardPosition) = (hip.backward, hip.idle, hip.forward);
    }
}
