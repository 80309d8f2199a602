using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Garage.Rider;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>The face by which others know a rider. A hat stands out over the top.</summary>
internal sealed class RiderFace : Graphic
{
    /// <summary>How far the portrait stands out, as a share of the tile.</summary>
    private const float Overhang = 0.21f;

    /// <summary>The part of the tile up to which its sides cut the shoulders off.</summary>
    private const float ShoulderShare = 0.6f;

    private static readonly ShapeStyle Ground = new() { Top = Palette.Mist, Bottom = Colour.FromHex("#1C424E"), Lean = Surfaces.Lean };

    /// <summary>Behind whom they stand is a matter of his hat, so that faces beside each other differ.</summary>
    private static readonly Colour[] Grounds = [.. new[] { "#57B8C9", "#FFC56B", "#E86A4A", "#8FD3FF", "#FFD977", "#5FA8E8", "#FFB08A" }.Select(Colour.FromHex)];

    private (int Head, int Torso, bool IsMale) _looks = (0, 0, true);
    private Texture? _portrait;

    public RiderFace()
        : base("face") => IsTouchTarget = false;

    /// <summary>Without colours, for somebody who is out.</summary>
    public bool IsGrey { get; set; }

    /// <summary>Looks to the left.</summary>
    public bool IsMirrored { get; set; }

    /// <param name="worn">The item worn in each slot.</param>
    public void Show(int[]? worn, bool isMale = true)
    {
        _looks = (worn is [var head, ..] ? head : 0, worn is [_, var torso, ..] ? torso : 0, isMale);
        _portrait = null;
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        float corner = area.Width * 0.2f;
        painter.Shape(area, Ground with { Top = IsGrey ? Palette.Mist : Grounds[Math.Abs(_looks.Head % Grounds.Length)], Corners = new(corner) });
        if (_portrait is not { IsDestroyed: false }) _portrait = RiderPortraits.Instance?.Find(_looks);
        if (_portrait is not { } portrait) return;

        float size = area.Width * (1f + Overhang), cut = area.Y + area.Height * ShoulderShare;
        var whole = new Rectangle(area.Centre.X - size * 0.5f, area.Y, size, size);
        var style = new ShapeStyle { Lean = Surfaces.Lean, Corners = new(0f, 0f, corner, corner) };

        // A part of a leaning shape leans about its own middle, and its picture fills all that it touches.
        float lean = MathF.Tan(float.DegreesToRadians(Surfaces.Lean)), height = cut - area.Y, reach = height * lean * 0.5f;
        Rectangle below = area with { X = area.X - (area.Centre.Y - (area.Y + cut) * 0.5f) * lean, Height = height };
        Paint(painter, portrait, whole, below, below with { X = below.X - reach, Width = below.Width + 2f * reach }, style);
        Rectangle above = whole with { Y = cut, Height = whole.Top - cut };
        Paint(painter, portrait, whole, above, above, Surfaces.Plain(Colour.White, 0f));
    }

    /// <param name="whole">Where all of the portrait would lie.</param>
    /// <param name="touched">What the painted part touches of it.</param>
    private void Paint(Painter painter, Texture portrait, in Rectangle whole, in Rectangle area, in Rectangle touched, in ShapeStyle style)
    {
        float left = (touched.X - whole.X) / whole.Width, width = touched.Width / whole.Width;
        if (IsMirrored) (left, width) = (1f - left, -width);
        painter.Picture(portrait, area, new Rectangle(left, (touched.Y - whole.Y) / whole.Height, width, touched.Height / whole.Height), style, IsGrey ? 1f : 0f);
    }
}
