using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>Turns a camera whose picture is part of a panel: only drags that begin within that picture count.</summary>
public sealed class OneAxisGarageCameraHandlerUI : OneAxisCamera
{
    public bool useLimitAngles;

    private Func<Vector2, bool>? _mayBegin;
    private UIElement? _rotationTargetRect;
    private Vector3 _startEulers;
    private float _startYRotation;

    private protected override bool HasLimits => useLimitAngles;

    /// <summary>Where a drag has to begin; none for anywhere.</summary>
    public void SetUITargetRect(UIElement? rect) => _rotationTargetRect = rect;

    public void ResetRotations()
    {
        Transform.EulerAngles = Transform.EulerAngles with { Y = _startYRotation };
        CameraParent!.LocalEulerAngles = _startEulers;
        currentYRotation = Numbers.ShortestTurn(0f, _startEulers.Y);
    }

    public void RestoreOriginalRotation() => CameraParent!.Rotation = CameraOriginalPositionTransform!.Rotation;

    protected override void OnWake()
    {
        base.OnWake();
        _mayBegin = place => _rotationTargetRect is null || _rotationTargetRect.Rect.Contains(place);
        (_startEulers, _startYRotation) = (CameraParent!.LocalEulerAngles, Transform.EulerAngles.Y);
    }

    protected override void OnFrame() => TurnByHand(_mayBegin);
}
