/*
 * Shows one step of a reward ladder: checkpoint, numbered node and reward, all children of the
 * Body that LadderStep centres and LadderTrack moves. The constructor builds these parts once, and
 * Show refills them from the entry and the row's Index. Whatever depends on either must therefore
 * be set on each call, in both the reached and the locked case.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A step of a ladder: its reward, its number on the track, and its flag.</summary>
public sealed class EventRewardLadderElement : LadderStep
{
    public const float Width = 246f;

    private static readonly ShapeStyle Ahead = Surfaces.Plain(Colour.FromHex("#2C434C"), 20f) with { Lean = Surfaces.Lean, Edge = Palette.Ink9, EdgeWidth = 7f };
    private static readonly ShapeStyle Done = Ahead with { Top = Palette.Cream, Bottom = Palette.Cream2 };

    private readonly CheckPointElement _checkpointElement = new() { Place = Place.TopLeft(84f, 388f, null, 74f) };
    private readonly Shape _node = new(Ahead) { Place = Place.Top(296f, 82f, 82f), IsTouchTarget = false };
    private readonly Label _number = new("", TextStyles.Title with { Size = 36f, Weight = 900, Lean = 10f, Alignment = TextAlignment.Centre, HasEvenFigures = true }) { Place = Place.Fill() };

    public EventRewardLadderElement()
        : base(new RewardElement { Place = Place.Top(0f, 216f, 216f) }, Width, 560f)
    {
        _node.Children.Add(_number);
        Body.Children.Add([_checkpointElement, _node, Reward]);
    }

    protected override void Show(RewardStepData entry)
    {
        Reward.SetContent(Index, entry, multiplier: 1f);
        _checkpointElement.SetContent(Index, entry);
        // Any status other than Locked counts as reached, whether or not the reward has been
        // taken.
        bool isReached = entry.GetRewardStatus(Index) != RewardStepData.ElementStatus.Locked;
        _node.Style = isReached ? Done : Ahead;
        _number.Colour = isReached ? Palette.Ink8 : Palette.Mist;
        // Index counts from zero, so the first step reads 1.
        _number.Text = $"{Index + 1}";
    }
}
