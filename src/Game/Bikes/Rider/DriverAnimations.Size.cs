using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Animation.Rigs;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Rider;

/// <content>Fits him to bikes of other sizes.</content>
public sealed partial class DriverAnimations
{
    /// <summary>Before them his object has the skeleton and what belongs to his hip.</summary>
    private const int FirstTarget = 3;

    /// <summary>On a smaller bike he bends less than the bike shrinks.</summary>
    private const float ShareOfShrinking = 0.5f;

    /// <summary>Where the hands hold on.</summary>
    public Transform? HandIKTarget;

    /// <summary>Where the feet stand.</summary>
    public Transform?[] LegIKTargets = [];

    /// <summary>What has to be moved when the bike gets another size.</summary>
    public IEnumerable<Transform> GetResizableIKTransforms()
    {
        IEnumerable<Transform> targets = GetDriverTransform()?.Object.Children.Skip(FirstTarget).Select(static child => child.Transform) ?? [];
        return targets.Concat(LegIKTargets.OfType<Transform>()).Distinct();
    }

    /// <summary>Fits the rider's poses to a bike of another size.</summary>
    /// <param name="handWorldPosBefore">Where the hands held on before.</param>
    public void ScalePositions(float scale, Vector3 handWorldPosBefore)
    {
        if (scale <= 1f)
        {
            float factor = 1f + (scale - 1f) * ShareOfShrinking;
            BackwardPosition *= factor;
            IdlePosition *= factor;
            ForwardPosition *= factor;
            MinAllowedHipYPosition?.LocalPosition *= factor;
            return;
        }

        if (HandIKTarget is null || GetDriverTransform() is not { } driver) return;
        Vector3 moved = driver.ToLocalDirection(HandIKTarget.Position - handWorldPosBefore);
        var step = new Vector3(0f, moved.Y, MathF.Abs(moved.Z));
        BackwardPosition += step;
        IdlePosition += step;
        ForwardPosition += step;
        MinAllowedHipYPosition?.LocalPosition += new Vector3(0f, moved.Y, 0f);
        foreach (Transform? foot in LegIKTargets) foot?.LocalPosition += step;
    }

    /// <summary>Lets the rider take hold anew.</summary>
    public void RebuildRig()
    {
        foreach (Animator each in AllAnimators) each.Object.Get<RigBuilder>()?.Build();
    }
}
