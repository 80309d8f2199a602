/*
 * Shows a stat's name, slider, steps and next gain, and passes a press on the row or its button to
 * the callback. SetPrice, SetFree, SetMaxedForStage and SetMaxed each set the button, the Max
 * label and the pressability together, so they may follow one another in any order; gain and steps
 * are set on their own. A press changes nothing here by itself: the owner calls the setters again,
 * and PlayWin or PlayLose as the answer.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <summary>One stat of a bike, and its next upgrade. A press anywhere in the row buys it.</summary>
public sealed class UpgradePartButtonUI : Control
{
    private const int Points = BikeUpgradeLevel.LEVELS_PER_STAGE;
    private const float ShakeSeconds = 0.24f;
    private const float ShakeReach = 10f;
    private const float WinSeconds = 0.28f;
    /// <summary>
    /// Also sets the room kept free on the right: slider and steps end 208 + 22 = 230 from that
    /// edge.
    /// </summary>
    private const float ButtonWidth = 208f;

    private static readonly ButtonSize PriceSize = ButtonSize.Small with { Height = 92f, LeastWidth = ButtonWidth, PaddingLeft = 8f, PaddingRight = 8f };

    private readonly UpgradeProgressPointUI[] _progressPoints = [.. Enumerable.Range(0, Points).Select(static _ => new UpgradeProgressPointUI())];
    private readonly GenericButton _buyButton;
    private readonly Label _maxedText = new("Max", TextStyles.Title with { Wraps = false }) { Place = Place.Right(76f), Colour = Palette.Sun.WithAlpha(0.7f), IsActiveItself = false };
    private readonly Label _gain = new("", TextStyles.Note with { Size = 27f, Weight = 700, Wraps = false, HasEvenFigures = true }) { Place = Place.TopLeft(82f, 70f), Colour = Palette.Mist };
    private readonly Action<float> _shake;
    private readonly Action<float> _shine;
    private readonly UIElement _row = new("row") { Place = Place.Fill() };
    private Action<BikeStats>? _buy;
    private BikeStats _ownType;
    private float _light;
    private int? _tweenId;

    /// <param name="icon">Of its stat.</param>
    internal UpgradePartButtonUI(string icon, Label name, StatSlider slider)
        : base("upgrade")
    {
        // As time goes from 0 to 1 this makes three full swings that die away: at 1/12 the offset
        // is 10 × 1 × 11/12, about 9.2. The factor 1 - time brings it to rest at 0. It moves the
        // inner row and not the control itself, whose place stays as it is.
        _shake = time => _row.Rect.AnchoredPosition = new Vector2(ShakeReach * MathF.Sin(time * 6f * MathF.PI) * (1f - time), 0f);
        _shine = value => _light = value;
        _buyButton = new GenericButton("", Buy) { Size = PriceSize, Place = Place.Right(0f, ButtonWidth) };
        FocusCorners = new Vector4(24f);
        Clicked = Buy;

        name.Place = Place.TopLeft(82f, 0f);
        slider.Place = Place.AlongTop(20f, 46f, 82f, ButtonWidth + 22f);
        var points = new UIElement("steps") { Place = Place.TopRight(ButtonWidth + 22f, 8f), Layout = new RowLayout(4f), Children = { _progressPoints } };
        _row.Children.Add([new IconImage(icon, 52f) { Place = Place.Left(0f, 52f, 52f), Colour = Palette.Sun }, name, slider, points, _gain, _maxedText, _buyButton]);
        Children.Add(_row);
    }

    /// <summary>What its button says.</summary>
    public string ButtonText => _buyButton.IsActiveItself ? _buyButton.Text : "";

    public void SetBuyButtonCallback(Action<BikeStats> callback, BikeStats type) => (_buy, _ownType) = (callback, type);

    /// <param name="gain">What the next upgrade brings.</param>
    public void SetGain(string gain) => _gain.Text = gain;

    public void SetPrice(Currency currency, int amount)
    {
        ShowButton();
        // Turned off here too, because the same button may still be animated from SetFree.
        _buyButton.SetHighlightAnimation(false);
        _buyButton.SetPrice(currency, amount);
    }

    /// <param name="showsAdIcon">A press leads straight to the advert.</param>
    public void SetFree(bool showsAdIcon)
    {
        ShowButton();
        _buyButton.SetText(GenericButtonType.Free, (showsAdIcon ? $"{Helpers.GetIconString(IconNames.Ad)} " : "") + "FREE");
        _buyButton.SetHighlightAnimation(true);
    }

    /// <summary>It can't rise before the next stage. A press says so.</summary>
    public void SetMaxedForStage()
    {
        ShowButton();
        _buyButton.SetHighlightAnimation(false);
        // Looks disabled but stays pressable, so the press still reaches the callback, which must
        // itself tell this case apart: Buy hands over only the stat.
        _buyButton.SetText(GenericButtonType.Disabled, "Max", keepPressable: true);
    }

    /// <summary>It can never rise again.</summary>
    public void SetMaxed()
    {
        _buyButton.SetHighlightAnimation(false);
        _buyButton.IsActiveItself = false;
        _maxedText.IsActiveItself = true;
        // The row has its own click, so with only the button hidden a press would still call Buy.
        SetRowPressable(false);
    }

    /// <param name="level">Of the stat. Only the steps of the present stage are shown.</param>
    public void SetProgressPoints(int level, int stage)
    {
        // Steps taken within this stage. Were there 5 per stage and the cap 10, level 7 would give
        // 2: points 0 and 1 are filled and point 2 is next. At the cap it equals Points, so none
        // is next.
        int filled = level - BikeUpgradeLevel.GetStatCapForStage(stage) + Points;
        for (int i = 0; i < Points; i++)
        {
            _progressPoints[i].SetIsFilled(i < filled);
            _progressPoints[i].IsNext = i == filled;
        }
    }

    public void SetRowPressable(bool pressable) => IsInteractable = pressable;

    /// <summary>It was bought.</summary>
    public void PlayWin() => Play(1f, 0f, WinSeconds, _shine);

    /// <summary>The next stage needs more of it.</summary>
    public void PlayLose()
    {
        Play(0f, 1f, ShakeSeconds, _shake);
        foreach (UpgradeProgressPointUI point in _progressPoints) point.PlayAnimation();
    }

    protected override void OnDisabled()
    {
        World?.Tweens.Cancel(_tweenId, completes: true);
        _light = 0f;
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        // A win starts at 0.4 and fades; hovering adds 0.05, so 0.45 is the most.
        float light = _light * 0.4f + (IsHovered ? 0.05f : 0f);
        if (light > 0f) painter.Shape(Rect.Area.Grow(8f), Surfaces.Plain(Colour.White.WithAlpha(light), 26f));
    }

    private void Buy() => _buy?.Invoke(_ownType);

    private void ShowButton()
    {
        _buyButton.IsActiveItself = true;
        _maxedText.IsActiveItself = false;
        SetRowPressable(true);
    }

    private void Play(float from, float to, float seconds, Action<float> pose)
    {
        if (!IsActive) return;
        // The old tween is taken to its end, not just stopped: a win during a shake would
        // otherwise leave the row off its place.
        World!.Tweens.Cancel(_tweenId, completes: true);
        _tweenId = World.Tweens.Run(from, to, seconds, pose).InRealTime().Id;
    }
}
