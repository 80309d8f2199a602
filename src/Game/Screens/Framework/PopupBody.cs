/*
 * Lays out one popup window that is filled again and again, either with a message or with a
 * panel's content. Both Show methods first store what decides the size (_share, _isScreen and, for
 * messages, _overhang), then call Fit, and end in SetParts, which switches the parts on or off.
 * Fit chooses the place from the parent's size and Grow the scale, so the body needs its parent
 * before it is shown. Pose changes scale and alpha without a new layout.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>The window itself, without the dimmed world around it: as high as a question needs, or of a certain share of the screen.</summary>
internal sealed class PopupBody : Shape
{
    private const float MessageWidth = 940f;
    private const float CloseRoom = 76f;

    /// <summary>On a phone held upright everything is this much larger at most, so that a message takes up its width.</summary>
    private const float MostGrowth = 1.8f;

    /// <summary>How far a picture reaches into the window on whose edge it stands.</summary>
    private const float PictureFoot = 22f;

    /// <summary>Between a window and the edges of the screen.</summary>
    private const float Margin = 40f;

    private static readonly Vector2 PictureSize = new(430f, 280f);

    private static readonly TextStyle LargeTitle = TextStyles.Head with { Size = 76f, Weight = 900, MostLines = 1 };

    private static readonly Colour DescriptionColour = Colour.FromHex("#D7E4E6");
    private static readonly Insets MessagePadding = new(64f, 56f, 64f, 56f);
    private static readonly Insets PanelPadding = new(44f, 28f, 44f, 40f);

    private readonly ColumnLayout _column = new(20f) { FillsAcross = true };
    private readonly Label _title = new("", TextStyles.Head with { MostLines = 2 }) { Flexible = Vector2.UnitX };
    private readonly ScrollText _description = new(new Label("", TextStyles.Body) { Colour = DescriptionColour });
    private readonly Image _picture = new("picture") { KeepsAspect = true, IgnoresLayout = true };
    private readonly IconImage _icon = new((Icon?)null, 0f) { Colour = Palette.Sun, IgnoresLayout = true };
    private readonly UIElement _head;
    private readonly UIElement _buttons;
    private readonly UIElement _panel = new("panel") { Flexible = Vector2.One };
    private readonly GenericButton _left;
    private readonly GenericButton _middle;
    private readonly GenericButton _right;
    private readonly Button _close;
    /// <summary>
    /// Stays null until a popup in the Reward style is shown, and is kept for later ones.
    /// </summary>
    private ParticleImage? _glimmer;

    /// <summary>The panel's share of the screen; none for a message, which is as high as it needs.</summary>
    private Vector2? _share;

    /// <summary>
    /// Goes before _share in Fit: the body then takes up its whole parent.
    /// </summary>
    private bool _isScreen;
    /// <summary>
    /// How far the picture or icon stands above the upper edge, before growth. Fit and LimitText
    /// both allow for it.
    /// </summary>
    private float _overhang;
    /// <summary>
    /// The factor last given to Pose. It is kept apart from the growth so that Fit can work out the
    /// scale anew without losing it.
    /// </summary>
    private float _scale = 1f;

    public PopupBody(Action left, Action middle, Action right, Action close)
        : base(Surfaces.Panel)
    {
        _left = MakeButton(left);
        _middle = MakeButton(middle);
        _right = MakeButton(right);

        // The way on shines; the way back only does where somebody asks for that.
        _left.ButtonImages[(int)GenericButtonType.Negative] = ButtonLook.Normal;
        _middle.ButtonImages[(int)GenericButtonType.Default] = _right.ButtonImages[(int)GenericButtonType.Default] = ButtonLook.Main;

        _head = new UIElement("head") { Layout = new RowLayout(), Children = { _title } };
        _buttons = new UIElement("buttons")
        {
            Layout = new RowLayout(24f) { Padding = new Insets(0f, 20f, 0f, 0f) },
            Children = { _left, _middle, _right },
        };
        _close = new Button("", close)
        {
            Icon = "Cross",
            Look = ButtonLook.Quiet,
            Size = ButtonSize.SmallSquare,
            Place = Place.TopRight(28f, 28f),
            IgnoresLayout = true,
        };
        Layout = _column;
        // The limit depends on the height of the other parts, which can change whenever the body
        // is laid out.
        SizeChanged += LimitText;
        Children.Add([_head, _description, _panel, _buttons, _close, _picture, _icon]);
    }

    /// <summary>What the player most likely wants; none in panels, which know that themselves.</summary>
    public Control? Main { get; private set; }

    public bool CanBeClosed { get; private set; }

    public void Show(Confirmable confirmable)
    {
        Set(_left, confirmable.LeftBArgs, GenericButtonType.Negative);
        Set(_middle, confirmable.MiddleBArgs, GenericButtonType.Default);
        Set(_right, confirmable.RightBArgs, GenericButtonType.Default);
        // A style given for the right button is kept. This has to follow Set, which may give the
        // button a look too.
        if (confirmable is { IsDangerous: true, RightBArgs.Style: null }) _right.Look = ButtonLook.Danger;
        // The first active button becomes Main, so the order decides: with left and right shown, a
        // dangerous message picks the left one and any other the right one.
        ReadOnlySpan<GenericButton> likely = confirmable.IsDangerous ? [_left, _middle, _right] : [_right, _middle, _left];
        Main = null;
        foreach (GenericButton button in likely)
        {
            if (button.IsActiveItself) Main ??= button;
        }

        (_share, _isScreen, _overhang) = (null, false, ShowPicture(confirmable));
        // ShowPicture has answered by now; Fit and LimitText need its overhang.
        Fit();
        LimitText();
        _description.Text.Text = confirmable.Description;
        _description.Rewind();
        SetParts(confirmable.Title, confirmable.HasAnyButton, isPanel: false, confirmable.WindowStyle);
    }

    public void Show(CustomContentSettings settings, BaseCustomContent content, string title)
    {
        Main = null;
        // The window may have held a message before, whose picture or icon would otherwise stay.
        _picture.IsActiveItself = _icon.IsActiveItself = false;
        while (_panel.Children.Count > 0) _panel.Children[0].DestroyNow();
        // The loop above relies on DestroyNow taking the child out of the list at once. Only the
        // new content is left in the panel.
        _panel.Children.Add(content);
        content.Rect.FillParent();

        (_share, _isScreen) = (settings.WindowSizePercentage, settings.Style == GenericPopupUI.Style.Screen);
        Fit();
        SetParts(title, settings.ShowCloseButton, isPanel: true, settings.Style);
    }

    public void Pose(float scale, float alpha)
    {
        _scale = scale;
        Alpha = alpha;
        Grow();
    }

    /// <summary>Takes its size from the screen's.</summary>
    public void Fit()
    {
        // Grow multiplies the size by the growth again, so it is divided here: a parent of 1000 by
        // 1500 has growth 1.5, gets a body of about 667 by 1000, and is filled at pose scale 1. A
        // message is instead moved by half its overhang, so that window and picture are centred
        // together.
        if (_isScreen) Place = Place.Centre(((UIElement)Parent!).Rect.Size.X / FindGrowth(), ((UIElement)Parent!).Rect.Size.Y / FindGrowth());
        else if (_share is not { } share) Place = Place.Centre(MessageWidth, up: -_overhang * FindGrowth() * 0.5f);
        else if (FindGrowth() > 1f)
        {
            // A share of the width would be too narrow, and one of the height too high.
            Vector2 size = Vector2.Max(share * Engine.UI.Canvas.ReferenceSize, new Vector2(MessageWidth, 0f));
            Place = Place.Centre(size.X, size.Y);
        }
        else
        {
            // A share of 0.8 by 0.9 leaves margins of 0.1 and 0.05, so the anchors run from 0.1 to
            // 0.9 across and from 0.05 to 0.95 upwards.
            Vector2 margin = (Vector2.One - share) * 0.5f;
            Place = new Place { AnchorMin = margin, AnchorMax = Vector2.One - margin, Pivot = Spot.Centre };
        }

        Grow();
    }

    /// <summary>However much there is to read, the buttons stay on the screen.</summary>
    private void LimitText()
    {
        // Panels have no text to limit, and without a parent that has a height the earlier limit
        // stays.
        if (_share is not null || Parent is not UIElement window || window.Rect.Size.Y <= 0f) return;
        // The text's own height cancels out here, so a new limit doesn't change the next result.
        float others = Rect.Size.Y - _description.Rect.Size.Y;
        // With a parent 1080 high, growth 1, no picture and 300 for the other parts, 1080 - 80 -
        // 300 leaves 700 for the text. It never gets less than 200.
        _description.MostHeight = MathF.Max(200f, window.Rect.Size.Y / FindGrowth() - 2f * Margin - _overhang - others);
    }

    /// <summary>
    /// Height divided by width, held between 1 and MostGrowth: 1080 by 1920 gives about 1.78,
    /// anything wider than high gives 1. So does a missing parent or one without width.
    /// </summary>
    private float FindGrowth()
    {
        Vector2 room = Parent is UIElement window ? window.Rect.Size : Vector2.Zero;
        return room.X > 0f ? Math.Clamp(room.Y / room.X, 1f, MostGrowth) : 1f;
    }

    private void Grow()
    {
        // A wide panel must not grow past the sides.
        float growth = FindGrowth();
        // Were the reference 1920 wide, a panel of 1200 could grow by 1860 / 1200 = 1.55 at most.
        // Screen panels are left out, as Fit has divided their size by the full growth.
        if (growth > 1f && !_isScreen) growth = MathF.Min(growth, (Engine.UI.Canvas.ReferenceSize.X - 60f) / MathF.Max(MessageWidth, Rect.Size.X));
        Rect.LocalScale = new Vector3(_scale * growth, _scale * growth, 1f);
    }

    private static GenericButton MakeButton(Action clicked) => new()
    {
        OnClick = clicked,
        BestSize = new Vector2(1f, 0f),
        Size = ButtonSize.Normal with { Text = ButtonSize.Normal.Text with { LeastSize = 26f }, PaddingLeft = 24f, PaddingRight = 24f },
    };

    private static void Set(GenericButton button, Confirmable.ButtonArgs? args, GenericButtonType fallbackStyle)
    {
        // Buttons are reused, so one without arguments is hidden and merely keeps its old text and
        // look.
        button.IsActiveItself = args is not null;
        if (args is null) return;
        button.Flexible = new Vector2(args.Width, 0f);
        // Resource buttons are filled by their arguments; the fallback style plays no part for
        // them.
        if (args.ButtonType == Confirmable.ButtonArgs.Type.Resource) args.ApplyTo(button);
        else button.SetText(args.Style ?? fallbackStyle, args.Text);
        if (args.IsAd) button.Look = ButtonLook.Free;
    }

    /// <summary>
    /// Runs last in both Show methods, because it reads _isScreen and the description they have
    /// set.
    /// </summary>
    private void SetParts(string title, bool canBeClosed, bool isPanel, GenericPopupUI.Style style)
    {
        _title.Text = title;
        Style = _isScreen ? Surfaces.Plain(Colour.Clear, 0f) : Surfaces.Panel;
        _title.Style = _isScreen ? LargeTitle : TextStyles.Head with { MostLines = 2 };
        _title.Colour = style == GenericPopupUI.Style.Reward ? Palette.Sun : Colour.White;

        // A panel that has the screen and no title brings its own way out.
        bool isBare = _isScreen && title.Length == 0;
        // Stays true on a bare screen, where just the cross is hidden.
        CanBeClosed = canBeClosed;
        _close.IsActiveItself = canBeClosed && !isBare;
        _head.IsActiveItself = !isBare;
        _column.Padding = isBare ? default : isPanel ? PanelPadding : MessagePadding;
        // Keeps the title from running under the cross, which lies outside the layout.
        _head.Layout!.Padding = new Insets(0f, 0f, canBeClosed ? CloseRoom : 0f, 0f);
        _head.LeastSize = isPanel ? new Vector2(0f, ButtonSize.SmallSquare.Height) : Vector2.Zero;
        _description.IsActiveItself = !isPanel && _description.Text.Text.Length > 0;
        // For messages canBeClosed says whether there is any button, so without one both this row
        // and the cross are gone.
        _buttons.IsActiveItself = !isPanel && canBeClosed;
        _panel.IsActiveItself = isPanel;
        Glimmer(style == GenericPopupUI.Style.Reward);
    }

    /// <summary>Stands it on the upper edge. Answers how far it reaches above that.</summary>
    private float ShowPicture(Confirmable confirmable)
    {
        _picture.Texture = confirmable.Sprite ?? confirmable.Texture;
        // An image size of 0 turns the picture off, and an icon may then take its place.
        _picture.IsActiveItself = _picture.Texture is not null && confirmable.ImageSize > 0f;
        _icon.Icon = confirmable.Icon;
        _icon.IsActiveItself = !_picture.IsActiveItself && _icon.Icon is not null;
        if (_icon.IsActiveItself) return ShowIcon(confirmable.ImageSize);
        if (!_picture.IsActiveItself) return 0f;
        // Size 1 gives 430 by 280 and an overhang of 280 - 22 = 258; size 0.5 gives 215 by 140 and
        // 118.
        Vector2 size = PictureSize * confirmable.ImageSize;
        float overhang = size.Y - PictureFoot;
        _picture.Place = Place.TopRight(MessagePadding.Right, -overhang, size.X, size.Y);
        return overhang;
    }

    private float ShowIcon(float size)
    {
        float height = PictureSize.Y * size;
        // Unlike a picture, the icon stands clear of the window, with PictureFoot as the gap: at
        // size 1 it is 280 high and reaches 302 above the edge.
        _icon.Place = Place.TopLeft(MessagePadding.Left, -height - PictureFoot, height, height);
        return height + PictureFoot;
    }

    private void Glimmer(bool isOn)
    {
        if (isOn && _glimmer is null)
        {
            // Needs World, so a reward can be shown only once the body is part of one.
            _glimmer = new ParticleImage(World!.Assets.Load<Template>("effects/confetti.json")) { Place = Place.Top(0f, 0f, 0f), IgnoresLayout = true };
            Children.Add(_glimmer);
        }

        _glimmer?.IsActiveItself = isOn;
        if (isOn) _glimmer!.Play();
    }
}
