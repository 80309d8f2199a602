using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>On a scroll view that runs sideways: turns its content page by page. After a drag one of the pages comes to the middle.</summary>
public sealed class ScrollSnap : Component
{
    /// <summary>Shorter drags stay on the page.</summary>
    private const float MinScrollDelta = 100f;

    private const float SnapDuration = 0.2f;

    /// <summary>Less than this is no way at all.</summary>
    private const float Hair = 0.001f;

    /// <summary>Where it begins; without one, on the first page.</summary>
    public RectTransform? defaultSnapTarget;

    private readonly List<RectTransform> _snapTargets = [];
    private readonly Action<float> _move;
    private RectTransform? _currentSnapTarget;
    private int? _moveToIndexTweenId;
    private float _prevScrollRectLocalPositionX;

    public ScrollSnap() => _move = MoveContentTo;

    /// <summary>Raised with the number of a page as soon as it is on its way to the middle.</summary>
    public event Action<int>? SnappingToIndex;

    private ScrollView View => (ScrollView)Object;

    private float ContentX => View.Content.Rect.LocalPosition.X;

    /// <summary>Adds a page after the others.</summary>
    public void AddSnapTarget(RectTransform target) => _snapTargets.Add(target);

    public void ClearSnapTargets()
    {
        _snapTargets.Clear();
        _currentSnapTarget = null;
    }

    /// <summary>Goes to where it begins.</summary>
    public void ResetSnap() => SnapTo(defaultSnapTarget ?? (_snapTargets.Count > 0 ? _snapTargets[0] : null));

    public void SnapToIndex(int index)
    {
        if (index >= 0 && index < _snapTargets.Count) SnapTo(_snapTargets[index]);
    }

    /// <summary>Turns a page.</summary>
    public void ScrollSnapOne(bool isLeft) => CalculateAndMoveToTarget(isLeft ? ScrollDir.Left : ScrollDir.Right, MinScrollDelta + 1f);

    /// <summary>Goes to the next page, or over it where the drag was longer than the way there.</summary>
    public void CalculateAndMoveToTarget(ScrollDir scrollDir, float dragDelta)
    {
        if (_snapTargets.Count == 0 || _currentSnapTarget is not { } current) return;
        if (scrollDir == ScrollDir.None || dragDelta < MinScrollDelta)
        {
            CenterContentToTarget(current);
            return;
        }

        int step = scrollDir == ScrollDir.Right ? 1 : -1;
        int next = Step(_snapTargets.IndexOf(current), step);
        float way = MathF.Abs(_snapTargets[next].LocalPosition.X - current.LocalPosition.X);
        SnapTo(_snapTargets[dragDelta > way ? Step(next, step) : next]);
    }

    /// <summary>Brings something to the middle, as far as the content goes.</summary>
    public void CenterContentToTarget(RectTransform target)
    {
        Callbacks.Raise(SnappingToIndex, _snapTargets.IndexOf(target), this);
        World.Tweens.Cancel(_moveToIndexTweenId);
        _moveToIndexTweenId = World.Tweens.Run(ContentX, FindGoal(target), SnapDuration, _move).With(Easing.EaseOutCubic).InRealTime().OnComplete(EndSnap).Id;
    }

    protected override void OnEnabled()
    {
        View.Events.DragBegun += OnBeginDrag;
        View.Events.DragEnded += OnEndDrag;
    }

    /// <summary>No page stays halfway, to be seen like that the next time.</summary>
    protected override void OnDisabled()
    {
        View.Events.DragBegun -= OnBeginDrag;
        View.Events.DragEnded -= OnEndDrag;
        World.Tweens.Cancel(_moveToIndexTweenId, completes: true);
        if (_currentSnapTarget is { Object.IsDestroyed: false } page) MoveContentTo(FindGoal(page));
    }

    private int Step(int index, int way) => Math.Clamp(index + way, 0, _snapTargets.Count - 1);

    /// <summary>Where the content stands when something is in the middle, as far as it goes.</summary>
    private float FindGoal(RectTransform target)
    {
        RectTransform view = View.Viewport.Rect;
        Bounds content = View.Content.Rect.TransformBoundsTo(view);
        float way = view.Area.Centre.X - target.TransformBoundsTo(view).Centre.X;
        return ContentX + MathF.Min(MathF.Max(way, view.Area.Right - content.Max.X), view.Area.X - content.Min.X);
    }

    private void SnapTo(RectTransform? target)
    {
        _currentSnapTarget = target;
        if (target is not null) CenterContentToTarget(target);
    }

    private void OnBeginDrag(Pointer pointer)
    {
        World.Tweens.Cancel(_moveToIndexTweenId, completes: true);
        _prevScrollRectLocalPositionX = ContentX;
    }

    private void OnEndDrag(Pointer pointer)
    {
        float way = ContentX - _prevScrollRectLocalPositionX;
        View.Stop();
        CalculateAndMoveToTarget(MathF.Abs(way) < Hair ? ScrollDir.None : way > 0f ? ScrollDir.Left : ScrollDir.Right, MathF.Abs(way));
    }

    private void MoveContentTo(float x)
    {
        View.Stop();
        View.Content.Rect.LocalPosition = View.Content.Rect.LocalPosition with { X = x };
    }

    private void EndSnap()
    {
        _moveToIndexTweenId = null;
        View.Stop();
    }

    /// <summary>Where a drag leads.</summary>
    public enum ScrollDir
    {
        None = 0,

        /// <summary>To earlier pages.</summary>
        Left = 1,

        /// <summary>To later pages.</summary>
        Right = 2,
    }
}
