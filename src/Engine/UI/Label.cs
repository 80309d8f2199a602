using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>Text. Without a width of its own it is as long as its text; with one, lines break there.</summary>
public class Label : Graphic
{
    private const float Hair = 0.05f;

    private readonly TextLayout _layout = new();
    private TextStyle _style = TextStyles.Body;
    private Vector2? _natural;
    private Vector2 _fittedTo;
    private float _fittedSize;

    public Label(string text = "")
        : base(text.Length <= 24 ? text : text[..24]) => Text = text;

    public Label(string text, in TextStyle style)
        : this(text) => Style = style;

    public string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Forget();
        }
    } = "";

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value) return;
            _style = value;
            Forget();
        }
    }

    public VerticalAlignment VerticalAlignment { get; set; } = VerticalAlignment.Middle;

    /// <summary>Lets the type shrink down to this size until the text fits its rectangle; 0 keeps it as it is.</summary>
    public float LeastTypeSize
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }

    /// <summary>What the text takes in lines that only break where it says so.</summary>
    public Vector2 NaturalSize
    {
        get
        {
            if (_natural is null)
            {
                _layout.Set(Text, _style);
                _natural = _layout.Size;
            }

            return _natural.Value;
        }
    }

    protected internal override Demand? Measure(int axis)
    {
        if (axis == 0) return new Demand(0f, NaturalSize.X);
        LayOut(new Vector2(Rect.Size.X, float.PositiveInfinity));
        return Demand.Exactly(_layout.Size.Y);
    }

    protected internal override void Paint(Painter painter)
    {
        if (Text.Length == 0) return;
        Rectangle area = Rect.Area;
        LayOut(area.Size);
        float spare = area.Height - _layout.Size.Y;
        float above = VerticalAlignment == VerticalAlignment.Top ? 0f : VerticalAlignment == VerticalAlignment.Middle ? spare * 0.5f : spare;
        painter.Text(_layout, new Vector2(area.X, area.Top - above), Colour);
    }

    private void LayOut(Vector2 room)
    {
        // A rectangle made to measure must not break the line for a hair.
        room.X += Hair;
        if (LeastTypeSize <= 0f || LeastTypeSize >= _style.Size)
        {
            _layout.Set(Text, _style, room.X);
            return;
        }

        if (_fittedTo != room) FitType(room);
        _layout.Set(Text, _style with { Size = _fittedSize }, room.X);
    }

    /// <summary>Finds the largest type in which the text fits.</summary>
    private void FitType(Vector2 room)
    {
        _fittedTo = room;
        _fittedSize = _style.Size;
        if (Fits(room, _fittedSize)) return;

        float tooLarge = _fittedSize;
        _fittedSize = LeastTypeSize;
        while (tooLarge - _fittedSize > 0.5f)
        {
            float middle = (tooLarge + _fittedSize) * 0.5f;
            if (Fits(room, middle)) _fittedSize = middle;
            else tooLarge = middle;
        }
    }

    private bool Fits(Vector2 room, float size)
    {
        _layout.Set(Text, _style with { Size = size }, room.X);
        return _layout.Size.X <= room.X && _layout.Size.Y <= room.Y + Hair;
    }

    private void Forget()
    {
        _natural = null;
        _fittedTo = default;
        MarkLayout();
    }
}
