using Korvalo.Engine.Animation;
using Korvalo.Engine.Animation.Rigs;

namespace Korvalo.Game.Bikes.Rider;

/// <content>What he does when there is nothing to ride: he waits, cheers, or shakes his head.</content>
public sealed partial class DriverAnimations
{
    /// <summary>Seconds on a bike that stands before he sits down.</summary>
    private const float Patience = 1.5f;

    /// <summary>Metres per second up to which a bike stands.</summary>
    private const float Standing = 0.4f;

    private static readonly int WAITS = Animator.IdOf("Waits");
    private static readonly int WON = Animator.IdOf("Won");
    private static readonly int LOST = Animator.IdOf("Lost");

    /// <summary>Holds his right hand to the bar, unless a clip needs that hand.</summary>
    public ReachConstraint? RightArm;

    private float _stoodFor = Patience;

    private void UpdateMood()
    {
        if (_bikeController is not { } bike) return;
        bool stands = OwnerVelocity.Length() < Standing && !bike.IsPressingGas && !IsFlipDown;
        _stoodFor = stands ? _stoodFor + World.Clock.FrameTime : 0f;
        SetBool(WAITS, _stoodFor > Patience);
        bool isDone = bike.IsAlive && bike.Level.IsGoalReached;
        SetBool(WON, isDone && !bike.Level.IsLostAtGoal);
        if (isDone && bike.Level.IsLostAtGoal) SetBool(LOST, true);
    }

    private void SetBool(int name, bool value)
    {
        foreach (Animator each in AllAnimators) each.SetBool(name, value);
    }

    private void Play(string state)
    {
        foreach (Animator each in AllAnimators) each.Play(state);
    }
}
