using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Framework;

/// <summary>The game's button: it clicks, has looks by name, and shows prices in the colour of what the player can pay.</summary>
public partial class GenericButton : Button
{
    private const float SwellSeconds = 2.4f;
    private const float SwellAmount = 0.04f;

    /// <summary>The part of that time in which it swells; then it rests.</summary>
    private const float SwellShare = 0.3f;

    private const float ClickSeconds = 0.14f;
    private const float ClickedSize = 0.96f;

    private readonly Action<float> _swell;
    private readonly Action<float> _rise;
    private GenericButtonType _type;
    private bool _forceHighlightAnimation;
    private bool _isPressBlocked;
    private int? _swellTweenId;
    private int? _clickTweenId;

    public GenericButton(string text = "", Action? onClick = null)
        : base(text)
    {
        _swell = place => SetSize(1f + SwellAmount * MathF.Sin(MathF.PI * MathF.Min(1f, place / SwellShare)));
        _rise = SetSize;
        OnClick = onClick;
        Clicked = Click;
    }

    /// <summary>Heard once the click can be seen and heard.</summary>
    public Action? OnClick { get; set; }

    /// <summary>How each type looks. A type without a look takes the first one.</summary>
    public ButtonLook?[] ButtonImages { get; } =
    [
        ButtonLook.Normal, ButtonLook.Danger, ButtonLook.Quiet, ButtonLook.Normal, ButtonLook.Main, ButtonLook.Main, ButtonLook.Off, ButtonLook.Free,
    ];

    /// <summary>How the price in each currency looks; the first is for a choice of two.</summary>
    public ButtonLook[] CurrencyButtonImages { get; } =
        [ButtonLook.Coins with { Edge = Palette.Mist, Tread = Palette.Ink5 }, ButtonLook.Coins, ButtonLook.Gems, ButtonLook.Coins, ButtonLook.Blueprints];

    /// <summary>Prices are set with <see cref="SetPrice"/> and have a type of their own.</summary>
    public GenericButtonType Type
    {
        get => _type;
        set => SetText(value, Text);
    }

    public void AddListener(Action callback) => OnClick += callback;

    public void RemoveListener(Action callback) => OnClick -= callback;

    public void RemoveAllListeners() => OnClick = null;

    public void SetType(GenericButtonType type) => SetText(type, Text);

    /// <param name="keepPressable">Lets one that looks disabled be pressed all the same, to say why it is.</param>
    public void SetText(GenericButtonType type, string text, bool keepPressable = false)
    {
        if (type == GenericButtonType.Currency)
        {
            D.LogError("Use GenericButton.SetPrice for currency type!", this);
            return;
        }

        _type = type;
        Text = text;
        if (ButtonImages[(int)type] is null) D.LogError($"Background image not found! type: {type}", this);
        Look = ButtonImages[(int)type] ?? ButtonImages[0]!;
        TextColour = Look.Text;
        RefreshHighlightAnimation();
        IsInteractable = type != GenericButtonType.Disabled || keepPressable;
    }

    public void SetInteractable(bool isInteractable) => IsInteractable = isInteractable;

    /// <summary>Lets it swell now and then, whatever its type is.</summary>
    public void SetHighlightAnimation(bool isOn)
    {
        _forceHighlightAnimation = isOn;
        RefreshHighlightAnimation();
    }

    public void RefreshHighlightAnimation()
    {
        bool shouldSwell = IsActive && (_forceHighlightAnimation || _type == GenericButtonType.HighlightAnimated);
        if (shouldSwell == _swellTweenId is not null) return;
        World!.Tweens.Cancel(_swellTweenId);
        _swellTweenId = shouldSwell ? World.Tweens.Run(0f, 1f, SwellSeconds, _swell).Loop(-1).InRealTime().Id : null;
        SetSize(1f);
    }

    /// <summary>Presses do nothing while it is blocked, and nothing shows that.</summary>
    public void SetPressBlocked(bool isBlocked) => _isPressBlocked = isBlocked;

    /// <summary>Looks as if it were clicked.</summary>
    public void AnimateClick()
    {
        if (!IsActive) return;
        World!.Tweens.Cancel(_clickTweenId);
        _clickTweenId = World.Tweens.Run(ClickedSize, 1f, ClickSeconds, _rise).With(Easing.EaseOutBack).InRealTime().Id;
    }

    protected override void OnEnabled()
    {
        LocalDataManager.CurrencyChanged += OnCurrencyChanged;
        if (_type == GenericButtonType.Currency && _currency != Currency.None) ReapplyPrice();
        RefreshHighlightAnimation();
        ListenToKey();
    }

    protected override void OnDisabled()
    {
        LocalDataManager.CurrencyChanged -= OnCurrencyChanged;
        RefreshHighlightAnimation();
        LeaveKey();
    }

    private void Click()
    {
        if (_isPressBlocked) return;
        AnimateClick();
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        Callbacks.Raise(OnClick, this);
    }

    private void SetSize(float size) => Rect.LocalScale = new Vector3(size, size, 1f);
}
