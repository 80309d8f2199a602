using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Shell.Sound;
using static Korvalo.Game.Screens.Framework.Tweens.TweenAnimationData;

namespace Korvalo.Game.Screens.InGame;

/// <summary>A place for a star, into which one falls if it is won.</summary>
public sealed class GameWonStar : UIElement
{
    private const float FallSeconds = 0.28f;
    private const float FirstSize = 2.4f;
    private const float Turn = 60f;
    private const float Tilt = 10f;
    private const float HideSeconds = 0.12f;
    private const float LeastFigures = 26f;

    /// <summary>A metre of the sparks, in heights of the star.</summary>
    private const float ParticleScale = 0.6f;

    /// <summary>While it falls it is large, and covers what stands around it.</summary>
    private const int FallingOrder = 1;

    private static readonly TextStyle Figures = new() { Weight = 900, LineHeight = 1.1f, Spacing = -0.02f, Wraps = false };

    private readonly TweenAnimator tweenAnim = new();
    private readonly UIElement _won;
    private readonly Label _wonText;
    private readonly Label _openText;
    private ParticleImage? expParticles;
    private bool _hasLanded;
    private bool playSound;
    private int ownIndex = -1;

    /// <param name="size">Its height.</param>
    /// <param name="delay">Seconds that it waits before it falls.</param>
    public GameWonStar(float size, float delay = 0f)
        : base("star")
    {
        _wonText = MakeText(size, Colour.FromHex("#9A5A06"));
        _openText = MakeText(size, Palette.Mist);
        _won = new UIElement("won")
        {
            Place = Place.Centre(size, size),
            SortingOrder = FallingOrder,
            IsActiveItself = false,
            Children = { MakeIcon(size, Palette.Sun), _wonText },
        };
        Children.Add([MakeIcon(size, Palette.Ink9.WithAlpha(0.5f), -10f), MakeIcon(size, Palette.Ink5), _openText, _won]);
        Components.Add(tweenAnim);
        tweenAnim.sequences =
        [
            MakeSequence(
                TweenAnimator.Type.Win,
                new TweenAnimationData { from = FirstSize, duration = FallSeconds, delayedStart = delay, onCompleteBehaviour = OnCompleteBehaviour.InvokeEvent, onCompleteEvent = OnStarAnimationCompleted },
                new TweenAnimationData { tweenType = TweenType.Rotate, from3D = new Vector3(0f, 0f, Turn), to3D = Vector3.Zero, duration = FallSeconds, delayedStart = delay }),
            MakeSequence(TweenAnimator.Type.Hide, new TweenAnimationData { from = 1f, to = 0f, duration = HideSeconds, activateOnStart = false, onCompleteBehaviour = OnCompleteBehaviour.Disable }),
        ];
    }

    public bool IsWon { get; private set; }

    /// <summary>The star has fallen into its place.</summary>
    public Action? Landed { get; set; }

    /// <summary>What has to be done for it.</summary>
    public string Text
    {
        get => _openText.Text;
        set => _openText.Text = _wonText.Text = value;
    }

    /// <param name="index">From 0. Each star sounds higher than the one before.</param>
    /// <param name="sound">Lets it be heard.</param>
    public void AnimateWin(int index, bool sound)
    {
        (ownIndex, playSound, IsWon, _hasLanded) = (index, sound, true, false);
        if (expParticles is null)
        {
            expParticles = new ParticleImage(World!.Assets.Load<Template>("effects/pickup.json"))
            {
                Place = Place.Centre(0f, 0f),
                SortingOrder = FallingOrder,
                UnitsPerMetre = _won.Rect.Size.Y * ParticleScale,
                IsActiveItself = false,
            };
            Children.Add(expParticles);
        }

        tweenAnim.Play(TweenAnimator.Type.Win);
    }

    /// <summary>Its place stays empty.</summary>
    public void AnimateLoss()
    {
        tweenAnim.Stop(setToFinalState: false);
        _won.IsActiveItself = IsWon = false;
    }

    public void Hide()
    {
        IsWon = false;
        tweenAnim.Play(TweenAnimator.Type.Hide);
    }

    /// <summary>Lets it lie where it would fall.</summary>
    public void Finish()
    {
        if (IsWon) _won.IsActiveItself = true;
        tweenAnim.Stop(setToFinalState: true);
    }

    /// <summary>Lets sparks fly from it.</summary>
    public void StartExpParticles()
    {
        expParticles?.IsActiveItself = true;
        expParticles?.Play();
    }

    private void OnStarAnimationCompleted()
    {
        // Whoever leaves doesn't hear the stars that were still to fall, and whoever hurries on none of them twice.
        if (!IsActive || _hasLanded) return;
        _hasLanded = true;
        StartExpParticles();
        if (playSound) SoundController.Instance?.PlayStarGotSound(1f + 0.2f * ownIndex);
        Callbacks.Raise(Landed, this);
    }

    private TweenAnimator.Sequence MakeSequence(TweenAnimator.Type type, params TweenAnimationData[] movements) =>
        new() { type = type, steps = [.. movements.Select(data => new TweenAnimator.TweenAnimationStep { target = _won, data = data })] };

    private static IconImage MakeIcon(float size, Colour colour, float up = 0f)
    {
        var icon = new IconImage("Star", size) { Place = Place.Centre(size, size, up: up), Colour = colour };
        icon.Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, Tilt));
        return icon;
    }

    private static Label MakeText(float size, Colour colour) =>
        new("", Figures with { Size = MathF.Max(LeastFigures, size * 0.2f) }) { Place = Place.Top(size * 0.42f), Colour = colour };
}
