/*
 * Lays both riders' halves and the coloured stripes between them across the screen, side by side
 * or one above the other. Arrange sets the places for either layout and must be called again when
 * the screen turns. The riders sit inside _left and _right, which only the arrival moves, so
 * sliding in never disturbs what Arrange has set.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Versus;

/// <summary>Both riders with their times, from one side of the screen to the other. On phones held upright one lies above the other.</summary>
internal sealed class VersusBand : UIElement
{
    private const float RowHeight = 236f;
    private const float StripeWidth = 36f;
    private const float StripeHeight = 14f;
    private const float ArrivalSeconds = 0.28f;

    /// <summary>Where the stripes begin, from the middle.</summary>
    private const float StripeStart = -14f;

    private static readonly Colour[] Stripes = [Palette.Sun, Palette.Amber, Palette.Flame];

    private readonly UIElement _left;
    private readonly UIElement _right;
    private readonly Shape[] _stripes = [.. Stripes.Select(static colour => new Shape(Surfaces.Plain(colour, 0f)) { IsTouchTarget = false })];

    public VersusBand()
        : base("band")
    {
        (_left, _right) = (new UIElement("left") { Place = Place.Fill(), Children = { Player } }, new UIElement("right") { Place = Place.Fill(), Children = { Opponent } });
        // The stripes come last and so lie over the seam between the halves.
        Children.Add([_left, _right, .. _stripes]);
    }

    public PvpNameHolder Player { get; } = new(PvpNameLook.Half, isOpponent: false);

    public PvpNameHolder Opponent { get; } = new(PvpNameLook.Half, isOpponent: true) { UsesProfanityFilter = true };

    /// <summary>The faster one is light.</summary>
    public void MarkWinner(bool isPlayer)
    {
        Player.ShowAs(isPlayer);
        Opponent.ShowAs(!isPlayer);
    }

    /// <summary>One beside the other, or above.</summary>
    public void Arrange(bool isUpright)
    {
        // Upright, two rows and three stripes need 2 * 236 + 3 * 14 = 514.
        Place = Place.AlongBottom(isUpright ? 2f * RowHeight + 3f * StripeHeight : RowHeight, isUpright ? 360f : 204f);
        // Sideways, the player's half ends 14 before the middle, where the first stripe begins.
        Player.Place = isUpright ? Place.AlongTop(RowHeight) : Half(0f, 0.5f, right: -StripeStart);
        // The three stripes reach from -14 to -14 + 108 = 94, and there the opponent's half
        // begins.
        Opponent.Place = isUpright ? Place.AlongBottom(RowHeight) : Half(0.5f, 1f, left: StripeStart + 3f * StripeWidth);
        Player.FillsRow(isUpright);
        Opponent.FillsRow(isUpright);
        for (int i = 0; i < _stripes.Length; i++)
        {
            _stripes[i].Style = Surfaces.Plain(Stripes[i], 0f) with { Lean = isUpright ? 0f : Surfaces.Lean };
            // The second stripe (i = 1) lies 250 from the top when upright, or has its middle at
            // -14 + 1.5 * 36 = 40 sideways. There, the extra unit of width makes neighbours
            // overlap, so no line shows between them.
            _stripes[i].Place = isUpright
                ? Place.AlongTop(StripeHeight, RowHeight + i * StripeHeight, -LayoutBox.Reach, -LayoutBox.Reach)
                : Place.Centre(StripeWidth + 1f, RowHeight, StripeStart + (i + 0.5f) * StripeWidth);
        }
    }

    /// <summary>
    /// Each time the band is enabled, the halves come in from their own sides. They start a full
    /// width plus Reach away, since the grounds stretch beyond the edge.
    /// </summary>
    protected override void OnEnabled() => World!.Tweens.Run(1f, 0f, ArrivalSeconds, way =>
    {
        Vector2 aside = new((Rect.Size.X + LayoutBox.Reach) * way, 0f);
        (_left.Rect.AnchoredPosition, _right.Rect.AnchoredPosition) = (-aside, aside);
    }).With(Easing.EaseOutCubic).InRealTime();

    /// <summary>
    /// Insets become a size and a shift about the centre: left 94 makes the part 94 narrower and
    /// moves it 47 to the right, so its right end stays put.
    /// </summary>
    private static Place Half(float from, float to, float left = 0f, float right = 0f) => new()
    {
        AnchorMin = new Vector2(from, 0f), AnchorMax = new Vector2(to, 1f), Pivot = Spot.Centre, Position = new Vector2((left - right) * 0.5f, 0f), SizeDelta = new Vector2(-left - right, 0f),
    };
}
