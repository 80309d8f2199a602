/*
 * Draws one row of the sponsor list from a SponsorRow: a background, a strip for the way done so
 * far, a plate with the sponsors required, the buff and a status. Show sets the texts, styles and
 * colours from the row's state, so the element keeps no state of its own but the scale of its
 * body. PlayUnlockedPop changes just that scale, through the same delegate with which Show puts it
 * back to 1.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A milestone of the sponsors: green once it is reached, golden while that is new, dark before.</summary>
internal sealed class SponsorMilestoneElementUI : ListRow<SponsorRow>
{
    private const float POP_SCALE = 1.125f;
    /// <summary>
    /// Seconds of one pass between 1 and POP_SCALE; the ping-pong loop brings the body back to its
    /// size.
    /// </summary>
    private const float POP_TIME = 0.25f;
    private const float Corner = 24f;

    private static readonly TextStyle Words = TextStyles.Title with { HasEvenFigures = true, LeastSize = 26f, MostLines = 1, Wraps = false };
    private static readonly Colour Dull = Colour.FromHex("#9FB4BA");

    /// <summary>
    /// Reached, Fresh and Locked are the three backgrounds that Show chooses from. Being static,
    /// they are shared by all rows.
    /// </summary>
    private static readonly ShapeStyle Reached = Make("#1F9D5C", "#14703F", "#0B4A2A");
    private static readonly ShapeStyle Fresh = Make("#FFD957", "#FFB01F", "#B5650A");
    private static readonly ShapeStyle Locked = Surfaces.Plain(Palette.Chip, Corner) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle Way = Surfaces.Plain(Palette.Go.WithAlpha(0.55f), Corner) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle Plate = Surfaces.Plate with { Corners = new Vector4(26f) };
    private static readonly ShapeStyle DullPlate = Surfaces.Plain(Colour.FromHex("#22414B"), 26f) with { Lean = Surfaces.Lean };

    private readonly Shape _background = new(Locked) { Place = Place.Fill(), IsTouchTarget = false };
    private readonly Shape _way = new(Way) { IsTouchTarget = false };
    private readonly Shape _plate = new(Plate) { Place = Place.Left(-6f, 168f, 136f), IsTouchTarget = false };
    private readonly Label _requirementText = new("", Words with { Size = 50f, Weight = 900, Alignment = TextAlignment.Centre }) { Place = Place.Fill(8f, 0f, 8f) };
    /// <summary>
    /// Leaves 190 free on the left, where the plate stands, and 250 on the right for the status.
    /// </summary>
    private readonly Label _buffText = new("", Words) { Place = Place.Fill(190f, 0f, 250f) };
    private readonly Label _statusText = new("", Words with { Size = 34f, Weight = 900, Alignment = TextAlignment.Right }) { Place = Place.Fill(600f, 0f, 50f) };

    /// <summary>Swells about its own middle, which is not where the list holds a row.</summary>
    private readonly UIElement _body = new("body") { Place = Place.Fill() };

    private readonly Action<float> _swell;

    public SponsorMilestoneElementUI()
        : base("milestone")
    {
        _swell = size => _body.Rect.LocalScale = new Vector3(size, size, 1f);
        _plate.Children.Add(_requirementText);
        (FocusCorners, FocusLean) = (new Vector4(Corner), Surfaces.Lean);
        _body.Children.Add([_background, _way, _plate, _buffText, _statusText]);
        Children.Add(_body);
    }

    /// <param name="delay">Seconds until then.</param>
    public void PlayUnlockedPop(float delay) =>
        World!.Tweens.Run(1f, POP_SCALE, POP_TIME, _swell).With(Easing.EaseOutQuad).Loop(1, Engine.Animation.LoopStyle.PingPong).After(delay).InRealTime();

    protected override void Show(SponsorRow row)
    {
        _requirementText.Text = $"{Helpers.GetIconString(IconNames.Sponsor)} {row.Milestone.SponsorsRequired}";
        _buffText.Text = row.BuffDescription;
        // Whether it is reached is asked first, so the mark for new counts only on a reached row.
        // With 25 required and 18 sponsors it reads "7 to go".
        _statusText.Text = !row.IsReached ? $"{row.Milestone.SponsorsRequired - row.Sponsors} to go" : row.IsNewlyUnlocked ? "NEW!" : "UNLOCKED";
        _background.Style = !row.IsReached ? Locked : row.IsNewlyUnlocked ? Fresh : Reached;
        _buffText.Colour = _statusText.Colour = !row.IsReached ? Dull : row.IsNewlyUnlocked ? Palette.Ink8 : Colour.White;
        _plate.Style = row.IsReached ? Plate : DullPlate;
        _requirementText.Colour = row.IsReached ? Palette.Ink8 : Dull;
        // Only the next milestone has a share above 0, so other rows hide the strip. A share of
        // 0.4 puts its right anchor at 40% of the row's width.
        _way.IsActiveItself = row.Share > 0f;
        _way.Place = new Place { AnchorMax = new Vector2(row.Share, 1f), Pivot = Spot.Centre };
        // A pop may have left the body larger, so each new filling starts from its natural size.
        _swell(1f);
    }

    private static ShapeStyle Make(string top, string bottom, string depth) => new()
    {
        Top = Colour.FromHex(top),
        Bottom = Colour.FromHex(bottom),
        Corners = new Vector4(Corner),
        Lean = Surfaces.Lean,
        Shadow = Colour.FromHex(depth),
        ShadowOffset = new Vector2(0f, -8f),
    };
}
