using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A step of a ladder: its reward, its number on the track, and its flag.</summary>
public sealed class EventRewardLadderElement : ListRow<RewardStepData>
{
    private static readonly ShapeStyle Ahead = Surfaces.Plain(Colour.FromHex("#2C434C"), 20f) with { Lean = Surfaces.Lean, Edge = Palette.Ink9, EdgeWidth = 7f };
    private static readonly ShapeStyle Done = Ahead with { Top = Palette.Cream, Bottom = Palette.Cream2 };

    private readonly UIElement _step = new("step") { Place = Place.Centre(246f, 560f) };
    private readonly RewardElement _rewardElement = new() { Place = Place.Top(0f, 216f, 216f) };
    private readonly CheckPointElement _checkpointElement = new() { Place = Place.TopLeft(84f, 388f, null, 74f) };
    private readonly Shape _node = new(Ahead) { Place = Place.Top(296f, 82f, 82f), IsTouchTarget = false };
    private readonly Label _number = new("", TextStyles.Title with { Size = 36f, Weight = 900, Lean = 10f, Alignment = TextAlignment.Centre, HasEvenFigures = true }) { Place = Place.Fill() };

    public EventRewardLadderElement()
        : base("step")
    {
        _node.Children.Add(_number);
        _step.Children.Add([_checkpointElement, _node, _rewardElement]);
        Children.Add(_step);
    }

    /// <summary>Units above the foot of the track.</summary>
    public float Height { set => _step.Rect.AnchoredPosition = new Vector2(0f, value); }

    /// <summary>Its reward is pressed, not the step itself.</summary>
    protected override bool IsSelectable => false;

    protected override void Show(RewardStepData entry)
    {
        _rewardElement.SetContent(Index, entry, multiplier: 1f);
        _checkpointElement.SetContent(Index, entry);
        bool isReached = entry.GetRewardStatus(Index) != RewardStepData.ElementStatus.Locked;
        _node.Style = isReached ? Done : Ahead;
        _number.Colour = isReached ? Palette.Ink8 : Palette.Mist;
        _number.Text = $"{Index + 1}";
    }
}
