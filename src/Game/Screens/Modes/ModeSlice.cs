/*
 * Draws one way to race and turns input on it into calls to the GameModeSelectionUI that owns it.
 * The hub calls Refresh for the lock and the texts, sets Growth and then calls Fit, which places
 * the slice and fades between its slim and its open texts. Paint reads the state that Fit, Refresh
 * and the hop tween leave in fields. Because slices lean, their rectangles don't match what is
 * seen, so pointers are first sent through the hub's FindAt. The picture is loaded while the slice
 * is enabled and freed afterwards.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Modes;

/// <summary>A slice of the world for one way to race: a leaning one from top to bottom, or on a phone held upright a band across.</summary>
internal sealed class ModeSlice : Control
{
    private const float HopSeconds = 0.4f;
    private const float HopHeight = 34f;
    private const float ShakeSeconds = 0.3f;
    private const float ShakeWidth = 8f;

    /// <summary>Brings the riders up to where nothing lies over them.</summary>
    private const float Lift = 110f;

    private const float Drop = 110f;

    /// <summary>The first and the last one go on beyond the edges of the screen.</summary>
    private const float Beyond = 300f;

    /// <summary>The tabs of the menu lie over the lower end.</summary>
    private const float TabHeight = 164f;

    private const float FootHeight = 196f;
    private const float LockedGreyness = 0.85f;
    private const float LockedLight = 0.45f;
    private const float GapWidth = 10f;
    private const float StripeWidth = 14f;

    /// <summary>
    /// Units to the right for each unit upwards. It must agree with the tangent in the hub's
    /// FindAt, or clicks would miss the drawn edges.
    /// </summary>
    private static readonly float Slope = MathF.Tan(float.DegreesToRadians(Surfaces.Lean));
    private static readonly TextStyle SlimName = TextStyles.Title with { Size = 38f, LeastSize = 26f, LineHeight = 1.02f, Spacing = -0.03f, ShadowDrop = 5f, Shadow = Palette.Ink9.WithAlpha(0.55f) };
    private static readonly TextStyle SlimNote = TextStyles.Note with { Size = 27f, Weight = 700, LineHeight = 1.2f };
    private static readonly TextStyle OpenName = TextStyles.Hero with { Size = 104f, Spacing = -0.04f, LeastSize = 60f, Wraps = false };
    private static readonly ShapeStyle OpenFoot = new() { Top = ButtonLook.Main.FaceTop, Bottom = ButtonLook.Main.FaceBottom, Lean = Surfaces.Lean };
    private static readonly ShapeStyle ShutFoot = OpenFoot with { Top = ButtonLook.Quiet.FaceTop, Bottom = ButtonLook.Quiet.FaceBottom };
    private static readonly Colour[] Stripes = [Palette.Sun, Palette.Amber, Palette.Flame];

    private readonly GameModeSelectionUI _hub;
    private readonly PagePicture _picture;
    private readonly IconImage _lock = new("Lock", 62f) { Colour = Palette.Mist };
    private readonly Label _name;
    private readonly Label _note = new("", SlimNote);
    private readonly UIElement _slim;
    private readonly Label _openName;
    private readonly Label _openNote = new("", TextStyles.Body with { Weight = 700, Wraps = false }) { Colour = Palette.Cream };
    private readonly UIElement _open;
    private readonly Action<float> _hop;
    private readonly Action<float> _shake;
    /// <summary>
    /// Units the rider is off the ground: set by the hop tween, read by Paint.
    /// </summary>
    private float _height;
    /// <summary>
    /// Where Fit has put the slice. The shake swings around it.
    /// </summary>
    private Vector2 _home;
    private bool _isUpright;
    private bool _isFirst;
    private bool _isLast;
    private int? _hopping;
    private int? _shaking;

    public ModeSlice(RaceWay way, GameModeSelectionUI hub)
        : base(way.Name)
    {
        (Way, _hub) = (way, hub);
        _picture = new PagePicture($"textures/modes/{way.Picture}.jpg");
        _name = new Label(way.Name, SlimName);
        _openName = new Label(way.Name, OpenName);
        _slim = new UIElement("slim") { Layout = new ColumnLayout(12f) { Alignment = Spot.BottomLeft }, Children = { _lock, _name, _note } };
        _open = new UIElement("open") { Children = { _openName, _openNote } };
        // Half a sine wave: 0 at the start, 34 units halfway and 0 again at the end.
        _hop = place => _height = HopHeight * MathF.Sin(MathF.PI * place);
        // Three swings to and fro that die away. The factor 1 - place makes the last step land
        // exactly on _home.
        _shake = place => Rect.AnchoredPosition = _home + new Vector2(ShakeWidth * MathF.Sin(6f * MathF.PI * place) * (1f - place), 0f);
        Children.Add([_slim, _open]);
        Clicked = () => _hub.Choose(this);
    }

    public RaceWay Way { get; }

    /// <summary>1 in focus, 0 out of it.</summary>
    public float Growth { get; set; }

    /// <summary>
    /// As of the last Refresh; false before the first one.
    /// </summary>
    public bool IsOpen { get; private set; }

    /// <summary>The menu's bars lie over both ends of a slice.</summary>
    protected override Rectangle KeyArea
    {
        get
        {
            Rectangle area = Rect.ScreenArea;
            // TabHeight is in layout units while ScreenArea is in those of the screen, so it is
            // scaled by their ratio. With a height of 1080 shown as 540, the bar is 82.
            float bar = _isUpright ? 0f : TabHeight * area.Height / Rect.Size.Y;
            return area with { Y = area.Y + bar, Height = area.Height - 2f * bar };
        }
    }

    protected override Rectangle FocusArea => FootArea;

    private Rectangle FootArea
    {
        get
        {
            Rectangle area = Rect.Area;
            // Y grows upwards, so this keeps the lowest part of the band.
            if (_isUpright) return area with { Height = FootHeight };
            float y = area.Y + TabHeight;
            // An inner slice ends 10 units early to leave the gap free, while the outer ones run
            // 300 units past the edge.
            float before = _isFirst ? Beyond : 0f, after = _isLast ? Beyond : -GapWidth;
            // A leaning shape is placed by its middle, so the shift is taken at half the height of
            // the foot.
            return new Rectangle(area.X + GetShift(y + FootHeight * 0.5f) - before, y, area.Width + before + after, FootHeight);
        }
    }

    /// <summary>Looks again whether it is open, and what is new.</summary>
    public void Refresh()
    {
        IsOpen = GameModeUnlock.IsGameModeOpen(Way.Type);
        // News is asked for only when the way is open. With an UnlockLevel of 8 a locked one says
        // "Complete track 10 to unlock".
        string news = IsOpen ? Way.News() : $"Complete track {Way.UnlockLevel + 2} to unlock";
        (_note.Text, _openNote.Text) = (news, news);
        _note.IsActiveItself = news.Length > 0;
        _lock.IsActiveItself = !IsOpen;
        _name.Colour = _openName.Colour = IsOpen ? Colour.White : Palette.Mist;
        _note.Colour = IsOpen ? Palette.Cream : Palette.Mist;
    }

    /// <param name="place">Where it begins, from the left or from the top.</param>
    public void Fit(float place, float size, bool isUpright, bool isFirst, bool isLast)
    {
        (_isUpright, _isFirst, _isLast) = (isUpright, isFirst, isLast);
        FocusLean = isUpright ? 0f : Surfaces.Lean;
        Place = isUpright ? Place.AlongTop(size, place) : Place.AlongLeft(size, place);
        // Read only after Place is set, so that an offset left by a running shake doesn't become
        // the new home.
        _home = Rect.AnchoredPosition;
        // The slim texts are gone by the time the open ones appear. At a Growth of 0.25 they stand
        // at 0.5 and 0, at 0.5 both are 0, and at 0.75 they stand at 0 and 0.5.
        float open = Math.Clamp(2f * Growth - 1f, 0f, 1f);
        (_slim.Alpha, _open.Alpha) = (1f - Math.Clamp(2f * Growth, 0f, 1f), open);
        float width = size - 70f;
        if (isUpright)
        {
            _slim.Place = Place.BottomLeft(60f, 26f, 420f);
            _open.Place = Place.BottomLeft(60f, 0f, 900f, FootHeight);
        }
        else
        {
            // Texts stand upright on what leans.
            float left = 38f - Slope * (Rect.Size.Y * 0.5f - TabHeight - FootHeight * 0.5f);
            // The lean can carry the start of the first slice off the screen, so its texts begin
            // at 60 at the least.
            if (isFirst && left < 60f)
            {
                // Takes off what the texts were moved, and a stripe more. With left at 10 that is
                // 50 + 14 = 64, and the far end stays inside the slice.
                width -= 60f - left + StripeWidth;
                left = 60f;
            }

            // The stripes of a neighbour in focus lie over the end of this one.
            _slim.Place = Place.BottomLeft(left, TabHeight + 24f, MathF.Max(0f, width - Stripes.Length * StripeWidth + 10f));
            _open.Place = Place.BottomLeft(left, TabHeight, MathF.Max(0f, width), FootHeight);
        }

        _openName.Place = Place.TopLeft(0f, 26f, MathF.Max(0f, width), 104f);
        _openNote.Place = Place.TopLeft(2f, 136f);
    }

    /// <summary>Its rider leaves the ground for a moment.</summary>
    public void Hop()
    {
        // Two hops at once would both write _height.
        World!.Tweens.Cancel(_hopping);
        _hopping = World.Tweens.Run(0f, 1f, HopSeconds, _hop).InRealTime().Id;
    }

    /// <summary>Says that it is locked.</summary>
    public void Shake()
    {
        World!.Tweens.Cancel(_shaking);
        _shaking = World.Tweens.Run(0f, 1f, ShakeSeconds, _shake).InRealTime().Id;
    }

    protected override void OnEnabled() => _picture.Load(World!);

    protected override void OnDisabled()
    {
        // Gives back what OnEnabled loaded, so the two have to stay a pair.
        _picture.Free(World!);
        World!.Tweens.Cancel(_hopping);
        World.Tweens.Cancel(_shaking);
        // A hop that is cut short would otherwise leave the rider in the air when the slice is
        // shown again.
        _height = 0f;
    }

    protected override void OnClicked() => SoundController.Instance?.PlayUiSound(UISoundType.Button);

    protected override void OnSelectionChanged(bool isSelected)
    {
        base.OnSelectionChanged(isSelected);
        // Lets a slice grow when it is selected by other means than a press. If it is in focus
        // already, Focus does nothing.
        if (isSelected) _hub.Focus(this);
    }

    /// <summary>What a pointer means may be the neighbour, who leans into this one's rectangle.</summary>
    protected override void OnPointer(PointerEventKind kind, Pointer pointer)
    {
        // Only these two kinds are passed to a neighbour. The others stay with the slice whose
        // rectangle was hit.
        bool isMeant = kind is PointerEventKind.Clicked or PointerEventKind.Entered;
        ModeSlice meant = isMeant ? _hub.FindAt(pointer.Position) ?? this : this;
        // The press goes to the slice that is meant in place of the base handling here, so one
        // click doesn't count for two slices.
        if (kind == PointerEventKind.Clicked) meant.Press();
        else base.OnPointer(kind, pointer);
        // A finger doesn't select by entering; it has to press.
        if (kind == PointerEventKind.Entered && !pointer.IsFinger) World!.UI.Select(meant);
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        float before = _isFirst && !_isUpright ? Beyond : 0f, after = _isLast && !_isUpright ? Beyond : 0f;
        // Only the last band reaches further down, as nothing follows below it. Lying slices grow
        // sideways at the outer ends instead.
        Rectangle whole = _isUpright
            ? new Rectangle(area.X - LayoutBox.Reach, area.Y - (_isLast ? Beyond : 0f), area.Width + 2f * LayoutBox.Reach, area.Height + (_isLast ? Beyond : 0f))
            : new Rectangle(area.X - before, area.Y, area.Width + before + after, area.Height);
        float lean = _isUpright ? 0f : Surfaces.Lean;
        // The lock decides first: a locked slice stays at 0.45 even while it is pressed.
        float light = IsOpen ? IsPressed ? 0.9f : 1f : LockedLight;
        ShapeStyle ground = new() { Top = Palette.Ink7, Bottom = Palette.Ink9, Lean = lean };
        painter.Shape(whole, ground);

        // Bands show faces and slices whole riders. What reaches out below lies under the next band.
        float lift = _height + Lift, drop = 2f * Drop - _height;
        // An upright band keeps its top edge and hangs 220 units lower, 186 at the height of a
        // hop, which raises the picture's middle by 17. A lying slice keeps its lower edge and
        // grows by twice the lift, so its middle rises by the lift. The step to the right by Slope
        // * lift keeps its leaning edges on the same line.
        Rectangle picture = _isUpright
            ? whole with { Y = whole.Y - drop, Height = whole.Height + drop }
            : whole with { X = whole.X + Slope * lift, Height = whole.Height + 2f * lift };
        // The last argument is how far the slice's own middle lies from that of the widened
        // rectangle: 150 for the first slice, -150 for the last, and 0 for one that is both.
        _picture.Paint(painter, picture, ground with { Fill = new Colour(light, light, light) }, IsOpen ? 0f : LockedGreyness, (before - after) * 0.5f);
        PaintShade(painter, _isUpright ? whole with { Y = area.Y, Height = area.Height } : whole, lean);
        // Covers the lower 10 units of a band as a gap. For the last one it is 310, which also
        // hides the picture in the part beyond the edge.
        if (_isUpright) painter.Shape(whole with { Height = area.Y - whole.Y + GapWidth }, Surfaces.Plain(Palette.Ink9, 0f));
        else if (!_isLast) painter.Shape(whole with { X = whole.Right - GapWidth, Width = GapWidth }, Surfaces.Plain(Palette.Ink9, 0f) with { Lean = lean });
        PaintFoot(painter, whole);
        base.Paint(painter);
    }

    /// <summary>How far something at a height stands to the right of where it would in the middle.</summary>
    private float GetShift(float y) => _isUpright ? 0f : Slope * (y - Rect.Area.Centre.Y);

    /// <summary>Texts are read on the dark ends.</summary>
    private void PaintShade(Painter painter, Rectangle whole, float lean)
    {
        var dark = Palette.Ink9;
        // In a slice 1000 high, the upper shade covers 300 and the lower one 540, or 750 in an
        // upright band.
        float top = whole.Height * 0.3f, bottom = whole.Height * (_isUpright ? 0.75f : 0.54f);
        Part(whole.Top - top, top, new ShapeStyle { Top = dark.WithAlpha(0.35f), Bottom = dark.WithAlpha(0f), Lean = lean });
        Part(whole.Y, bottom, new ShapeStyle { Top = dark.WithAlpha(0f), Bottom = dark.WithAlpha(0.96f), Lean = lean });

        // Each part is shifted by the lean at its own middle, so its edges run on in line with
        // those of the whole slice.
        void Part(float y, float height, in ShapeStyle style) =>
            painter.Shape(new Rectangle(whole.X + GetShift(y + height * 0.5f), y, whole.Width, height), style);
    }

    private void PaintFoot(Painter painter, in Rectangle whole)
    {
        if (Growth <= 0f) return;
        float alpha = painter.Alpha;
        // The same ramp as for the open texts in Fit, so foot and texts appear together in the
        // second half of the growth.
        painter.Alpha = alpha * Math.Clamp(2f * Growth - 1f, 0f, 1f);
        ShapeStyle style = IsOpen ? OpenFoot : ShutFoot;
        painter.Shape(_isUpright ? FootArea with { X = whole.X, Width = whole.Width } : FootArea, _isUpright ? style with { Lean = 0f } : style);
        // The stripes follow Growth itself and so show up before the foot does.
        painter.Alpha = alpha * Growth;
        for (int i = 0; i < Stripes.Length && !_isUpright; i++)
        {
            // They stand to the left of this slice, over the end of the one before, at 52, 38 and
            // 24 units from its edge, and stop where the gap begins. Fit keeps the slim texts of
            // that neighbour narrower for them.
            painter.Shape(new Rectangle(Rect.Area.X - GapWidth - (Stripes.Length - i) * StripeWidth, whole.Y, StripeWidth, whole.Height), Surfaces.Plain(Stripes[i], 0f) with { Lean = Surfaces.Lean });
        }

        // The painter goes on to base.Paint, which must not inherit the faded alpha.
        painter.Alpha = alpha;
    }
}
