/*
 * Draws the lines that join the seats of a tournament bracket, round by round. Show sets how far
 * the player has come, either at once or by a short tween of _won. Paint lays down all the open
 * lines first and then covers the player's own with yellow, as far as _won reaches. Each line is
 * split by PaintWay into up to three straight parts, which PaintPart draws as bars. Positions are
 * read from the seats at each painting, so the lines follow them.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>The ways from one round to the next. The player's is yellow as far as he has come.</summary>
internal sealed class BracketLines : Graphic
{
    private const float Width = 14f;
    private const float GrowSeconds = 0.3f;

    private static readonly ShapeStyle Open = Surfaces.Plain(Colour.FromHex("#5A4FC0"), 5f);
    private static readonly ShapeStyle Won = Surfaces.Plain(Palette.Sun, 5f);

    /// <summary>
    /// Place p in one round leads to place p / 2 in the next, so each round needs at least half as
    /// many seats as the one before.
    /// </summary>
    private readonly PlayerInfoUI[][] _seats;
    private readonly Action<float> _grow;
    /// <summary>
    /// Counted in rounds, with a fraction while it grows: at 1.25 the first way is full and the
    /// second is a quarter drawn.
    /// </summary>
    private float _won;

    /// <param name="seats">By round, and from top to bottom.</param>
    public BracketLines(PlayerInfoUI[][] seats)
        : base("lines")
    {
        (_seats, Place) = (seats, Place.Fill());
        _grow = won => _won = won;
    }

    /// <summary>Lets the yellow line grow to a round.</summary>
    public void Show(int round)
    {
        // Only progress on a visible bracket is animated; a step back or a hidden bracket jumps
        // straight to the round.
        if (round > _won && IsActive) World!.Tweens.Run(_won, round, GrowSeconds, _grow).InRealTime();
        else _won = round;
    }

    protected override void Paint(Painter painter)
    {
        for (int round = 0; round + 1 < _seats.Length; round++)
        {
            for (int place = 0; place < _seats[round].Length; place++) PaintWay(painter, round, place, Open, 1f);
        }

        // The player's way always runs through place 0, since 0 / 2 stays 0.
        for (int round = 0; round + 1 < _seats.Length && round < _won; round++) PaintWay(painter, round, 0, Won, MathF.Min(1f, _won - round));
    }

    /// <summary>Sideways, then up or down, then sideways again.</summary>
    /// <param name="share">How much of it there is.</param>
    private void PaintWay(Painter painter, int round, int place, in ShapeStyle style, float share)
    {
        // Whole division pairs neighbours: places 4 and 5 both lead to place 2.
        Rectangle from = GetArea(_seats[round][place]), to = GetArea(_seats[round + 1][place / 2]);
        // Brackets may run either way, so a line leaves by the side that faces the next seat.
        bool isToRight = to.Centre.X > from.Centre.X;
        float start = isToRight ? from.Right : from.X, end = isToRight ? to.X : to.Right;
        float turn = float.Lerp(start, end, 0.5f), side = MathF.Abs(turn - start), height = MathF.Abs(to.Centre.Y - from.Centre.Y);
        // The length still to draw. With sides of 50 and a height of 100, a share of 0.5 gives
        // 100: the first side takes 50, and the other 50 reach halfway up.
        float left = share * (2f * side + height);
        PaintPart(painter, start, from.Centre.Y, float.Lerp(start, turn, Numbers.Clamp01(left / side)), from.Centre.Y, style);
        if ((left -= side) <= 0f) return;
        PaintPart(painter, turn, from.Centre.Y, turn, float.Lerp(from.Centre.Y, to.Centre.Y, Numbers.Clamp01(left / height)), style);
        if ((left -= height) > 0f) PaintPart(painter, turn, to.Centre.Y, float.Lerp(turn, end, Numbers.Clamp01(left / side)), to.Centre.Y, style);
    }

    private static void PaintPart(Painter painter, float x1, float y1, float x2, float y2, in ShapeStyle style)
    {
        float half = Width * 0.5f;
        // Half the width is added past both ends, so parts that meet at a turn fill the corner.
        painter.Shape(new Rectangle(MathF.Min(x1, x2) - half, MathF.Min(y1, y2) - half, MathF.Abs(x2 - x1) + Width, MathF.Abs(y2 - y1) + Width), style);
    }

    /// <summary>Both stand in the same parent.</summary>
    private Rectangle GetArea(PlayerInfoUI seat)
    {
        // The seat's area is moved by the distance between the two positions, which puts it in the
        // coordinates this graphic paints in.
        Rectangle area = seat.Rect.Area;
        var offset = seat.Rect.LocalPosition - Rect.LocalPosition;
        return area with { X = area.X + offset.X, Y = area.Y + offset.Y };
    }
}
