using System.Numerics;
using Korvalo.Engine.UI;
using static Korvalo.Game.Screens.InGame.Layout.InGameUIPostitionController;

namespace Korvalo.Game.Screens.InGame.Layout;

/// <summary>
/// A part of a control on the screen, where the player wants it: what is seen of it, or the area that takes fingers. While the layout is
/// edited, what is seen can be dragged.
/// </summary>
public sealed class DraggableResizableUI : UIElement
{
    private const float RingRoom = 14f;
    private const int Decimals = 3;

    private readonly Shape _ring = new(Surfaces.Plain(Palette.Cream.WithAlpha(0f), GameOnUIButton.Diameter) with { Edge = Palette.Sun, EdgeWidth = 9f })
    {
        Place = Place.Centre(GameOnUIButton.Diameter + 2f * RingRoom, GameOnUIButton.Diameter + 2f * RingRoom), IsTouchTarget = false, IsActiveItself = false,
    };

    private bool editMode;
    private Vector2 dragOffset;

    public DraggableResizableUI(InputType inputType, bool isHitbox)
        : base($"{inputType}")
    {
        (InputType, IsHitBox) = (inputType, isHitbox);
        if (!isHitbox) Children.Add(_ring);
        Selected += HighLight;
        OpacityChanged += SetSizeAndAlpha;
        InGameUIPostitionController.SizeChanged += OnSizeChanged;
        Default += OnEnter;
        SizeChanged += OnEnter;
        OnEnter();
    }

    public InputType InputType { get; }

    public bool IsHitBox { get; }

    private RectTransform Room => ((UIElement)Parent!).Rect;

    private ThumbRoom Thumbs => new(Parent is null ? Vector2.Zero : Room.Size);

    /// <summary>Takes the place that the layout gives it.</summary>
    public void OnEnter()
    {
        (Vector2 min, Vector2 max) = Thumbs.Place(GetPosition(InputType, IsHitBox));

        // Fingers may slip to the very edge.
        if (IsHitBox && GetPosition(InputType, IsHitBox).Min.Y < 0f) min.Y = MathF.Min(min.Y, 0f);
        (Rect.AnchorMin, Rect.AnchorMax) = (min, max);
        Rect.SetOffsets(Vector2.Zero, Vector2.Zero);
        Rect.Pivot = IsHitBox ? Spot.Centre : GetPivot(InputType);
        SetSizeAndAlpha();
    }

    public void SetEditMode(bool isOn)
    {
        editMode = isOn;
        if (IsHitBox) return;
        IsTouchTarget = isOn;
        Events.DragBegun = isOn ? OnBeginDrag : null;
        Events.Dragged = isOn ? OnDrag : null;
        Events.DragEnded = isOn ? OnEndDrag : null;
        Events.Clicked = isOn ? _ => OnSelected() : null;
        if (!isOn) _ring.IsActiveItself = false;
    }

    public void HighLight(DraggableResizableUI selected) => _ring.IsActiveItself = editMode && selected == this;

    public void OnSizeChanged(InputType kind)
    {
        if (kind != InputType) return;
        Rect.Pivot = Spot.Centre;
        SetSizeAndAlpha();
    }

    public void OnSelected() => DragablaSelected(this);

    public void OnBeginDrag(Pointer pointer)
    {
        dragOffset = Rect.AnchoredPosition - Room.ToLocal(pointer.PressPosition);
        OnSelected();
    }

    public void OnDrag(Pointer pointer) => Rect.AnchoredPosition = Room.ToLocal(pointer.Position) + dragOffset;

    public void OnEndDrag(Pointer pointer)
    {
        SetAnchors();

        // It may lie below the settings now, which make way for what is chosen.
        OnSelected();
    }

    /// <summary>Forgets the layout when its page is gone for good.</summary>
    public void Leave()
    {
        Selected -= HighLight;
        OpacityChanged -= SetSizeAndAlpha;
        InGameUIPostitionController.SizeChanged -= OnSizeChanged;
        Default -= OnEnter;
    }

    /// <summary>Writes where it was dragged to as shares of the screen. Its middle stays on the screen, or nobody could take it back.</summary>
    private void SetAnchors()
    {
        Vector2 room = Room.Size;
        (Vector2 min, Vector2 max) = Thumbs.Read((Rect.AnchorMin + Rect.LowerLeftOffset / room, Rect.AnchorMax + Rect.UpperRightOffset / room));
        Vector2 middle = (min + max) / 2f;
        Vector2 back = Vector2.Clamp(middle, Vector2.Zero, Vector2.One) - middle;
        (min, max) = (Round(min + back), Round(max + back));
        SetPosition(InputType, min, max);
        OnEnter();
    }

    private static Vector2 Round(Vector2 point) => new(MathF.Round(point.X, Decimals), MathF.Round(point.Y, Decimals));

    private void SetSizeAndAlpha()
    {
        float size = IsHitBox ? GetHitboxSize(InputType) : GetSize(InputType) * Thumbs.Growth;
        Rect.LocalScale = new Vector3(size, size, 1f);
        if (!IsHitBox) Alpha = GetAlpha(InputType);
    }
}
