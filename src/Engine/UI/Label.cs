using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>Text. Without a width of its own it is as long as its text; with one, lines break there.</summary>
public class Label : Graphic
{
    /// <summary>A rectangle made to measure must not break a line for an error of reckoning.</summary>
    private const float Hair = 0.05f;

    private readonly TextLayout _layout = new();
    private TextStyle _style = TextStyles.Body;
    private Vector2? _naturalSize;
    private char[] _characters = [];
    private int _length;
    private string? _text = "";

    public Label(string text = "")
        : base("label") => Text = text;

    public Label(string text, in TextStyle style)
        : this(text) => Style = style;

    public string Text
    {
        get => _text ??= new string(Characters);
        set
        {
            Write(value);
            _text = value;
        }
    }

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

    /// <summary>Room in its rectangle that the text leaves free.</summary>
    public Insets Margins { get; set => Change(ref field, value); }

    public VerticalAlignment VerticalAlignment { get; set; } = VerticalAlignment.Middle;

    /// <summary>What the text takes in lines that only break where it says so.</summary>
    public Vector2 NaturalSize
    {
        get
        {
            if (_naturalSize is null)
            {
                _layout.Set(Characters, _style);
                _naturalSize = _layout.Size;
            }

            return _naturalSize.Value;
        }
    }

    private ReadOnlySpan<char> Characters => _characters.AsSpan(0, _length);

    /// <summary>Sets the text without a string, for clocks and other numbers that change in every frame.</summary>
    public void Write(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(Characters)) return;
        if (_characters.Length < text.Length) _characters = new char[Math.Max(text.Length, _characters.Length * 2)];
        text.CopyTo(_characters);
        _length = text.Length;
        _text = null;
        Forget();
    }

    protected internal override Demand? Measure(int axis)
    {
        Vector2 margins = Margins.Size;
        if (axis == 0) return new Demand(0f, NaturalSize.X + margins.X);
        float width = Rect.Size.X - margins.X;
        if (!_style.Wraps || width >= NaturalSize.X) return Demand.Exactly(NaturalSize.Y + margins.Y);
        _layout.Set(Characters, _style, width + Hair);
        return Demand.Exactly(_layout.Size.Y + margins.Y);
    }

    protected internal override void Paint(Painter painter)
    {
        if (_length == 0) return;
        if (_layout.IsOutdated) Forget();
        Rectangle area = Margins.Within(Rect.Area);
        _layout.Set(Characters, _style, area.Width + Hair, _style.LeastSize > 0f ? area.Height + Hair : float.PositiveInfinity);
        float spare = area.Height - _layout.Size.Y;
        float above = VerticalAlignment switch { VerticalAlignment.Top => 0f, VerticalAlignment.Middle => spare * 0.5f, _ => spare };
        painter.Text(_layout, new Vector2(area.X, area.Top - above), Colour);
    }

    private void Forget()
    {
        _naturalSize = null;
        MarkLayout();
    }
}
