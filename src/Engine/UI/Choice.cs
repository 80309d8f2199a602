/*
 * Lays out a row of words on a common ground, with a plate behind the chosen one. Clicks and Steer
 * both go through Index, which limits the value, sends the plate on its way and raises Changed;
 * SetSilently moves the plate without raising it. The widths are measured once in the constructor,
 * and AreaOf derives from them the places that painting and clicks share. At least one word is
 * needed, as indices are limited to 0 through the last.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>A few words side by side, one of which is chosen.</summary>
public class Choice : Control
{
    private const float Height = 72f;
    private const float Margin = 8f;
    private const float Gap = 6f;
    private const float TextMargin = 26f;
    private const float SlideSeconds = 0.16f;

    private static readonly TextStyle Word = new() { Size = 28f, Weight = 700, LineHeight = 1.2f, Wraps = false };
    private static readonly TextStyle ChosenWord = Word with { Weight = 800 };
    private static readonly ShapeStyle Plate = Surfaces.Plate with { Corners = new Vector4(15f), Shadow = Colour.Clear };

    private readonly string[] _words;
    private readonly TextLayout[] _layouts;

    /// <summary>Each word has the room that it needs when it is chosen, so that nothing moves with the choice.</summary>
    private readonly float[] _widths;
    /// <summary>
    /// Counts in places of words, not in units of length: 1.5 is halfway between the second word
    /// and the third.
    /// </summary>
    private readonly Slide _plate;
    private int _index;

    public Choice(params string[] words)
        : base("choice")
    {
        _words = words;
        _layouts = new TextLayout[words.Length];
        _widths = new float[words.Length];
        for (int i = 0; i < words.Length; i++)
        {
            _layouts[i] = new TextLayout();
            _layouts[i].Set(words[i], ChosenWord);
            _widths[i] = _layouts[i].Size.X + 2f * TextMargin;
        }

        _plate = new Slide(this);
        FocusCorners = new Vector4(22f);
    }

    /// <summary>Heard with the place of the chosen word, but not after <see cref="SetSilently"/>.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>The place of the chosen word, from 0.</summary>
    public int Index
    {
        get => _index;
        set
        {
            int limited = Math.Clamp(value, 0, _words.Length - 1);
            // Compared after limiting, so a step past either end changes nothing and raises
            // nothing.
            if (_index == limited) return;
            _index = limited;
            _plate.To(limited, SlideSeconds, Easing.EaseOutCubic);
            // Raised last, so a listener that reads Index finds the new value.
            Callbacks.Raise(Changed, limited, this);
        }
    }

    /// <summary>Shows a choice without telling anyone.</summary>
    public void SetSilently(int index)
    {
        _index = Math.Clamp(index, 0, _words.Length - 1);
        _plate.Jump(_index);
    }

    protected internal override Demand? Measure(int axis)
    {
        if (axis == 1) return Demand.Exactly(Height);
        // Widths of 100 and 120 give 16 + 220 + 6 = 242, whichever word is chosen.
        return Demand.Exactly(2f * Margin + _widths.Sum() + Gap * (_widths.Length - 1));
    }

    protected internal override bool Steer(Vector2 direction)
    {
        if (direction.X == 0f) return false;
        Index += MathF.Sign(direction.X);
        // True at the ends as well, where Index stays as it is: a sideways direction is used up
        // here.
        return true;
    }

    protected override void OnPointer(PointerEventKind kind, Pointer pointer)
    {
        // Raises Clicked on a click, before Index changes.
        base.OnPointer(kind, pointer);
        if (kind != PointerEventKind.Clicked || !IsInteractableInTree) return;
        float x = Rect.ToLocal(pointer.Position).X;
        // Each gap is split in the middle between its neighbours. A click left of the first word
        // chooses the first, one right of the last chooses the last.
        int index = 0;
        while (index < _words.Length - 1 && x > AreaOf(index).Right + Gap * 0.5f) index++;
        Index = index;
    }

    protected internal override void Paint(Painter painter)
    {
        base.Paint(painter);
        painter.Shape(Rect.Area, Surfaces.Plain(Palette.Ink9, 22f));
        painter.Shape(FindPlate(), Plate);
        for (int i = 0; i < _words.Length; i++)
        {
            Rectangle area = AreaOf(i);
            TextLayout layout = _layouts[i];
            // Set again at each paint because the weight depends on the choice; the room in
            // _widths stays.
            layout.Set(_words[i], i == _index ? ChosenWord : Word);
            Vector2 upperLeft = area.Centre + new Vector2(-layout.Size.X, layout.Size.Y) * 0.5f;
            painter.Text(layout, upperLeft, i == _index ? Palette.Ink8 : Palette.Mist);
        }
    }

    /// <summary>On its way it lies between two words and has a width between theirs.</summary>
    private Rectangle FindPlate()
    {
        // The whole part names the word on the left, the rest the way to the next. With widths of
        // 100, 120 and 80, a value of 1.25 puts the plate a quarter of the way from the second
        // word to the third, 110 wide. At the last word both sides are the same area.
        int before = Math.Clamp((int)_plate.Value, 0, _words.Length - 1);
        Rectangle left = AreaOf(before), right = AreaOf(Math.Min(before + 1, _words.Length - 1));
        float way = _plate.Value - before;
        return left with { X = float.Lerp(left.X, right.X, way), Width = float.Lerp(left.Width, right.Width, way) };
    }

    private Rectangle AreaOf(int index)
    {
        Rectangle area = new Insets(Margin).Within(Rect.Area);
        float x = area.X;
        for (int i = 0; i < index; i++) x += _widths[i] + Gap;
        return area with { X = x, Width = _widths[index] };
    }
}
