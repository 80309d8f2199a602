using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Bikes;

/// <summary>Moves the rider on a bike.</summary>
public partial class DriverAnimations : Component
{
    public Animator? Animator;

    /// <summary>Where the hands hold on.</summary>
    public Transform? HandIKTarget;

    /// <summary>Where the hip is when the rider leans back, and the others.</summary>
    public Vector3 BackwardPosition;

    public Vector3 IdlePosition;
    public Vector3 ForwardPosition;

    /// <summary>What a crashed rider is followed by.</summary>
    public Transform? RagdollTransform { get; private set; }

    public Transform? GetDriverTransform() => Animator?.Transform;

    /// <summary>What has to be moved when the bike gets another size.</summary>
    public IEnumerable<Transform> GetResizableIKTransforms() => [];

    /// <summary>Lets the rider of a bike that goes backwards look where it goes.</summary>
    public void ReverseHead()
    {
    }

    /// <summary>Fits the rider's poses to a bike of another size.</summary>
    /// <param name="handWorldPosBefore">Where the hands held on before.</param>
    public void ScalePositions(float scale, Vector3 handWorldPosBefore)
    {
    }

    /// <summary>To be called before it starts: the rider does what was recorded.</summary>
    public void SetGhostGhostBike(GhostBikeController ghost)
    {
    }

    /// <summary>Lets the rider take hold anew.</summary>
    public void RebuildRig()
    {
    }
}
