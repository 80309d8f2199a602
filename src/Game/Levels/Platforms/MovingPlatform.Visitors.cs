/*
 * Turns trigger visits, manual calls and the start of the run into movement. An entry goes through
 * TriggerManually to Move, and a leave goes to Move backward if ReverseAfterExiting is set. A
 * change that comes too soon after the last is kept as a flag, which HeedDelayedVisitors carries
 * out when Advance calls it. GiveForce acts at the end of the way, once an element has arrived
 * there.
 */
using System.Collections;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Platforms;

/// <content>Who sets the platform in motion, and who is pushed off it.</content>
public sealed partial class MovingPlatform
{
    /// <summary>Seconds between two changes of mind.</summary>
    private const float TooSoonTime = 1f;

    private readonly Occupants _visitors = new(countsLayersApart: false);
    private bool _isTriggered;
    private bool _isIn;
    private bool _waitsForGameStart;
    private bool _isEnterDelayed;
    private bool _isExitDelayed;
    /// <summary>
    /// Minus infinity lets the first change pass at once.
    /// </summary>
    private double _lastTime = double.NegativeInfinity;

    private bool IsTooSoon => World.Clock.Time - _lastTime < TooSoonTime;

    /// <summary>Sets it off as if a bike had entered.</summary>
    public void TriggerManually()
    {
        // Advance does nothing until this is set, so it is set even where the entry itself has to
        // wait.
        _isTriggered = true;
        if (WaitForGameStartOnTrigger && LevelController.Instance is { GameState: not GameState.Running }) _waitsForGameStart = true;
        else if (!TryChangeMind()) (_isEnterDelayed, _isExitDelayed) = (true, false);
        else StartMoving();
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        // Enter is asked before _isIn, so it hears of further colliders while the platform already
        // counts as visited.
        if (!IsOwnTrigger(own) || !IsTriggerObject(other) || !_visitors.Enter(own, other) || _isIn) return;
        _isIn = true;
        TriggerManually();
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other)
    {
        if (!IsOwnTrigger(own) || !_visitors.Leave(own, other) || !_isIn) return;
        _isIn = false;
        _isEnterDelayed = false;
        if (!ReverseAfterExiting) return;
        if (TryChangeMind()) Move(isBackward: true);
        else _isExitDelayed = true;
    }

    private bool IsOwnTrigger(Collider own) => own.IsTrigger && own.Object == Object;

    private bool IsTriggerObject(Collider other) =>
        Helpers.IsBike(other)
        || other.Object.Tag == Tags.MoveTrigger
        || (ShouldBeTriggeredByTrain && other.Object.Layer == Layers.Trains);

    /// <summary>
    /// A change taken at 10 s bars one at 10.4 s. The refusal leaves _lastTime alone, so the pause
    /// still ends at 11 s.
    /// </summary>
    private bool TryChangeMind()
    {
        if (IsTooSoon) return false;
        _lastTime = World.Clock.Time;
        return true;
    }

    private void HeedDelayedVisitors()
    {
        if (IsTooSoon) return;
        // At most one flag is set, as an entry clears the exit's and a leave clears the entry's:
        // the latest visit wins.
        if (_isExitDelayed) Move(isBackward: true);
        else if (_isEnterDelayed) StartMoving();
    }

    private void StartMoving()
    {
        _sounds?.PlayStart();
        Move(isBackward: false);
    }

    private void OnGameStarted()
    {
        if (!_waitsForGameStart) return;
        _waitsForGameStart = false;
        Move(isBackward: false);
    }

    private void Move(bool isBackward)
    {
        (_isExitDelayed, _isEnterDelayed) = (false, false);
        _isAnimating = true;
        if (_common is not null)
        {
            _common.IsAnimating = true;
            // The elements share this motion, so turning the first turns them all, and turning
            // each would undo it.
            if (_common.IsReversing != isBackward && _elements.Count > 0) _elements[0].TurnRound();
            return;
        }

        // Those with times of their own begin at these.
        foreach (PlatformElement element in _elements)
        {
            // Elements already at 1 stay there. AdvanceEach starts those with times of their own
            // after their delay.
            element.Motion.IsAnimating |= !HasTimesOfTheirOwn && element.Motion.Status01 < 1f;
        }
    }

    /// <summary>Pushes a bike off that the platform carries.</summary>
    private void GiveForce(PlatformElement element)
    {
        if (element.ForceDirection is not { } direction) return;
        if (Object.GetInChildren<ParentBikeZone>() is not { } zone)
        {
            D.LogError("No ParentBikeZone found in children", this);
            return;
        }

        if (zone.InsideBike is not { } bike) return;
        StartRoutine(ReleaseSoon(zone));
        bike.Body.AddForce(direction.Forward * element.ForceAfterFinish, ForceMode.Acceleration);
    }

    private static IEnumerator ReleaseSoon(ParentBikeZone zone)
    {
        // The release comes after this pause, in which the zone may be destroyed, hence the check.
        yield return null;
        if (zone.IsAlive()) zone.ForceUnparent();
    }
}
