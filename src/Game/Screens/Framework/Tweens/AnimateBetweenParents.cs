using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>
/// Presents elements one by one: each is shown large in one place, and then glides to where it belongs. Elements, both places and
/// backgrounds stand in lists of the same order.
/// </summary>
public sealed class AnimateBetweenParents : Component
{
    private const float TitleSeconds = 0.25f;
    private const float PauseSeconds = 0.1f;

    public UIElement[] animationStartParents = [];
    public UIElement[] animationEndParents = [];
    public UIElement[] transformsToMove = [];

    /// <summary>Each is there while its element is presented. None, or one for each.</summary>
    public UIElement[] animationBgs = [];

    /// <summary>Ends the presentation early. It is there while the first element is shown.</summary>
    public Control? cancelAnimationButton;

    /// <summary>Stands over all of it.</summary>
    public UIElement? titleCg;

    public AnimationParameters AnimationParams = new();

    private Routine? _runningAnimation;
    private float[] _backGroundAlphasAtStart = [];
    private float _currentHoldTime;
    private int _countOfActive;
    private int _runningIndex;

    /// <summary>The one that has left its place.</summary>
    private int? _shownIndex;

    private int? _titleTweenId;
    private int? _scaleTweenId;

    private bool IsPresenting => _runningAnimation is { IsDone: false };

    /// <summary>Presents all elements that are to be seen now, from the first on.</summary>
    public void RunAnimation()
    {
        // One that begins anew knows already what was there before.
        if (!IsPresenting)
        {
            _countOfActive = transformsToMove.Count(static element => element.IsActive);
            _backGroundAlphasAtStart = [.. animationBgs.Select(static ground => ground.Alpha)];
        }

        PutBack();
        _runningIndex = 0;
        cancelAnimationButton?.IsActiveItself = true;
        foreach (UIElement element in transformsToMove) element.IsActiveItself = false;
        HideBackgrounds();
        titleCg?.Alpha = 0f;
        FadeTitle(1f);
        RunNext();
    }

    /// <summary>Presents the next element, in place of the one that is on the way.</summary>
    public void RunNext() => _runningAnimation = CoroutineRunner.StopAndRun(_runningAnimation, Animate());

    /// <summary>Lets the present element go to its place, and all others be in theirs.</summary>
    public void SkipAnimation()
    {
        _currentHoldTime = AnimationParams.startParentHoldTime + 1f;
        _runningIndex = animationStartParents.Length;
    }

    protected override void OnWake()
    {
        if (cancelAnimationButton is null) return;
        Helpers.AddListenerToButton(cancelAnimationButton, SkipAnimation);
        cancelAnimationButton.IsActiveItself = false;
    }

    /// <summary>Nobody lets it go on, as when the game is paused meanwhile: all of it has to be as it is at the end.</summary>
    protected override void OnDisabled()
    {
        if (!IsPresenting) return;
        CoroutineRunner.Stop(_runningAnimation);
        PutBack();
        Finish();
        World.Tweens.Cancel(_titleTweenId);
        titleCg?.Alpha = 0f;
    }

    private IEnumerator Animate()
    {
        yield return Wait.RealSeconds(PauseSeconds);

        // The player may have had enough before anything was shown.
        int index = _runningIndex;
        if (index >= Math.Min(_countOfActive, animationStartParents.Length))
        {
            Finish();
            yield break;
        }

        _shownIndex = index;
        UIElement element = transformsToMove[index];
        UIElement? ground = index < animationBgs.Length ? animationBgs[index] : null;
        ground?.IsActiveItself = true;
        element.IsActiveItself = true;
        element.MoveTo(animationStartParents[index], keepWorldPose: true);
        element.Rect.SetOffsets(Vector2.Zero, Vector2.Zero);
        _scaleTweenId = Helpers.AnimateTransformScale(element.Transform, 1f, 2f, AnimationParams.startParentHoldTime, _scaleTweenId, AnimationParams.appearEasingCurve);
        for (_currentHoldTime = 0f; _currentHoldTime < AnimationParams.startParentHoldTime; _currentHoldTime += World.Clock.FrameTime) yield return null;

        cancelAnimationButton?.IsActiveItself = false;
        element.MoveTo(animationEndParents[index], keepWorldPose: true);
        yield return null;

        Vector2 lowerLeft = element.Rect.LowerLeftOffset, upperRight = element.Rect.UpperRightOffset;
        for (float time = 0f; time < AnimationParams.animateBetweenTime; time += World.Clock.FrameTime)
        {
            float rest = 1f - AnimationParams.moveEasingCurve.At(time / AnimationParams.animateBetweenTime).Clamp01();
            element.Rect.SetOffsets(lowerLeft * rest, upperRight * rest);
            ground?.Alpha = _backGroundAlphasAtStart[index] * rest;
            yield return null;
        }

        element.Rect.SetOffsets(Vector2.Zero, Vector2.Zero);
        ground?.Alpha = 0f;
        _shownIndex = null;
        _runningIndex++;
        if (_runningIndex < Math.Min(_countOfActive, animationStartParents.Length)) RunNext();
        else Finish();
    }

    /// <summary>Puts the element that was on its way into its place at once.</summary>
    private void PutBack()
    {
        if (_shownIndex is not { } index) return;
        _shownIndex = null;
        World.Tweens.Cancel(_scaleTweenId);
        UIElement element = transformsToMove[index];
        element.Parent = animationEndParents[index];
        element.Rect.SetOffsets(Vector2.Zero, Vector2.Zero);
        element.Rect.LocalScale = Vector3.One;
    }

    private void Finish()
    {
        cancelAnimationButton?.IsActiveItself = false;
        FadeTitle(0f);
        foreach (UIElement element in transformsToMove) element.IsActiveItself = true;
        HideBackgrounds();
    }

    private void HideBackgrounds()
    {
        for (int i = 0; i < animationBgs.Length; i++)
        {
            animationBgs[i].Alpha = _backGroundAlphasAtStart[i];
            animationBgs[i].IsActiveItself = false;
        }
    }

    private void FadeTitle(float goal)
    {
        World.Tweens.Cancel(_titleTweenId);
        if (titleCg is { } title) _titleTweenId = World.Tweens.Run(title.Alpha, goal, TitleSeconds, value => title.Alpha = value).Id;
    }

    public sealed class AnimationParameters
    {
        /// <summary>How an element swells where it is shown: 0 is its own size, 1 twice as large.</summary>
        public Curve appearEasingCurve = new(new CurveKey(0f, 0f), new CurveKey(0.3f, 0.12f), new CurveKey(1f, 0f));

        /// <summary>How it glides to its place.</summary>
        public Curve moveEasingCurve = Curve.EaseInOut();

        /// <summary>Seconds that it is shown.</summary>
        public float startParentHoldTime = 1.2f;

        /// <summary>Seconds that it glides.</summary>
        public float animateBetweenTime = 0.5f;
    }
}
