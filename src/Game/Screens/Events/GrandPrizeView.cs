/*
 * Shows the rewards of the grand prize as a 3D preview that rises into view, then floats in an
 * endless loop. Show and OnEnabled both lead to Appear, which stops what is running and starts
 * again from below. Each frame the Follower has the view turn its picture towards the mouse,
 * around the heading that the preview took for these rewards.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Events;

/// <summary>The prize at the end of the event's ladder. It floats, and turns a little to where the player points. A press shows it large.</summary>
internal sealed class GrandPrizeView : Control
{
    private const float AppearSeconds = 0.7f;
    private const float AppearDepth = 240f;
    private const float FloatSeconds = 3.2f;
    private const float FloatHeight = 14f;

    /// <summary>Degrees to each side.</summary>
    private const float MostTurn = 12f;

    /// <summary>The share of the way to where it should look that it turns in a second.</summary>
    private const float TurnHaste = 4f;

    private readonly WorldSpacePreview _image = new() { Place = Place.Fill(), CanBeTurned = false };
    /// <summary>
    /// The three delegates are made once in the constructor and used again for every appearance.
    /// </summary>
    private readonly Action<float> _appear;
    private readonly Action<float> _float;
    private readonly Action _beginFloating;
    private IReadOnlyList<RewardData> _shown = [];
    private float _heading;
    private int? _appearId;
    private int? _idleId;

    public GrandPrizeView()
        : base("grand prize")
    {
        // Goes from 240 units below and invisible to its place. The easing overshoots: at 1.1 the
        // picture stands 24 units too high, and Move clamps the alpha to 1.
        _appear = way => Move(-AppearDepth * (1f - way), way);
        // A whole sine wave, 14 units up at a quarter and 14 down at three quarters. It starts and
        // ends at 0, so neither the loop nor the change from appearing makes a jump.
        _float = way => Move(FloatHeight * MathF.Sin(MathF.Tau * way), 1f);
        _beginFloating = () => _idleId = World!.Tweens.Run(0f, 1f, FloatSeconds, _float).Loop(-1).InRealTime().Id;
        Children.Add(_image);
        Components.Add(new Follower { View = this });
    }

    /// <summary>Something that can't be seen in 3D is left out.</summary>
    public void Show(IReadOnlyList<RewardData> rewards)
    {
        // EventScreenUI calls this at every refresh. The same rewards in the same order must not
        // start the appearance again.
        if (_shown.SequenceEqual(rewards)) return;
        _shown = rewards;
        _image.SetAccordingToRewardData(rewards);
        // Read after the rewards are set, as it is the middle that LookAtPointer turns about.
        _heading = _image.Heading;
        Appear();
    }

    protected override void OnEnabled() => Appear();

    protected override void OnDisabled() => Stop();

    protected override void OnClicked()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        MainMenuUI.Instance?.SetToWorldSpacePreview(_shown);
    }

    private void Appear()
    {
        // While hidden nothing is started; OnEnabled makes up for it.
        if (!IsActive) return;
        Stop();
        _appearId = World!.Tweens.Run(0f, 1f, AppearSeconds, _appear).With(Easing.EaseOutBack).InRealTime().OnComplete(_beginFloating).Id;
    }

    private void Stop()
    {
        World?.Tweens.Cancel(_appearId);
        World?.Tweens.Cancel(_idleId);
    }

    private void Move(float up, float alpha)
    {
        _image.Rect.AnchoredPosition = new Vector2(0f, up);
        _image.Alpha = Math.Clamp(alpha, 0f, 1f);
    }

    private void LookAtPointer()
    {
        if (World!.Input.Mouse is not { } mouse || Canvas is not { } screen) return;
        Rectangle area = screen.Rect.ScreenArea;
        // A pointer a quarter of the screen's width to the right of the prize gives 0.5, and so a
        // heading 6 degrees below the middle one.
        float aside = Math.Clamp((mouse.Position.Vector.X - Rect.ScreenArea.Centre.X) / (area.Width * 0.5f), -1f, 1f);
        float wanted = _heading - MostTurn * aside;
        // At 60 frames a second it goes about 7% of the remaining way per frame. The limit of 1
        // keeps frames longer than a quarter of a second from overshooting.
        if (MathF.Abs(wanted - _image.Heading) > 0.05f) _image.Heading = float.Lerp(_image.Heading, wanted, MathF.Min(1f, TurnHaste * World.Clock.UnscaledFrameTime));
    }

    private sealed class Follower : Component
    {
        public required GrandPrizeView View { get; init; }

        protected override void OnFrame() => View.LookAtPointer();
    }
}
