using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus;

/// <summary>A tab at the foot of the menu. It turns light and grows while the player is where it leads.</summary>
public sealed class NavigationBarButtonUI : Control
{
    private const float SlideSeconds = 0.16f;

    /// <summary>How much higher the chosen one is.</summary>
    private const float Growth = 14f;

    private const float HoveredLight = 1.12f;
    private const float PressedLight = 0.93f;

    private static readonly ShapeStyle Ground = new()
    {
        Corners = new Vector4(26f, 26f, 0f, 0f),
        Lean = Surfaces.Lean,
        Shadow = Palette.Shadow.WithAlpha(0.3f),
        ShadowBlur = 26f,
    };

    /// <summary>The first one is drawn past the edge of the screen.</summary>
    private readonly float _reach;

    private readonly IconImage _icon;
    private readonly Label _text;
    private readonly Shape _notification;
    private readonly Action<float> _slide;
    private float _way;
    private bool _isChosen;
    private int? _tweenId;

    public NavigationBarButtonUI(int index, Args args)
        : base(args.Text)
    {
        Index = index;
        _reach = index == 0 ? LayoutBox.Reach : 0f;
        _slide = way => _way = way;
        _icon = new IconImage(args.Icon, 64f) { Place = Place.Top(24f, 64f, 64f) };
        _text = new Label(args.Text, new TextStyle { Size = 30f, Weight = 800, LineHeight = 1.1f, Spacing = -0.02f, Wraps = false }) { Place = Place.Top(96f) };
        _notification = new Shape(Surfaces.Plain(Palette.Flame, 16f) with { Edge = Palette.Cream, EdgeWidth = 4f })
        {
            Place = Place.TopRight(18f, -12f, 32f, 32f),
            IsTouchTarget = false,
            IsActiveItself = false,
        };
        BestSize = new Vector2(208f, NavigationBarUI.Height);
        (FocusCorners, FocusLean) = (Ground.Corners, Ground.Lean);
        Children.Add([_icon, _text, _notification]);
        Clicked = Click;
    }

    public int Index { get; }

    /// <summary>Tells which one was clicked.</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>The player is where it leads.</summary>
    public void SetActive(bool isChosen)
    {
        if (_isChosen == isChosen) return;
        _isChosen = isChosen;
        World?.Tweens.Cancel(_tweenId);
        if (IsActive) _tweenId = World!.Tweens.Run(_way, isChosen ? 1f : 0f, SlideSeconds, _slide).With(Easing.EaseOutCubic).InRealTime().Id;
        else _way = isChosen ? 1f : 0f;
    }

    /// <summary>A dot that says that there is something new.</summary>
    public void ShowNotification(bool isShown) => _notification.IsActiveItself = isShown;

    protected override Rectangle FocusArea => new Insets(-_reach, -Growth * _way, 0f, 0f).Within(Rect.Area);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        float light = IsPressed ? PressedLight : IsHovered ? HoveredLight : 1f;
        _icon.Colour = _text.Colour = Colour.Lerp(Colour.White, Palette.Ink8, _way);
        painter.Shape(FocusArea, Ground with
        {
            Top = Colour.Lerp(ButtonLook.Normal.FaceTop, Palette.Cream, _way).Brighten(light),
            Bottom = Colour.Lerp(ButtonLook.Normal.FaceBottom, Palette.Cream2, _way).Brighten(light),
        });
    }

    private void Click()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        ShowNotification(false);
        Callbacks.Raise(Chosen, Index, this);
    }

    /// <summary>What a button says, where it leads, and in which states of the menu the player is there.</summary>
    public sealed record Args(string Text, string Icon, Action OnClick, params MainMenuState[] SubStates);
}
