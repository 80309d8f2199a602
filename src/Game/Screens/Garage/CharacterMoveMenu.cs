/*
 * Takes a character in a straight line to the spot that belongs to a menu state.
 * MoveCharacterFromState chooses between a walk, a jump and staying put; OnFrame carries a walk on
 * until moveTime is over. Arrive then sets the exact pose and Finish calls back, in this order, so
 * that the callback finds the walk ended and may start a new one.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <summary>Walks the rider to where he stands in each state of the menu.</summary>
public sealed class CharacterMoveMenu : Component
{
    /// <summary>
    /// Compared with a squared distance, so it means 0.01 units.
    /// </summary>
    private const float NearEnough = 0.0001f;

    public Transform? CharacterToMove;

    public Transform? DefaultSpot;

    /// <summary>While a bike is upgraded.</summary>
    public Transform? UpgradeSpot;

    /// <summary>Seconds of a walk.</summary>
    public float moveTime = 0.7f;

    /// <summary>Seconds for which he looks where he goes; then he turns as his spot says.</summary>
    public float turnTime = 0.5f;

    private Vector3 _startPosition;
    private float _walkYaw;
    private bool _isMoving;
    private float _timeRan;
    private Action? _callBack;
    private Transform? _targetSpot;

    public bool IsMoving => _isMoving;

    public Transform? GetSpotForState(MainMenuState state) =>
        state is MainMenuState.UpgradeBike or MainMenuState.UpgradeBikeCeremony ? UpgradeSpot : DefaultSpot;

    /// <summary>
    /// Looks at the position only, not at the way he faces, and needs CharacterToMove to be set.
    /// </summary>
    public bool IsAtSpot(Transform spot) => Vector3.DistanceSquared(CharacterToMove!.Position, spot.Position) < NearEnough;

    /// <param name="callBackOnFinish">Called once he is there, if he walks.</param>
    /// <param name="instant">He is there at once, as the first time.</param>
    /// <returns>Whether he walks.</returns>
    public bool MoveCharacterFromState(MainMenuState toState, Action? callBackOnFinish, bool instant)
    {
        if (CharacterToMove is null)
        {
            D.LogError($"{nameof(CharacterMoveMenu)}: no character to move");
            return false;
        }

        // If he is already on his way to this spot, the walk goes on with its first callback, and
        // the new one is not kept.
        if (GetSpotForState(toState) is not { } spot || (_isMoving && spot == _targetSpot)) return false;
        // Read before the next line sets the target, or no call would ever count as the first.
        bool isFirst = _targetSpot is null;
        _targetSpot = spot;
        if (!_isMoving && IsAtSpot(spot)) return false;
        if (isFirst || instant)
        {
            // Arrive clears _isMoving, so it is remembered here. Only a walk that is cut short has
            // a callback waiting; the one passed to this call is not used.
            bool wasMoving = _isMoving;
            Arrive();
            if (wasMoving) Finish();
            return false;
        }

        (_startPosition, _timeRan, _isMoving, _callBack) = (CharacterToMove.Position, 0f, true, callBackOnFinish);
        return true;
    }

    protected override void OnFrame()
    {
        if (!_isMoving) return;
        _timeRan += World.Clock.FrameTime;
        if (_timeRan > moveTime)
        {
            Arrive();
            Finish();
            return;
        }

        Vector3 end = _targetSpot!.Position;
        Vector3 way = end - _startPosition;
        // Measured from the Z axis: a way along +Z gives 0 degrees, one along +X gives 90.
        if (_timeRan < turnTime) _walkYaw = MathF.Atan2(way.X, way.Z) * Rotations.ToDegrees;
        // Stays 0 until turnTime, then rises to 1 at moveTime: with 0.5 and 0.7, it is 0.5 after
        // 0.6 seconds. turnTime has to stay below moveTime for this division.
        float turned = Numbers.Clamp01((_timeRan - turnTime) / (moveTime - turnTime));
        float yaw = _walkYaw + Numbers.ShortestTurn(_walkYaw, _targetSpot.EulerAngles.Y) * turned;
        CharacterToMove!.SetPose(Vector3.Lerp(_startPosition, end, _timeRan / moveTime), Rotations.About(Vector3.UnitY, yaw));
    }

    private void Arrive()
    {
        _isMoving = false;
        CharacterToMove!.SetPose(_targetSpot!.Position, Rotations.About(Vector3.UnitY, _targetSpot.EulerAngles.Y));
    }

    private void Finish()
    {
        // Emptied before the call, since the callback may start another walk, whose own callback
        // would otherwise be wiped out.
        Action? callBack = _callBack;
        _callBack = null;
        callBack?.Invoke();
    }
}
