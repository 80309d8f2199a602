/*
 * Turns a laid out text into items of a PaintList, in up to three passes over its letters, so that
 * no shadow or rim covers a neighbouring letter. Paint first stores frame, clip, start and
 * stillness in fields, which the other methods read, so they work only within a call of Paint.
 * Outlines go through Add and icons through IconPainter, but both get their position from
 * FindPlace.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI.Text;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Paints laid out texts: all shadows first, then the outlines around letters, then the letters.</summary>
internal sealed class TextPainter(PaintList list)
{
    /// <summary>Height of capitals in heights of the type, over which gradients run.</summary>
    private const float CapitalHeight = 0.727f;

    /// <summary>How far icons reach below the line, in heights of the type.</summary>
    private const float IconDrop = 0.135f;

    private PaintFrame _frame;
    private Vector4 _clip;
    private Vector2 _from;
    private bool _isStill;

    /// <param name="upperLeft">Where the text begins, y upwards.</param>
    public void Paint(TextLayout text, Vector2 upperLeft, in PaintFrame frame, Vector4 clip, Colour tint, bool isStill)
    {
        TextStyle style = text.Style;
        _frame = frame.Lean(style.Lean, upperLeft.Y - text.Size.Y * 0.5f);
        _clip = clip;
        _from = upperLeft;
        // The frame is tested before it leans, so slanted text can still be snapped. For an
        // upright frame, Lean shifts only sideways and leaves the Origin.Y and Y.Y that FindPlace
        // uses as they were.
        _isStill = isStill && frame.IsUpright;

        if (style.Shadow.A > 0f) PaintShadows(text, style.Shadow.Pack(tint.A), style.ShadowDrop);
        if (style.Outline.A > 0f) PaintRims(text, style.Outline.Pack(tint.A));
        foreach (ref readonly Letter letter in text.Letters)
        {
            TextLook look = text.Looks[letter.Look];
            Colour colour = look.Colour ?? tint;
            // Without a colour of its own the letter takes the tint, opacity included; multiplying
            // there too would count that opacity twice.
            if (look.Colour is not null) colour = colour with { A = colour.A * tint.A };
            colour = colour with { A = colour.A * look.Alpha };
            if (letter.Icon is not null) PaintIcon(letter, look, colour);
            else if (letter.Outline is { IsEmpty: false }) PaintLetter(letter, look, colour);
        }
    }

    private void PaintShadows(TextLayout text, uint colour, float drop)
    {
        foreach (ref readonly Letter letter in text.Letters)
        {
            if (letter.Outline is { IsEmpty: false }) Add(letter.Outline, letter, text.Looks[letter.Look].Size, drop).Fill = colour;
        }
    }

    private void PaintRims(TextLayout text, uint colour)
    {
        foreach (ref readonly Letter letter in text.Letters)
        {
            if (letter.Rim is { IsEmpty: false }) Add(letter.Rim, letter, text.Looks[letter.Look].Size, 0f).Fill = colour;
        }
    }

    private void PaintIcon(in Letter letter, in TextLook look, Colour colour)
    {
        Vector2 place = FindPlace(letter);
        var area = new Rectangle(place.X, place.Y - look.Size * IconDrop, letter.Width, look.Size);
        IconPainter.Paint(list, letter.Icon!, area, _frame, _clip, colour);
    }

    private void PaintLetter(in Letter letter, in TextLook look, Colour colour)
    {
        Outline outline = letter.Outline!;
        ref PaintItem item = ref Add(outline, letter, look.Size, 0f);
        if (look.Gradient == TextGradient.None)
        {
            item.Fill = colour.Pack();
            return;
        }

        // All letters share one gradient from the line up to the height of capitals, and each
        // takes its slice. A letter 0.5 high has its top at 0.5 / 0.727, about 0.69 of the way;
        // what hangs below the line is clamped to 0.
        float top = Math.Clamp(outline.Bounds.Top / CapitalHeight, 0f, 1f);
        float bottom = Math.Clamp(outline.Bounds.Y / CapitalHeight, 0f, 1f);
        item.UpperLeft = Blend(look.Gradient.LowerLeft, look.Gradient.UpperLeft, top, colour);
        item.LowerLeft = Blend(look.Gradient.LowerLeft, look.Gradient.UpperLeft, bottom, colour);
        item.UpperRight = Blend(look.Gradient.LowerRight, look.Gradient.UpperRight, top, colour);
        item.LowerRight = Blend(look.Gradient.LowerRight, look.Gradient.UpperRight, bottom, colour);
    }

    private ref PaintItem Add(Outline outline, in Letter letter, float size, float drop)
    {
        Rectangle bounds = outline.Bounds;
        Vector2 place = FindPlace(letter);
        var area = new Rectangle(place.X + bounds.X * size, place.Y - drop + bounds.Y * size, bounds.Width * size, bounds.Height * size);
        ref PaintItem item = ref list.Add(PaintKind.Outline, area, _frame, _clip);
        // SetOutline works out its cells from the Area and Axes that list.Add has just filled in,
        // so it can't come earlier. Callers must set colours through the returned reference before
        // the next Add, which may move the items to a larger array.
        item.SetOutline(outline);
        return ref item;
    }

    /// <summary>Letters that stand still stand on whole pixels, so that their feet are sharp.</summary>
    private Vector2 FindPlace(in Letter letter)
    {
        Vector2 place = _from + letter.Place;
        // Rounds the height in pixels, then goes back to text units: with origin 10.3, scale 2 and
        // height 5, pixel 20.3 becomes 20 and the height 4.85.
        if (_isStill) place.Y = (MathF.Floor(_frame.Origin.Y + place.Y * _frame.Y.Y + 0.5f) - _frame.Origin.Y) / _frame.Y.Y;
        return place;
    }

    private static uint Blend(Colour low, Colour high, float share, Colour tint)
    {
        Colour colour = Colour.Lerp(low, high, share);
        return new Colour(colour.R * tint.R, colour.G * tint.G, colour.B * tint.B, colour.A * tint.A).Pack();
    }
}
