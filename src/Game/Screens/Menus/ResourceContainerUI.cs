using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus;

/// <summary>How much the player has of a currency. It counts to each new amount, in real time.</summary>
public sealed class ResourceContainerUI : Shape
{
    private const float CountSeconds = 0.7f;
    private const int PulseCount = 3;
    private const float PitchVariance = 0.2f;
    private const float Growth = 0.1f;

    private const float IconGrowth = 0.35f;
    private const float IconSeconds = 0.12f;

    private static readonly TextStyle Figures = new() { Size = 34f, Weight = 800, LineHeight = 1.1f, Spacing = -0.02f, Wraps = false, HasEvenFigures = true };

    private static readonly ButtonSize PlusSize = ButtonSize.SmallSquare with { Height = 52f, LeastWidth = 52f, Tread = 5f, Corners = new Vector4(15f), IconSize = 30f };

    private const float Padding = 24f, PaddingOfWay = 10f;

    private readonly IconImage _icon;
    private readonly CountingLabel _text = new(Figures);
    private readonly Action<float> _count;
    private readonly Action<float> _flash;
    private readonly Action<float> _swell;
    private int _from;
    private int _held;
    private int _soundsPlayed;
    private int? _tweenId;
    private int? _swellId;
    private GenericButton? _way;

    public ResourceContainerUI(Currency currency)
        : base(Surfaces.Chip)
    {
        Currency = currency;
        _count = Count;
        _flash = way => Pulse(way, Palette.Red, 0f);
        _icon = new IconImage($"{Helpers.GetIconName(currency)}", 44f);
        _swell = way => _icon.Rect.LocalScale = new Vector3(1f + IconGrowth * MathF.Sin(MathF.PI * way));
        BestSize = new Vector2(0f, 72f);
        IsTouchTarget = false;
        Layout = new RowLayout(12f) { Padding = new Insets(16f, 0f, Padding, 0f) };
        Children.Add([_icon, _text]);
    }

    public Currency Currency { get; }

    /// <summary>What is there, or is being counted to.</summary>
    public int CurrentAmount { get; private set; }

    /// <summary>Where gains of its currency fly to.</summary>
    public UIElement Target => _icon;

    private int Shown => CurrentAmount - _held;

    /// <summary>Puts a way to where there is more beside the amount, once it is shown.</summary>
    public void AddWay(Action open)
    {
        _way = new GenericButton("", open) { Icon = "Plus", Size = PlusSize, IsActiveItself = false };
        Children.Add(_way);
    }

    public void ShowWay(bool isShown)
    {
        _way?.IsActiveItself = isShown;
        Layout!.Padding = Layout.Padding with { Right = isShown ? PaddingOfWay : Padding };
    }

    /// <param name="overrideDelta">The change that is counted; 0 for the difference from what was there before.</param>
    public void SetAmount(int newTotal, bool animate, int overrideDelta = 0)
    {
        int delta = overrideDelta != 0 ? overrideDelta : newTotal - CurrentAmount;
        CurrentAmount = newTotal;
        if (animate && IsActive) Begin(delta);
        else CancelAnimation();
    }

    /// <summary>Holds a gain back until it is shown, whatever else changes meanwhile. 0 gives it up.</summary>
    public void HoldGain(int newTotal, int gain)
    {
        (CurrentAmount, _held) = (newTotal, gain);
        CancelAnimation();
    }

    /// <param name="delay">Seconds of game time until it is counted.</param>
    public void ShowGain(int newTotal, int gain, float delay)
    {
        if (gain <= 0) return;
        HoldGain(newTotal, 0);
        _text.Set(newTotal - gain);
        if (delay > 0f) _tweenId = World?.Tweens.Call(delay, () => Begin(gain)).Id;
        else Begin(gain);
    }

    /// <summary>Lets its icon swell: a piece of a gain has arrived there.</summary>
    public void OnPieceArrived()
    {
        World?.Tweens.Cancel(_swellId);
        _swellId = World?.Tweens.Run(0f, 1f, IconSeconds, _swell).InRealTime().Id;
    }

    /// <summary>Says that there is too little.</summary>
    public void FlashNotEnough()
    {
        CancelAnimation();
        _tweenId = World?.Tweens.Run(0f, 1f, CountSeconds, _flash).InRealTime().Id;
    }

    /// <summary>Shows at once what there is.</summary>
    public void CancelAnimation()
    {
        World?.Tweens.Cancel(_tweenId);
        _tweenId = null;
        Pulse(0f, Colour.White, 0f);
        _text.Set(Shown);
    }

    private void Begin(int delta)
    {
        World!.Tweens.Cancel(_tweenId);
        _from = Shown - delta;
        _soundsPlayed = 0;
        _tweenId = World.Tweens.Run(0f, 1f, CountSeconds, _count).InRealTime().Id;
    }

    private void Count(float way)
    {
        bool isGain = Shown >= _from;
        _text.Show(_from, Shown, way);
        Pulse(way, isGain ? Palette.Green : Palette.Red, isGain ? Growth : -Growth);
        if (!isGain || !IsActive || way * PulseCount < _soundsPlayed || _soundsPlayed == PulseCount) return;
        _soundsPlayed++;
        SoundController.Instance?.PlayResourceChangeSound(1f + PitchVariance * (2f * Random.Shared.NextSingle() - 1f), Currency);
    }

    private void Pulse(float way, Colour colour, float growth)
    {
        float wave = MathF.Abs(MathF.Sin(MathF.PI * PulseCount * way));
        _text.Colour = Colour.Lerp(Colour.White, colour, wave);
        _text.Rect.LocalScale = new Vector3(1f + growth * wave);
    }
}
