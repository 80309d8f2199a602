using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Engine.Windowing;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Text that is as high as it needs, up to a limit. Beyond that it scrolls: by drag and wheel, and by keys while it has the focus.</summary>
internal sealed class ScrollText : Control
{
    /// <summary>Units per second at which a key lets it glide.</summary>
    private const float KeySpeed = 1100f;

    private const float ThumbWidth = 8f;

    private readonly ScrollView _view = new() { Place = Place.Fill() };

    /// <summary>Shows that there is more to read, and where one is.</summary>
    private readonly Shape _thumb = new(Surfaces.Plain(Palette.Mist.WithAlpha(0.5f), ThumbWidth * 0.5f)) { IsTouchTarget = false };

    public ScrollText(Label text)
        : base("text")
    {
        Text = text;
        _view.Content.Layout = new ColumnLayout { FillsAcross = true };
        _view.Content.Children.Add(text);
        FocusCorners = new Vector4(12f);
        Children.Add([_view, _thumb]);
        _view.Changed = _ => ShowPlace();
        SizeChanged += ShowPlace;
        _view.Content.SizeChanged += ShowPlace;
    }

    public Label Text { get; }

    public float MostHeight
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkLayout();
        }
    } = float.PositiveInfinity;

    protected override CursorShape Cursor => CursorShape.Arrow;

    protected override bool IsSelectable => base.IsSelectable && HasMore;

    private bool HasMore => _view.Content.Rect.Size.Y > Rect.Size.Y + 1f;

    /// <summary>Shows its beginning.</summary>
    public void Rewind()
    {
        _view.Stop();
        _view.NormalisedPosition = Vector2.One;
    }

    protected override Demand? Measure(int axis) => axis == 0 ? Text.GetDemand(0) : Demand.Exactly(MathF.Min(MostHeight, Text.GetDemand(1).Best));

    protected override bool Steer(Vector2 direction)
    {
        float place = _view.NormalisedPosition.Y;
        if (direction.Y == 0f || (direction.Y > 0f ? place > 0.999f : place < 0.001f)) return false;
        _view.Velocity = new Vector2(0f, -direction.Y * KeySpeed);
        return true;
    }

    private void ShowPlace()
    {
        _thumb.IsActiveItself = HasMore;
        if (!HasMore) return;
        float height = Rect.Size.Y * Rect.Size.Y / _view.Content.Rect.Size.Y;
        _thumb.Place = Place.TopRight(-28f, (Rect.Size.Y - height) * (1f - Math.Clamp(_view.NormalisedPosition.Y, 0f, 1f)), ThumbWidth, height);
    }
}
