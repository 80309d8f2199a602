using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Fitting;

/// <summary>Makes its element as large as a text needs, within limits: a bubble around what is said.</summary>
public sealed class TextSizer : Component
{
    public Label? text;

    /// <summary>Added to what the text takes.</summary>
    public Vector2 padding;

    /// <summary>Of the text. Where it is wider, it breaks into lines.</summary>
    public Vector2 maxSize = new(1000f, float.PositiveInfinity);

    public Vector2 minSize;
    public Mode controlAxes = Mode.Both;

    private readonly TextLayout _layout = new();
    private string? _lastText;
    private Vector2 _lastSize;
    private bool _forceRefresh;

    private RectTransform Rect => ((UIElement)Object).Rect;

    /// <summary>Fits it in the next frame, though the text is the same.</summary>
    public void Refresh() => _forceRefresh = true;

    protected override void OnLateFrame()
    {
        if (text is null || (text.Text == _lastText && Rect.Size == _lastSize && !_forceRefresh)) return;
        _forceRefresh = false;
        _lastText = text.Text;
        _layout.Set(_lastText, text.Style, (controlAxes.HasFlag(Mode.Horizontal) ? maxSize.X : Rect.Size.X - padding.X) + 0.05f);
        if (controlAxes.HasFlag(Mode.Horizontal)) Fit(0);
        if (controlAxes.HasFlag(Mode.Vertical)) Fit(1);
        _lastSize = Rect.Size;
    }

    private void Fit(int axis) => Rect.SetSize(axis, MathF.Max(minSize[axis], MathF.Min(maxSize[axis], _layout.Size[axis])) + padding[axis]);

    [Flags]
    public enum Mode
    {
        None = 0,
        Horizontal = 1,
        Vertical = 2,
        Both = Horizontal | Vertical,
    }
}
