/*
 * Shows one paint job as a tile that can be pressed, locked, marked as new and chosen. SetData
 * supplies the item and the callback; a press runs Choose, which clears the mark, tells the
 * callback and then marks the tile as chosen. SetAnimation moves _size between 0 and 1, and Paint
 * derives the growth and the frame from it.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage;

/// <summary>A paint job in its two colours.</summary>
public sealed class PaintJobItemUI : Control
{
    private const float GrowSeconds = 0.16f;
    private const float Growth = 14f;
    private const float Edge = 8f;

    /// <summary>Degrees.</summary>
    private const float SplitLean = 33f;

    private static readonly Icon? LockIcon = Icons.Find("Lock");
    private static readonly ShapeStyle Ground = Surfaces.Plain(Colour.White, 20f) with { Lean = Surfaces.Lean };

    private readonly Action<float> _setSize;
    private Action<SingleBikeItemData>? _onClick;
    private SingleBikeItemData? _data;
    private bool _isLocked;
    private bool _isNew;
    /// <summary>
    /// 0 at rest, 1 when chosen, and between them while the tween runs.
    /// </summary>
    private float _size;
    private int? _tweenId;

    public PaintJobItemUI()
        : base("paint job")
    {
        _setSize = value => _size = value;
        BestSize = new Vector2(112f, 94f);
        (FocusCorners, FocusLean) = (Ground.Corners, Ground.Lean);
        Clicked = Choose;
    }

    public int ItemId => _data?.ItemId ?? -1;

    public bool IsLocked => _isLocked;

    /// <summary>It is the one that is looked at.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>
    /// Replaces only item and callback, and reads the mark anew. Lock and choice stay as they were
    /// until SetIsLocked and SetAnimation are called.
    /// </summary>
    public void SetData(SingleBikeItemData skin, Action<SingleBikeItemData>? onClicked)
    {
        (_data, _onClick) = (skin, onClicked);
        RefreshNotification();
    }

    public void RefreshNotification() => SetNotification(ItemDataManager.ShouldNotificationBeVisibleForSkin(ItemId));

    public void SetIsLocked(bool locked) => _isLocked = locked;

    public void SetPressable(bool isOn) => IsInteractable = isOn;

    /// <summary>A dot says that it is new.</summary>
    public void SetNotification(bool isOn) => _isNew = isOn;

    /// <summary>
    /// Click means chosen, and any other type means not chosen. The old tween is cancelled first,
    /// or two would write _size at once; the new one starts from the present _size, so turning back
    /// halfway does not jump. An inactive tile takes its final size at once.
    /// </summary>
    public void SetAnimation(TweenAnimator.Type type)
    {
        bool isChosen = type == TweenAnimator.Type.Click;
        if (IsChosen == isChosen) return;
        IsChosen = isChosen;
        World?.Tweens.Cancel(_tweenId);
        if (IsActive) _tweenId = World!.Tweens.Run(_size, isChosen ? 1f : 0f, GrowSeconds, _setSize).With(Easing.EaseOutCubic).InRealTime().Id;
        else _size = isChosen ? 1f : 0f;
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (_data is null) return;
        Rectangle area = Rect.Area.Grow(Growth * _size);
        if (_size > 0f)
        {
            // At full size the tile has grown by 14, the cream reaches 8 further and the dark
            // shape 1 further. The colours then shrink by 4, which leaves a dark gap of 5 inside a
            // cream ring of 7.
            painter.Shape(area.Grow(Edge * _size), Ground with { Fill = Palette.Cream, Corners = new Vector4(20f + Edge) });
            painter.Shape(area.Grow(1f), Ground with { Fill = Palette.Ink9 });
            area = area.Grow(-4f * _size);
        }
        else
        {
            painter.Shape(area with { Y = area.Y - 6f }, Ground with { Fill = Palette.Ink9.WithAlpha(0.35f) });
        }

        PaintHalves(painter, area);
        if (_isLocked && !IsChosen) PaintLock(painter, area);
        if (!_isNew) return;
        painter.Shape(new Rectangle(area.Right - 14f, area.Top - 16f, 30f, 30f), Surfaces.Plain(Palette.Flame, 15f) with { Edge = Palette.Cream, EdgeWidth = 4f });
    }

    /// <summary>Two colours, parted by a line that leans more than the tile does.</summary>
    private void PaintHalves(Painter painter, in Rectangle area)
    {
        painter.Shape(area, Ground with { Fill = _data!.SecondaryColor });
        ShapeStyle first = Ground with { Fill = _data.PrimaryColor };
        float reach = MathF.Tan(float.DegreesToRadians(SplitLean)) * area.Height * 0.5f;
        float middle = area.Centre.X;
        // The second colour already covers the tile, and this clip lays the first over the part
        // left of the slanted line. It runs 2 units into the middle strip, so no seam shows
        // between the two.
        painter.PushClip(area.Grow(20f) with { Width = middle - reach - area.X + 22f });
        painter.Shape(area, first);
        painter.PopClip();
        painter.PushClip(area with { X = middle - reach, Width = 2f * reach });
        // Only the right edge of this shape matters: it crosses the strip from corner to corner.
        // At a height of 94, reach is tan(33°) * 47, about 30.5, so the strip is 61 wide.
        painter.Shape(area with { X = middle - area.Width, Width = area.Width }, first with { Corners = Vector4.Zero, Lean = SplitLean });
        painter.PopClip();
    }

    private static void PaintLock(Painter painter, in Rectangle area)
    {
        painter.Shape(area, Ground with { Fill = Palette.Ink9.WithAlpha(0.45f) });
        if (LockIcon is not null) painter.Icon(LockIcon, new Rectangle(area.Centre.X - 19f, area.Centre.Y - 19f, 38f, 38f), Palette.Cream);
    }

    private void Choose()
    {
        if (_data is not { } data) return;
        ItemDataManager.RemoveNotificationFromSkin(data.ItemId);
        RefreshNotification();
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        _onClick?.Invoke(data);
        // Comes after the callback, so this tile ends up chosen even if the callback has reset the
        // animation of the tiles.
        SetAnimation(TweenAnimator.Type.Click);
    }
}
