using System.Collections;
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;
using Korvalo.Game.Shell.Timing;
using static Korvalo.Game.Screens.Framework.Tweens.TweenAnimationData;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>Shows a gain: it bursts into pieces that fly to the counter of its currency, while the amount can be read for a moment.</summary>
public sealed partial class CurrencyRewardEffect : UIElement
{
    /// <summary>Over all screens, but below a popup that opens later: the player wants to press something there.</summary>
    private const int DrawingOrder = 390;

    /// <summary>What popups pay flies out of them.</summary>
    private const int OrderOverPopups = 450;

    private const float AppearSeconds = 0.24f;

    /// <summary>Seconds that the texts stay, unless they are held.</summary>
    private const float StaySeconds = 1.2f;

    private const float HideSeconds = 0.2f;
    private const float LifeSeconds = 10f;

    private static readonly TextStyle Amounts = TextStyles.Big with
    {
        Alignment = TextAlignment.Centre,
        ShadowDrop = 7f,
        Shadow = Palette.Ink9.WithAlpha(0.7f),
        LineHeight = 1.1f,
    };

    /// <summary>Coins can't be read before coins without it.</summary>
    private static readonly ShapeStyle Plate = Surfaces.Chip with { Corners = new Vector4(30f), Lean = Surfaces.Lean, Shadow = Palette.Shadow.WithAlpha(0.38f), ShadowOffset = new Vector2(0f, -14f), ShadowBlur = 34f };

    /// <summary>The latest one with something to read.</summary>
    private static CurrencyRewardEffect? _read;

    private readonly Label _titleText = new("", TextStyles.Title with { Wraps = false, ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.7f) });
    private readonly Label _rewardText = new("", Amounts with { Wraps = false });
    private readonly Shape _texts = new(Plate) { Place = Place.Centre(up: 10f), Layout = new ColumnLayout { Alignment = Spot.Centre, Padding = new Insets(56f, 20f, 56f, 22f) }, IsActiveItself = false };
    private readonly UIElement _origin = new("pieces") { Place = Place.Centre(0f, 0f), IsTouchable = false };
    private readonly RewardClaimUI _rewardParticles = new();
    private readonly TweenAnimator _textAnimator;
    private CurrencyRewardData _data = new();
    private TopBarUI? _menuTopUI;
    private Canvas? _ownCanvas;
    private Transform? _target;

    public CurrencyRewardEffect(Currency currency)
        : base("CurrencyReward")
    {
        Place = Place.Centre(0f, 0f);
        IgnoresLayout = true;
        SetCurrency(currency);
        _textAnimator = new TweenAnimator
        {
            sequences =
            [
                Sequence(TweenAnimator.Type.Appear, 0f, AppearSeconds, 0f, 1f, 0.6f, 1f, EaseType.easeOutBack),
                Sequence(TweenAnimator.Type.Hide, StaySeconds, HideSeconds, 1f, 0f, 1f, 0.94f, EaseType.easeInCubic),
            ],
        };
        _textAnimator.sequences[0].playOnComplete = TweenAnimator.Type.Hide;
        _texts.Children.Add([_titleText, _rewardText]);
        _texts.Events.Clicked = _ => OnEffectClicked();
        _texts.IsTouchTarget = _texts.IsFleeting = true;
        _origin.Components.Add(_rewardParticles);
        Components.Add(_textAnimator);
        Children.Add([_origin, _texts]);
    }

    /// <summary>A gain can be read. Another one would lie over it.</summary>
    public static bool IsAnyRead => _read is { IsDestroyed: false, _texts.IsActive: true };

    /// <summary>What flies.</summary>
    public IReadOnlyList<Icon> RewardSprites => _rewardParticles.RewardSprites;

    /// <inheritdoc cref="Helpers.GetCurrencyAmountText"/>
    public static string GetCurrencyAmountText(Currency currency, int amount) => Helpers.GetCurrencyAmountText(currency, amount);

    /// <summary>Begins it.</summary>
    public void SetParticleTargetAndType(CurrencyRewardData data)
    {
        _data = data;
        _menuTopUI = data.activeMenuTopUI ?? MainMenuUI.Instance?.TopBarUI;
        FindGround();
        SetCurrency(data.type);
        _titleText.Text = data.titleText;
        _rewardText.Text = data.rewardAmount;
        _rewardText.Colour = GameData.Instance?.UIColors?.GetCurrencyTextColor(data.type) ?? Colour.White;
        _titleText.IsActiveItself = data.titleText.Length > 0;
        _rewardText.IsActiveItself = data.rewardAmount.Length > 0;
        if (data.titleText.Length > 0 || data.rewardAmount.Length > 0) ShowTexts(data.textHold);

        Burst();
        SoundController.Instance?.PlayReceiveCurrencySound(data.type);
        CoroutineRunner.Run(SetOut());
        CoroutineRunner.Run(RemoveItself());
    }

    /// <summary>The player doesn't want to wait: everything is counted at once.</summary>
    public void OnEffectClicked()
    {
        if (!IsActive) return;
        IsActiveItself = false;
        _menuTopUI?.ForceQuitResourceGotAnimation();
        _rewardParticles.StopReward();
        Remove();
    }

    public void ReturnParticles() => _rewardParticles.ReturnParticlesToPool();

    /// <summary>The screen that it was shown over is closed. It must not go on when that is opened again, as in the next ride.</summary>
    protected override void OnDisabled() => Remove();

    private TweenAnimator.Sequence Sequence(
        TweenAnimator.Type type, float delay, float seconds, float alphaFrom, float alphaTo, float sizeFrom, float sizeTo, EaseType easing) => new()
    {
        type = type,
        steps =
        [
            new() { target = _texts, data = new() { tweenType = TweenType.Fade, delayedStart = delay, duration = seconds, from = alphaFrom, to = alphaTo, easeType = EaseType.linear } },
            new()
            {
                target = _texts,
                data = new()
                {
                    tweenType = TweenType.Scale,
                    delayedStart = delay,
                    duration = seconds,
                    from = sizeFrom,
                    to = sizeTo,
                    easeType = easing,
                    onCompleteBehaviour = type == TweenAnimator.Type.Hide ? OnCompleteBehaviour.Disable : default,
                },
            },
        ],
    };

    private void SetCurrency(Currency currency) =>
        _rewardParticles.RewardSprites = Icons.Find($"{Helpers.GetIconName(currency)}") is { } icon ? [icon] : [];

    /// <summary>It may be asked for under an object of the world, where no interface is drawn.</summary>
    private void FindGround()
    {
        int order = PopupController.Instance?.IsAnyOpen() == true ? OrderOverPopups : DrawingOrder;
        if (Canvas is not null)
        {
            SortingOrder = order;
            return;
        }

        _ownCanvas = new Canvas("gain") { SortingOrder = order, Parent = Parent };
        Parent = _ownCanvas;
    }

    /// <summary>Some of it is only for show, and falls.</summary>
    private void Burst()
    {
        var burst = new ParticleImage(World!.Assets.Load<Template>("effects/coins.json")) { Place = Place.Centre(0f, 0f), Icon = RewardSprites.FirstOrDefault() };
        _origin.Children.Add(burst);
        burst.Play();
    }

    private void ShowTexts(float hold)
    {
        _read = this;
        _texts.IsActiveItself = true;
        _textAnimator.Play(TweenAnimator.Type.Appear);
        if (hold > 0f) CoroutineRunner.Run(HoldTexts(hold));
    }

    /// <summary>They stay until all gains that they tell of have set out.</summary>
    private IEnumerator HoldTexts(float seconds)
    {
        yield return Wait.RealSeconds(_textAnimator.GetDuration(TweenAnimator.Type.Appear));
        if (IsDestroyed) yield break;
        _textAnimator.Stop(setToFinalState: false);
        _texts.Alpha = 1f;
        _texts.Rect.LocalScale = Vector3.One;
        yield return Wait.RealSeconds(seconds);
        if (!IsDestroyed) _textAnimator.Play(TweenAnimator.Type.Hide);
    }

    /// <summary>Once the counters have found their places.</summary>
    private IEnumerator SetOut()
    {
        yield return Wait.EndOfFrame;
        if (IsDestroyed) yield break;
        _target = _data.particleTarget ?? _menuTopUI?.GetCurrencyTarget(_data.type);
        _rewardParticles.SetData(_data);
        _rewardParticles.Arrived = OnParticleArrived;
        _rewardParticles.StartReward(_target is { Object.IsActive: true } ? _target : null);
    }

    private void OnParticleArrived() => _target?.Object.GetInParents<ResourceContainerUI>()?.OnPieceArrived();

    private IEnumerator RemoveItself()
    {
        yield return Wait.GameSeconds(LifeSeconds);
        if (!IsDestroyed) Remove();
    }

    private void Remove()
    {
        ReturnParticles();
        if (_ownCanvas is not null) _ownCanvas.Destroy();
        else Destroy();
    }
}
